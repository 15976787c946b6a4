/*
 * Collects the text and rows that describe one x of the chart. The visible series are narrowed
 * down first, then valueAt is asked for what each says at that x, and a series that answers
 * undefined gets no row. The rows keep the order of the entries.
 */
import { isSameChartValue } from '../axes/chart-values.ts';
import { formatChartValue, type TickFormatter } from '../axes/measure-tick-labels.ts';
import type { ChartValue } from '../axes/scales.ts';
import type { ChartDetailRow } from '../popover/ChartSeriesDetails.tsx';
import {
  isDataSeries,
  isXThreshold,
  isYThreshold,
  type MixedChartSeries,
  type MixedSeriesEntry,
  SeriesMarkerTypes,
} from './mixed-series.ts';
import { hasValue } from './scaled-series.ts';

export interface MixedHighlightDetails {
  position: string;
  details: ChartDetailRow[];
}

/** What the series say at one x; only the given series and x thresholds when there is one. */
export function computeMixedHighlightDetails(
  visibleSeries: readonly MixedSeriesEntry[],
  x: ChartValue,
  onlySeries: MixedChartSeries | undefined,
  xTickFormatter: TickFormatter | undefined,
): MixedHighlightDetails {
  const details = visibleSeries
    .filter(({ series }) => !onlySeries || series === onlySeries || isXThreshold(series))
    .flatMap(({ series, color }): ChartDetailRow[] => {
      // The check below is for undefined alone, so a value of 0 still gets its row.
      const value = valueAt(series, x);
      const markerType = SeriesMarkerTypes[series.type];
      return value === undefined ? [] : [{ key: series.title, value, color, markerType }];
    });
  return { position: formatChartValue(x, xTickFormatter), details };
}

function valueAt(series: MixedChartSeries, x: ChartValue): string | number | undefined {
  if (isYThreshold(series)) return series.valueFormatter?.(series.y) ?? series.y;
  // An x threshold has no value to show, but its answer must differ from undefined or its row
  // would be lost.
  if (!isDataSeries(series)) return isSameChartValue(series.x, x) ? '' : undefined;
  // A datum without a finite y is passed over, so a later one at the same x can still answer.
  const datum = series.data.find((it) => isSameChartValue(it.x, x) && hasValue(it));
  return datum && (series.valueFormatter?.(datum.y, x) ?? datum.y);
}
