import { toChartPrimitive } from '../axes/chart-values.ts';
import { type ChartScale, type NumericChartScale, valuePosition } from '../axes/scales.ts';
import type { BarSeries, MixedChartDatum } from './mixed-series.ts';
import type { StackedBarOffsets } from './stacked-bars.ts';

/** A bar in px: `start` and `width` along the categories, `from` and `to` along the values. */
export interface BarShape {
  datum: MixedChartDatum;
  start: number;
  width: number;
  /** `from` is the smaller one. */
  from: number;
  to: number;
}

export interface BarPlace {
  /** What lies below the bars of this series; none when bars stand side by side. */
  stackedBarOffsets: StackedBarOffsets | undefined;
  totalSeriesCount: number;
  /** Among the bar series. */
  seriesIndex: number;
}

/** Between two bars of the same category. */
const BarGap = 4;
const LeastBarWidth = 4;

export function computeBarShapes(
  series: BarSeries,
  xScale: ChartScale,
  yScale: NumericChartScale,
  { stackedBarOffsets, totalSeriesCount, seriesIndex }: BarPlace,
): BarShape[] {
  const bandwidth = xScale.baseScale.bandwidth?.() ?? 0;
  const isSideBySide = !stackedBarOffsets && totalSeriesCount > 1;
  const share = (bandwidth - BarGap * (totalSeriesCount - 1)) / totalSeriesCount;
  const width = isSideBySide ? Math.max(LeastBarWidth, share) : bandwidth;
  const shift = isSideBySide ? seriesIndex * (width + BarGap) : 0;

  return series.data.flatMap((datum): BarShape[] => {
    const start = xScale.baseScale(datum.x);
    if (start === undefined || !Number.isFinite(datum.y)) return [];
    const { positiveOffsets, negativeOffsets } = stackedBarOffsets ?? {};
    const offsets = datum.y < 0 ? negativeOffsets : positiveOffsets;
    const base = offsets?.get(toChartPrimitive(datum.x)) ?? 0;
    const ends = [base, base + datum.y].map((value) => edgePosition(yScale, value));
    return [{ datum, start: start + shift, width, from: Math.min(...ends), to: Math.max(...ends) }];
  });
}

/** What lies before the axis' first value is cut there. */
function edgePosition(yScale: NumericChartScale, value: number): number {
  const [start = 0, end = 0] = yScale.baseScale.range();
  const position = valuePosition(yScale, value);
  return start > end ? Math.min(start, position) : Math.max(start, position);
}
