import { distinctChartValues } from '../axes/chart-values.ts';
import type { ChartScaleType, ChartValue, ScaleDomain } from '../axes/scales.ts';

/** All categories in the order of appearance; on other axes the first and the last x. */
export function findXDomain(x: readonly ChartValue[], scaleType: ChartScaleType): ScaleDomain {
  if (scaleType === 'categorical') return distinctChartValues(x);
  // 0 and what lies below have no place on a logarithmic axis.
  return findExtent(scaleType === 'log' ? x.filter((it) => Number(it) > 0) : x);
}

/** The smallest and the largest value; nothing when there is none. */
export function findExtent(values: Iterable<ChartValue>): ScaleDomain {
  let smallest: ChartValue | undefined;
  let largest: ChartValue | undefined;
  for (const value of values) {
    if (Number.isNaN(Number(value))) continue;
    if (smallest === undefined || value < smallest) smallest = value;
    if (largest === undefined || value > largest) largest = value;
  }
  return smallest === undefined || largest === undefined ? [] : [smallest, largest];
}
