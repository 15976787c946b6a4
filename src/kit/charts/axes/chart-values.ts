import type { ChartValue } from './scales.ts';

/** By it two dates of the same time are the same key. */
export const toChartPrimitive = (value: ChartValue): number | string =>
  value instanceof Date ? value.getTime() : value;

/** Each value once, in the order of appearance. */
export const distinctChartValues = (values: readonly ChartValue[]): ChartValue[] => [
  ...new Map(values.map((value) => [toChartPrimitive(value), value])).values(),
];

export function isSameChartValue(one: unknown, other: unknown): boolean {
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  return one === other;
}
