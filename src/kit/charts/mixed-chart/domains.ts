/*
 * Finds what the axes must span when it is computed from the series. For x, the raw values are
 * gathered and findXDomain settles order and extent; for y, single values, thresholds and the sums
 * of stacked bars are folded into one minimum and maximum.
 */
import {
  type ChartScaleType,
  type ChartValue,
  fitLogDomain,
  type NumericScaleType,
  type ScaleDomain,
} from '../axes/scales.ts';
import { findXDomain } from '../base/find-extent.ts';
import {
  isBarSeries,
  isDataSeries,
  isXThreshold,
  isYThreshold,
  type MixedSeriesEntry,
} from './mixed-series.ts';
import { sumBars } from './stacked-bars.ts';

/** All x that the series mention: categories in the order of appearance, else the first and last. */
export function computeMixedXDomain(
  entries: readonly MixedSeriesEntry[],
  xScaleType: ChartScaleType,
): ScaleDomain {
  const values = entries.flatMap(({ series }): ChartValue[] => {
    if (isDataSeries(series)) return series.data.map((it) => it.x);
    return isXThreshold(series) ? [series.x] : [];
  });
  return findXDomain(values, xScaleType);
}

/** From the lowest value to the highest, and 0 in any case. */
export function computeMixedYDomain(
  entries: readonly MixedSeriesEntry[],
  yScaleType: NumericScaleType,
  stackedBars: boolean,
): ScaleDomain<number> {
  const series = entries.map((it) => it.series);
  const values = series.flatMap((it) => {
    if (isYThreshold(it)) return [it.y];
    // Stacked bars are left out here because their sums count instead, while lines still count
    // value by value.
    return isDataSeries(it) && !(stackedBars && isBarSeries(it)) ? it.data.map(({ y }) => y) : [];
  });
  if (stackedBars) {
    const { positiveOffsets, negativeOffsets } = sumBars(series.filter(isBarSeries));
    values.push(...positiveOffsets.values(), ...negativeOffsets.values());
  }
  // Starting from 0 keeps it in the range, and NaN changes nothing because both comparisons are
  // false for it.
  let [minimum, maximum] = [0, 0];
  for (const value of values) {
    if (value < minimum) minimum = value;
    if (value > maximum) maximum = value;
  }
  // A logarithmic axis can't begin at 0, so the values 5 and 8 give [1, 8] here instead of [0, 8].
  return yScaleType === 'log' ? fitLogDomain([minimum, maximum], values) : [minimum, maximum];
}
