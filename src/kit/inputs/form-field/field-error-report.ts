import { type ReactNode, useContext, useEffect, useRef } from 'react';
import {
  buildAnySubStepSelector,
  buildIdSelector,
  readSelectedText,
} from '../../foundation/analytics/funnel-attributes.ts';
import {
  FunnelContext,
  FunnelStepContext,
  FunnelSubStepContext,
} from '../../foundation/analytics/funnel-contexts.ts';
import { FunnelReporter } from '../../foundation/analytics/funnel-reporter.ts';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import styles from './form-field.module.css';

/** Counts and reports a shown error for the form or wizard around. Returns the field's root handle. */
export function useFieldErrorReport(
  errorText: ReactNode,
  ids: { labelId: string | undefined; errorId: string | undefined },
) {
  const root = useRef<HTMLElement>(null);
  const { funnelInteractionId, submissionAttempt, ...funnel } = useContext(FunnelContext);
  const { stepNumber, stepNameSelector } = useContext(FunnelStepContext);
  const { subStepSelector, subStepNameSelector } = useContext(FunnelSubStepContext);

  const countError = useLatestCallback(() => {
    if (!funnelInteractionId || !errorText || funnel.funnelState.current === 'complete') return;
    funnel.errorCount.current++;
    if (root.current?.offsetWidth) report();
    return () => {
      funnel.errorCount.current--;
    };
  });

  const report = () =>
    FunnelReporter.funnelSubStepError({
      funnelInteractionId,
      subStepSelector,
      subStepNameSelector,
      subStepName: readSelectedText(subStepNameSelector),
      stepNumber,
      stepNameSelector,
      stepName: readSelectedText(stepNameSelector),
      fieldErrorSelector: `${buildIdSelector(ids.errorId)} .${styles.error__message}`,
      fieldLabelSelector: buildIdSelector(ids.labelId),
      subStepAllSelector: buildAnySubStepSelector(),
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them is a new showing
  useEffect(countError, [funnelInteractionId, errorText, submissionAttempt]);
  return root;
}
