import { toChartPrimitive } from '../axes/chart-values.ts';
import type { BarSeries } from './mixed-series.ts';

/** Where the next bar of each x begins: positive values grow one way, negative ones the other. */
export interface StackedBarOffsets {
  positiveOffsets: ReadonlyMap<number | string, number>;
  negativeOffsets: ReadonlyMap<number | string, number>;
}

export function sumBars(series: readonly BarSeries[]): StackedBarOffsets {
  const positiveOffsets = new Map<number | string, number>();
  const negativeOffsets = new Map<number | string, number>();
  for (const { x, y } of series.flatMap((it) => it.data)) {
    if (!Number.isFinite(y)) continue;
    const offsets = y < 0 ? negativeOffsets : positiveOffsets;
    const key = toChartPrimitive(x);
    offsets.set(key, (offsets.get(key) ?? 0) + y);
  }
  return { positiveOffsets, negativeOffsets };
}
