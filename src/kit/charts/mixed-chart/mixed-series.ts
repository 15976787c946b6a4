import type { ChartValue } from '../axes/scales.ts';
import { assignSeriesColors } from '../axes/series-colors.ts';
import type { ChartSeriesItem } from '../legend/chart-series-item.ts';

export interface MixedChartDatum {
  x: ChartValue;
  y: number;
}

interface DataSeries<Type extends string> {
  type: Type;
  title: string;
  data: readonly MixedChartDatum[];
  color?: string;
  valueFormatter?(y: number, x: ChartValue): string;
}

export type LineSeries = DataSeries<'line'>;
export type BarSeries = DataSeries<'bar'>;

/** A value that matters, as a line across all x. */
export interface YThresholdSeries {
  type: 'threshold';
  title: string;
  y: number;
  color?: string;
  valueFormatter?(y: number): string;
}

/** An x that matters, as a line across all values. */
export interface XThresholdSeries {
  type: 'threshold';
  title: string;
  x: ChartValue;
  color?: string;
}

/**
 * What a chart of lines and bars draws. The charts recognise a series by the object itself, and one of
 * new data by its title.
 */
export type MixedChartSeries = LineSeries | BarSeries | YThresholdSeries | XThresholdSeries;

/** A series with its place in the owner's list and its colour. */
export interface MixedSeriesEntry {
  index: number;
  color: string;
  series: MixedChartSeries;
}

export const SeriesMarkerTypes = { line: 'line', bar: 'rectangle', threshold: 'dashed' } as const;

export const isYThreshold = (series: MixedChartSeries): series is YThresholdSeries =>
  series.type === 'threshold' && 'y' in series;

export const isXThreshold = (series: MixedChartSeries): series is XThresholdSeries =>
  series.type === 'threshold' && 'x' in series;

export const isDataSeries = (series: MixedChartSeries): series is LineSeries | BarSeries =>
  series.type === 'line' || series.type === 'bar';

export const isBarSeries = (series: MixedChartSeries): series is BarSeries => series.type === 'bar';

export function createSeriesEntries(series: readonly MixedChartSeries[]): MixedSeriesEntry[] {
  const colors = assignSeriesColors(
    series,
    (it) => it.type === 'threshold',
    (it) => it.color,
  );
  return series.map((it, index) => ({ index, color: colors[index] ?? '', series: it }));
}

export const toSeriesItem = ({
  series,
  color,
}: MixedSeriesEntry): ChartSeriesItem<MixedChartSeries> => ({
  label: series.title,
  color,
  type: SeriesMarkerTypes[series.type],
  datum: series,
});
