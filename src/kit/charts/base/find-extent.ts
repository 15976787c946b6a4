import type { ChartValue, ScaleDomain } from '../axes/scales.ts';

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
