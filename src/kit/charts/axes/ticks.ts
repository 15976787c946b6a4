import type { BaseScale, ChartScale, ChartValue, NumericChartScale } from './scales.ts';

/** Room that a label takes along the bottom, and from one line to the next at the left. */
const XTickSpace = 80;
const YTickSpace = 50;

export const getXTickCount = (width: number) => Math.max(2, Math.round(width / XTickSpace));
export const getYTickCount = (height: number) => Math.max(2, Math.round(height / YTickSpace));

export function createXTicks(scale: ChartScale, count: number): readonly ChartValue[] {
  if (scale.isCategorical()) return scale.domain;
  const ticks = createTicks(scale, count);
  // Between weeks and months there is nothing: few ticks may turn into a single one.
  return scale.isTime() && ticks.length < 2 ? createTicks(scale, 2 * count) : ticks;
}

export function createYTicks(scale: NumericChartScale, count: number): readonly ChartValue[] {
  return createTicks(scale, count);
}

function createTicks(scale: ChartScale | NumericChartScale, count: number) {
  const { baseScale } = scale;
  if (baseScale.domain().length === 0) return [];
  return scale.scaleType === 'log'
    ? createLogTicks(baseScale, count)
    : (baseScale.ticks?.(count) ?? []);
}

/** As many of each decade as there is room for, and always the same ones. */
function createLogTicks(baseScale: BaseScale, count: number): number[] {
  const [start = 1, end = 1] = baseScale.domain().map(Number);
  const [minimum, maximum] = [Math.min(start, end), Math.max(start, end)];
  const [first, last] = [Math.floor(Math.log10(minimum)), Math.ceil(Math.log10(maximum))];
  if (!Number.isFinite(first + last)) return [];

  for (const steps of [[1, 2, 3, 4, 5, 6, 7, 8, 9], [1, 2, 5], [1, 3], [1]]) {
    const ticks: number[] = [];
    for (let exponent = first; exponent <= last; exponent++) {
      for (const step of steps) {
        const tick = Number(`${step}e${exponent}`);
        if (tick >= minimum && tick <= maximum) ticks.push(tick);
      }
    }
    if (ticks.length > 1 && ticks.length <= count) return ticks;
  }
  const decades = last - first;
  if (decades <= 1) return (baseScale.ticks?.(count) ?? []).map(Number);
  const stride = Math.ceil((decades + 1) / count);
  return Array.from({ length: Math.floor(decades / stride) + 1 }, (_, index) =>
    Number(`1e${first + index * stride}`),
  ).filter((tick) => tick >= minimum && tick <= maximum);
}
