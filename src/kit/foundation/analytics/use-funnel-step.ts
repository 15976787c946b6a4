/*
 * Reports the start, the changes and the completion of one step, and hands the sections below it a
 * counter and a callback to register with. Sections raise the counter in their own effects, which
 * React runs before those of the step around them, so the start report finds them counted. Later
 * arrivals and departures go through onStepChange, whose timer merges them into one report. A step
 * within an outer step that has a funnel reports nothing and passes the outer context on.
 */
import { useContext, useEffect, useRef } from 'react';
import { useLatestCallback } from '../base/callbacks.ts';
import {
  buildAnySubStepSelector,
  buildSubStepNameSelector,
  FunnelStepAttribute,
  readSelectedText,
} from './funnel-attributes.ts';
import {
  FunnelContext,
  FunnelStepContext,
  type FunnelStepContextValue,
} from './funnel-contexts.ts';
import type { SubStepConfiguration } from './funnel-metrics-sender.ts';
import { FunnelReporter } from './funnel-reporter.ts';

/** In ms: sections come and go together, and those of a new page are no change. */
const SettlingTime = 50;

/** Follows one page of a form or wizard. A form on a wizard's page belongs to that page. */
export function useFunnelStep(
  stepNumber: number,
  givenNameSelector: string | undefined,
): FunnelStepContextValue {
  const { funnelInteractionId, funnelNameSelector, funnelState } = useContext(FunnelContext);
  const outerStep = useContext(FunnelStepContext);
  // An outer step without an interaction id has no funnel to report to, so this one stands on its
  // own until there is one.
  const belongsToOuterStep = outerStep.isInStep && !!outerStep.funnelInteractionId;
  const stepNameSelector = givenNameSelector || funnelNameSelector;
  const subStepCount = useRef(0);
  const subStepConfiguration = useRef(new Map<number, SubStepConfiguration[]>());

  useEffect(() => {
    if (!funnelInteractionId || belongsToOuterStep) return;
    // The clean-up reuses this object, since the element with the name may have left the page by
    // then.
    const step = {
      funnelInteractionId,
      stepNumber,
      stepName: readSelectedText(stepNameSelector),
      stepNameSelector,
      subStepAllSelector: buildAnySubStepSelector(),
    };
    if (funnelState.current === 'default') {
      FunnelReporter.funnelStepStart({
        ...step,
        totalSubSteps: subStepCount.current,
        subStepConfiguration: listFunnelSteps(),
      });
    }
    return () => {
      // A funnel that was cancelled has no completed step. When the whole step goes away, this
      // runs before the clean-ups of its sections, so the count still includes them.
      if (funnelState.current === 'cancelled') return;
      FunnelReporter.funnelStepComplete({ ...step, totalSubSteps: subStepCount.current });
    };
  }, [funnelInteractionId, belongsToOuterStep, stepNumber, stepNameSelector, funnelState]);

  const isSettled = useRef(false);
  // Sections of the first render start their change timer before this one, as effects of children
  // run first. With equal delays theirs fires first, finds isSettled false and reports nothing.
  useEffect(() => {
    const timer = setTimeout(() => {
      isSettled.current = true;
    }, SettlingTime);
    return () => {
      clearTimeout(timer);
      isSettled.current = false;
    };
  }, []);

  const reportChange = useLatestCallback(() => {
    const subSteps = listFunnelSteps();
    // Stored ahead of the check, so that the map is up to date even when no change is reported.
    subStepConfiguration.current.set(stepNumber, subSteps);
    if (!isSettled.current || !funnelInteractionId) return;
    FunnelReporter.funnelStepChange({
      funnelInteractionId,
      stepNumber,
      stepName: readSelectedText(stepNameSelector) ?? '',
      stepNameSelector,
      subStepAllSelector: buildAnySubStepSelector(),
      totalSubSteps: subStepCount.current,
      subStepConfiguration: subSteps,
    });
  });
  const changeTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const onStepChange = useLatestCallback(() => {
    // When one section replaces another, the count goes from 2 to 1 and back to 2 in two calls;
    // restarting the timer turns them into one report.
    clearTimeout(changeTimer.current);
    changeTimer.current = setTimeout(reportChange, SettlingTime);
  });

  if (belongsToOuterStep) return outerStep;
  return {
    stepNumber,
    stepNameSelector,
    funnelStepProps: { [FunnelStepAttribute]: stepNumber },
    subStepCount,
    isInStep: true,
    funnelInteractionId,
    onStepChange,
    subStepConfiguration,
  };
}

/** The sections that the page shows, in their order. */
function listFunnelSteps(): SubStepConfiguration[] {
  // Searches the whole document. Nested sections are not listed, as useFunnelSubStepEvents gives
  // them no attribute.
  const sections = document.querySelectorAll(buildAnySubStepSelector());
  return Array.from(sections, (section, index) => ({
    name: readSelectedText(buildSubStepNameSelector(), section) ?? '',
    number: index + 1,
  }));
}
