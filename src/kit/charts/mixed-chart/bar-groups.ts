import { toChartPrimitive } from '../axes/chart-values.ts';
import type { ChartScale, ChartValue } from '../axes/scales.ts';
import { isDataSeries, isYThreshold, type MixedSeriesEntry } from './mixed-series.ts';

/** All that stands at one category, and its place in px. */
export interface BarGroup {
  x: ChartValue;
  /** The scale knows the category. */
  isValid: boolean;
  hasData: boolean;
  position: { x: number; y: number; width: number; height: number };
}

/** `leftAxis` is "x" when the bars are horizontal. */
export function computeBarGroups(
  entries: readonly MixedSeriesEntry[],
  xScale: ChartScale,
  plotWidth: number,
  plotHeight: number,
  leftAxis: 'x' | 'y',
): BarGroup[] {
  if (!xScale.isCategorical()) return [];
  const { baseScale } = xScale;
  const bandwidth = baseScale.bandwidth?.() ?? 0;
  const series = entries.map((it) => it.series);
  const withData = new Set(
    series.filter(isDataSeries).flatMap(({ data }) => data.map(({ x }) => toChartPrimitive(x))),
  );
  const isEverywhere = series.some(isYThreshold);
  return xScale.domain.map((x) => {
    const start = baseScale(x) ?? Number.NaN;
    const isValid = Number.isFinite(start);
    return {
      x,
      isValid,
      hasData: isEverywhere || withData.has(toChartPrimitive(x)),
      position:
        leftAxis === 'x'
          ? { x: 0, y: isValid ? start : 0, width: plotWidth, height: bandwidth }
          : { x: isValid ? start : 0, y: 0, width: bandwidth, height: plotHeight },
    };
  });
}

/** The first group from `start` on that can be highlighted; the groups form a ring. */
export function findValidSeriesIndex(start: number, groups: readonly BarGroup[], step = 1): number {
  const { length } = groups;
  const from = start >= 0 && start < length ? start : 0;
  for (let moved = 0; moved < length; moved++) {
    const index = (from + moved * step + length * length) % length;
    if (groups[index]?.isValid && groups[index].hasData) return index;
  }
  return 0;
}
