/*
 * Carries a funnel through its states and reports each ending. Mounting starts it after a short
 * timer and yields the interaction id that the other reports need. A submit moves it to
 * 'validating', and `settle` then turns that into 'complete' or, with errors, back into 'default'.
 * Unmounting reports success for a completed funnel and cancellation for one that was never
 * submitted. State and counters are refs shared through the context, so timers and clean-ups read
 * the value of the moment.
 */
import { useEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../base/callbacks.ts';
import { KitVersion } from '../base/version.ts';
import { isVisualRefreshTheme } from '../base/visual-mode.ts';
import { buildFunnelNameSelector, readSelectedText } from './funnel-attributes.ts';
import type { FunnelContextValue } from './funnel-contexts.ts';
import type { StepConfiguration } from './funnel-metrics-sender.ts';
import { FunnelReporter } from './funnel-reporter.ts';

export interface FunnelOptions {
  funnelType: 'single-page' | 'multi-page';
  totalFunnelSteps: number;
  optionalStepNumbers: number[];
  /** The first that finds an element on the page names the funnel. */
  funnelNameSelectors?: string[];
  stepConfiguration?: StepConfiguration[];
}

/** Follows a form or wizard from the time it is shown until it is submitted or left. */
export function useFunnel({
  funnelType,
  totalFunnelSteps,
  optionalStepNumbers,
  funnelNameSelectors = [],
  stepConfiguration,
}: FunnelOptions): FunnelContextValue {
  const [funnelInteractionId, setFunnelInteractionId] = useState('');
  const [funnelNameSelector, setFunnelNameSelector] = useState(buildFunnelNameSelector);
  const [submissionAttempt, setSubmissionAttempt] = useState(0);
  const funnelState = useRef<FunnelContextValue['funnelState']['current']>('default');
  const errorCount = useRef(0);
  const loadingButtonCount = useRef(0);
  const wizardCount = useRef(0);
  const latestFocusCleanupFunction = useRef<() => void>(undefined);

  /** A form that holds a wizard leaves all reports to it. */
  const holdsWizard = () => funnelType === 'single-page' && wizardCount.current > 0;

  const start = useLatestCallback(() => {
    // Selectors are tried in the order given, and one that finds nothing is passed over.
    const nameSelector =
      funnelNameSelectors.find((selector) => document.querySelector(selector)) ??
      buildFunnelNameSelector();
    setFunnelNameSelector(nameSelector);
    // Without an id from here the effect's clean-up has nothing to end, so the form around a
    // wizard stays silent from start to finish.
    if (holdsWizard()) return;
    funnelState.current = 'default';
    // Stands in when no stepConfiguration is given: the form counts as a single step that bears
    // the funnel's own name.
    const onlyStep = { number: 1, isOptional: false, name: readSelectedText(nameSelector) ?? '' };
    const id = FunnelReporter.funnelStart({
      funnelNameSelector: nameSelector,
      optionalStepNumbers,
      funnelType,
      totalFunnelSteps,
      componentVersion: KitVersion,
      theme: isVisualRefreshTheme() ? 'vr' : 'classic',
      funnelVersion: '1.4',
      stepConfiguration: stepConfiguration ?? [onlyStep],
    });
    setFunnelInteractionId(id);
    return id;
  });

  const complete = (id: string) => {
    funnelState.current = 'complete';
    completeFunnel(id);
  };

  // A funnel left while validating counts as submitted. With a submit at 0 ms and an unmount at 30
  // ms, `complete` runs here, success is reported next, and the `settle` due at 50 ms finds
  // 'complete' and stops.
  const end = useLatestCallback((id: string) => {
    if (holdsWizard()) return;
    if (funnelState.current === 'validating') complete(id);
    if (funnelState.current === 'complete') {
      FunnelReporter.funnelSuccessful({ funnelInteractionId: id });
      return;
    }
    FunnelReporter.funnelCancelled({ funnelInteractionId: id });
    tellCreationFlowDone();
    funnelState.current = 'cancelled';
  });

  // React runs the clean-up of a parent before those of its children: steps and sections see how the
  // funnel has ended.
  useEffect(() => {
    let id: string | undefined;
    // A mount that is undone at once, as in React's strict mode, clears the timer before `start`
    // has run, so it leaves neither a start nor a cancellation behind.
    const timer = setTimeout(() => {
      id = start();
    }, 1);
    return () => {
      clearTimeout(timer);
      if (id) end(id);
    };
  }, [start, end]);

  // Waits as long as a button is loading, then lets the errors decide. If loading ends 220 ms
  // after the submit, the checks at 50 and 150 ms wait and the one at 250 ms completes the funnel.
  // Errors put it back to 'default', from where it can be submitted again.
  const settle = () => {
    if (funnelState.current === 'complete' || funnelState.current === 'cancelled') return;
    if (loadingButtonCount.current > 0) setTimeout(settle, 100);
    else if (errorCount.current > 0) funnelState.current = 'default';
    else complete(funnelInteractionId);
  };

  return {
    funnelInteractionId,
    setFunnelInteractionId,
    funnelType,
    optionalStepNumbers,
    totalFunnelSteps,
    funnelNameSelector,
    funnelSubmit() {
      if (!funnelInteractionId) return;
      funnelState.current = 'validating';
      // The delay gives the error and loading counts time to follow the submit before they are
      // read.
      setTimeout(settle, 50);
    },
    funnelCancel() {},
    submissionAttempt,
    // Counts from the latest value, so two attempts before the next render add two.
    funnelNextOrSubmitAttempt: () => setSubmissionAttempt((attempts) => attempts + 1),
    funnelState,
    errorCount,
    loadingButtonCount,
    wizardCount,
    latestFocusCleanupFunction,
    isInFunnel: true,
  };
}

function completeFunnel(funnelInteractionId: string) {
  FunnelReporter.funnelComplete({ funnelInteractionId });
  tellCreationFlowDone();
}

/** For tools outside the kit that wait for the end of a form or wizard. */
const CreationFlowDoneEvent = 'qorui-creation-edit-flow-done';

/**
 * Goes out on completion and on cancellation alike, without saying which. The success report at
 * unmount doesn't send it again.
 */
function tellCreationFlowDone() {
  document.dispatchEvent(new Event(CreationFlowDoneEvent));
}
