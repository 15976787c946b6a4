import type { ChartValue } from '../axes/scales.ts';
import { assignSeriesColors } from '../axes/series-colors.ts';
import type { ChartSeriesItem } from '../legend/chart-series-item.ts';

interface AreaDataSeries {
  type: 'area';
  title: string;
  /** All area series have the same x, in the same order. */
  data: readonly { x: ChartValue; y: number }[];
  color?: string;
  valueFormatter?(y: number, x: ChartValue): string;
}

/** A value that matters, as a line across the areas. */
interface AreaThresholdSeries {
  type: 'threshold';
  title: string;
  y: number;
  color?: string;
  valueFormatter?(y: number): string;
}

export type AreaChartSeries = AreaDataSeries | AreaThresholdSeries;

export const isAreaSeries = (series: AreaChartSeries): series is AreaDataSeries =>
  series.type === 'area';

/** How legend, filter and popover show a series. */
export interface InternalSeriesInfo extends ChartSeriesItem<AreaChartSeries> {
  formatValue(value: number, x: ChartValue): string | number;
}

export function describeAreaSeries(series: readonly AreaChartSeries[]): InternalSeriesInfo[] {
  const colors = assignSeriesColors(
    series,
    (it) => it.type === 'threshold',
    (it) => it.color,
  );
  return series.map((it, index) => ({
    datum: it,
    label: it.title,
    color: colors[index] ?? '',
    type: it.type === 'area' ? 'hollow-rectangle' : 'dashed',
    formatValue: (value, x) =>
      it.type === 'area'
        ? (it.valueFormatter?.(value, x) ?? value)
        : (it.valueFormatter?.(it.y) ?? it.y),
  }));
}
