/**
 * Decides from status and data whether a chart is drawn. Without visible data, 3 records in all
 * mean that nothing matches, 0 that the chart is empty.
 */
export type ChartStatusType = 'loading' | 'error' | 'finished';

interface ChartContent {
  /** All that the chart has. */
  externalData: readonly unknown[];
  /** What the filter leaves. */
  visibleData: readonly unknown[] | undefined;
  statusType: ChartStatusType;
}

export function chartVisibilityState({ externalData, visibleData, statusType }: ChartContent) {
  const isEmpty = !visibleData?.length;
  return {
    isEmpty,
    isNoMatch: isEmpty && (visibleData?.length ?? 0) !== externalData.length,
    showChart: statusType === 'finished' && !isEmpty,
  };
}
