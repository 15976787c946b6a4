import { useContext, useEffect, useRef } from 'react';
import { buildAnySubStepSelector, readSelectedText } from '../analytics/funnel-attributes.ts';
import {
  FunnelContext,
  FunnelStepContext,
  FunnelSubStepContext,
} from '../analytics/funnel-contexts.ts';
import { FunnelReporter } from '../analytics/funnel-reporter.ts';
import { useLatestCallback } from '../base/callbacks.ts';
import type { AlertProps } from './Alert.tsx';

/** Counts and reports a shown error for the form or wizard around. Returns the alert's root handle. */
export function useAlertErrorReport(type: AlertProps['type'], visible: boolean) {
  const root = useRef<HTMLElement>(null);
  const { funnelInteractionId, submissionAttempt, ...funnel } = useContext(FunnelContext);
  const step = useContext(FunnelStepContext);
  const subStep = useContext(FunnelSubStepContext);

  // A later change of the type alone is no new error.
  const countError = useLatestCallback(() => {
    if (!funnelInteractionId || !visible || type !== 'error') return;
    if (funnel.funnelState.current === 'complete') return;
    funnel.errorCount.current++;
    if (root.current?.offsetWidth) report();
    return () => {
      funnel.errorCount.current--;
    };
  });

  const report = () => {
    if (!subStep.subStepSelector) return FunnelReporter.funnelError({ funnelInteractionId });
    FunnelReporter.funnelSubStepError({
      funnelInteractionId,
      subStepSelector: subStep.subStepSelector,
      subStepNameSelector: subStep.subStepNameSelector,
      subStepName: readSelectedText(subStep.subStepNameSelector),
      stepNumber: step.stepNumber,
      stepNameSelector: step.stepNameSelector,
      stepName: readSelectedText(step.stepNameSelector),
      subStepAllSelector: buildAnySubStepSelector(),
    });
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them is a new showing
  useEffect(countError, [funnelInteractionId, visible, submissionAttempt]);
  return root;
}
