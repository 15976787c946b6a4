import { distinctChartValues, isSameChartValue } from '../axes/chart-values.ts';
import {
  type ChartScale,
  type ChartValue,
  type NumericChartScale,
  positionOnScale,
  valuePosition,
} from '../axes/scales.ts';
import { findAgain } from '../base/find-again.ts';
import {
  isDataSeries,
  isXThreshold,
  isYThreshold,
  type LineSeries,
  type MixedChartDatum,
  type MixedChartSeries,
  type MixedSeriesEntry,
  type XThresholdSeries,
} from './mixed-series.ts';

/** A point that can be highlighted: `x` px along the categories, `y` px along the values. */
export interface ScaledPoint {
  x: number;
  y: number;
  datum?: MixedChartDatum;
  series: MixedChartSeries;
  color: string;
}

/** A missing value leaves a gap. */
export const hasValue = (datum: MixedChartDatum) => Number.isFinite(datum.y);

/** The same point in another drawing: of the series, and at the x that it had. */
export function findPointAgain(
  points: readonly ScaledPoint[],
  entries: readonly MixedSeriesEntry[],
  { series: formerSeries, datum: formerDatum, color }: ScaledPoint,
): ScaledPoint | null {
  const series = findAgain(
    entries.map((it) => it.series),
    formerSeries,
  );
  const ofSeries = points.filter((it) => it.series === series);
  const found =
    // Several points may stand at one x.
    ofSeries.find(({ datum }) => datum === formerDatum) ??
    ofSeries.find(({ datum }) => isSameChartValue(datum?.x, formerDatum?.x));
  if (!found) return null;
  return series === formerSeries ? { ...found, color } : found;
}

/** The points of all lines and thresholds that the x axis shows, from left to right. */
export function computeScaledSeries(
  entries: readonly MixedSeriesEntry[],
  xScale: ChartScale,
  yScale: NumericChartScale,
): ScaledPoint[] {
  const scaleX = (x: ChartValue) => positionOnScale(xScale, x);
  const [left, right] = xScale.range;
  const series = entries.map((it) => it.series);
  const xThresholds = entries.filter((it) => isXThreshold(it.series));
  const allX = distinctChartValues(
    series.flatMap((it) => {
      if (isDataSeries(it)) return it.data.map(({ x }) => x);
      return isXThreshold(it) ? [it.x] : [];
    }),
  );

  const pointsOf = ({ series: it, color }: MixedSeriesEntry): ScaledPoint[] => {
    if (it.type === 'line') {
      const points = it.data
        .filter(hasValue)
        .map((datum) => ({
          x: scaleX(datum.x),
          y: valuePosition(yScale, datum.y),
          datum,
          series: it,
          color,
        }))
        .filter((it) => !Number.isNaN(it.x))
        .sort((a, b) => a.x - b.x);
      return [...points, ...xThresholds.flatMap((threshold) => crossing(it, points, threshold))];
    }
    if (isYThreshold(it)) {
      const y = valuePosition(yScale, it.y);
      if (allX.length === 0) return [{ x: Number.NaN, y, series: it, color }];
      return allX.map((x) => ({ x: scaleX(x), y, datum: { x, y: it.y }, series: it, color }));
    }
    if (isXThreshold(it)) {
      const datum = { x: it.x, y: Number.NaN };
      return [{ x: scaleX(it.x), y: Number.NaN, datum, series: it, color }];
    }
    return [];
  };

  /** A point of the line where an x threshold passes between two of its own. */
  const crossing = (
    line: LineSeries,
    points: readonly ScaledPoint[],
    { series: threshold, color }: MixedSeriesEntry,
  ): ScaledPoint[] => {
    const { x: value } = threshold as XThresholdSeries;
    const x = scaleX(value);
    const next = points.findIndex((it) => it.x > x);
    const [before, after] = [points[next - 1], points[next]];
    if (!before?.datum || !after?.datum || before.x === x) return [];
    const y = valuePosition(yScale, (before.datum.y + after.datum.y) / 2);
    return [{ x, y, datum: { x: value, y: Number.NaN }, series: line, color }];
  };

  return entries
    .flatMap(pointsOf)
    .filter(({ x, datum }) => !datum || (x >= left && x <= right))
    .sort((a, b) => a.x - b.x);
}
