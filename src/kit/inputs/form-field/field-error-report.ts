import type { ReactNode } from 'react';
import { useErrorReport } from '../../foundation/analytics/error-report.ts';
import { buildIdSelector } from '../../foundation/analytics/funnel-attributes.ts';
import { FunnelReporter } from '../../foundation/analytics/funnel-reporter.ts';
import styles from './form-field.module.css';

/** Counts and reports a shown error for the form or wizard around. Returns the field's root handle. */
export function useFieldErrorReport(
  errorText: ReactNode,
  ids: { labelId: string | undefined; errorId: string | undefined },
) {
  return useErrorReport({
    isShown: Boolean(errorText),
    showing: errorText,
    report: (place) =>
      FunnelReporter.funnelSubStepError({
        ...place,
        fieldErrorSelector: `${buildIdSelector(ids.errorId)} .${styles.error__message}`,
        fieldLabelSelector: buildIdSelector(ids.labelId),
      }),
  });
}
