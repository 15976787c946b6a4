import { useErrorReport } from '../analytics/error-report.ts';
import { FunnelReporter } from '../analytics/funnel-reporter.ts';
import type { AlertProps } from './Alert.tsx';

/** Counts and reports a shown error for the form or wizard around. Returns the alert's root handle. */
export function useAlertErrorReport(type: AlertProps['type'], visible: boolean) {
  return useErrorReport({
    isShown: visible && type === 'error',
    // A later change of the type alone is no new error.
    showing: visible,
    report: (place) =>
      place.subStepSelector
        ? FunnelReporter.funnelSubStepError(place)
        : FunnelReporter.funnelError(place),
  });
}
