import { type ReactNode, useContext, useEffect } from 'react';
import { FunnelContext } from '../../foundation/analytics/funnel-contexts.ts';
import { FunnelReporter } from '../../foundation/analytics/funnel-reporter.ts';

/** Counts the error of a whole form while it is shown, and reports it after every attempt to submit. */
export function useFormErrorReport(errorText: ReactNode) {
  const { funnelInteractionId, submissionAttempt, errorCount } = useContext(FunnelContext);
  // An element is a new one each time, though it says the same.
  const shownError = typeof errorText === 'string' ? errorText : !!errorText;
  // biome-ignore lint/correctness/useExhaustiveDependencies: after another attempt the error counts anew
  useEffect(() => {
    if (!funnelInteractionId || !shownError) return;
    errorCount.current++;
    FunnelReporter.funnelError({ funnelInteractionId });
    return () => {
      errorCount.current--;
    };
  }, [funnelInteractionId, shownError, submissionAttempt, errorCount]);
}
