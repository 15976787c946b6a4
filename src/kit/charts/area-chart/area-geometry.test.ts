/*
 * Checks the numbers behind the drawing without rendering: how areas stack, which domain the y
 * axis gets, which x can be highlighted, and how the nearest item is found. Most cases go through
 * one helper with a plot of 100 by 100 px, and compare points by value and index rather than by
 * px.
 */
import { expect, test } from 'vitest';
import { computeAreaChartGeometry } from './area-geometry.ts';
import type { AreaChartSeries } from './area-series.ts';
import { findNearest } from './find-nearest.ts';

const areas = (...values: number[][]): AreaChartSeries[] =>
  values.map((data, index) => ({
    type: 'area',
    title: `Area ${index}`,
    data: data.map((y, x) => ({ x, y })),
  }));
const limit = (y: number): AreaChartSeries => ({ type: 'threshold', title: 'Limit', y });

const compute = (series: AreaChartSeries[], yScaleType: 'linear' | 'log' = 'linear') =>
  computeAreaChartGeometry(series, { xScaleType: 'linear', yScaleType }, 100, 100);

// At x 0 the second area ends at 1 + 3 = 4, above the limit of 2, so from below the series come as
// 0, 2, 1. At x 1 the first area and the limit tie at 2, and the stable sort keeps them in series
// order.
test('areas stand on each other, with thresholds between them by height', () => {
  const { plot } = compute([...areas([1, 2], [3, 4]), limit(2)]);
  expect(plot.xs.map((column) => column.map((it) => it.y1))).toEqual([
    [1, 4, 2],
    [2, 6, 2],
  ]);
  expect(plot.xy.map((column) => column.map((it) => it.index.s))).toEqual([
    [0, 2, 1],
    [0, 2, 1],
  ]);
  // The value is the series' own, not the sum up to it.
  expect(plot.sx[1]?.map((it) => it.value)).toEqual([3, 4]);
});

// Equal values get a domain from 0. A log axis has no place for 0, so it starts at 1 there, or at
// 0.1 where a value is that small.
test.each([
  ['linear', areas([1, 2], [3, 4]), [1, 6]],
  ['linear', [...areas([1, 2]), limit(10)], [1, 10]],
  ['linear', areas([5, 5, 5]), [0, 5]],
  ['log', [...areas([5, 100]), limit(0)], [1, 100]],
  ['log', areas([0, 100]), [1, 100]],
  ['log', areas([0, 0.1, 1]), [0.1, 1]],
] as const)('on a %s axis the values lie within the domain', (scaleType, series, domain) => {
  const { yScale } = compute([...series], scaleType);
  const [start = 0, end = 0] = yScale.baseScale.domain().map(Number);
  expect(start).toBeLessThanOrEqual(domain[0]);
  // Together with the check above, this makes the start exact on a log axis, while a linear one
  // may go down as far as 0.
  expect(start).toBeGreaterThanOrEqual(scaleType === 'log' ? domain[0] : 0);
  expect(end).toBeGreaterThanOrEqual(domain[1]);
});

test.each([
  ['categorical', undefined, [7, 3, 5], [7, 3, 5]],
  ['log', undefined, [0, 1, 10], [1, 10]],
  ['linear', [2, 4], [1, 2, 4, 5], [2, 4]],
] as const)('on a %s axis of %j can be highlighted what shows', (xScaleType, xDomain, x, shown) => {
  const data = x.map((it) => ({ x: it, y: 1 }));
  const axes = { xScaleType, xDomain, yScaleType: 'linear' } as const;
  const series = [{ type: 'area', title: 'Area', data }] as const;
  const { plot } = computeAreaChartGeometry(series, axes, 100, 100);
  expect(plot.xs.map(([point]) => point?.x)).toEqual(shown);
  // Places count only the x that show: with the domain 2 to 4, x 2 is second in the data but gets
  // place 0.
  expect(plot.xs.map(([point]) => point?.index.x)).toEqual([...shown.keys()]);
});

test('thresholds alone have no x and draw nothing', () => {
  const { xTicks, plot } = compute([limit(3)]);
  expect([xTicks, plot.xs, plot.sx]).toEqual([[], [], [[]]]);
});

// 7 is equally far from 5 and 9, and the tie goes to the later item.
test.each([
  [[1, 5, 9], 6, 5],
  [[1, 5, 9], 7, 9],
  [[9, 5, 1], 2, 1],
  [[4], 100, 4],
])('in %j the nearest to %s is %s', (list, target, nearest) => {
  expect(findNearest(list, target, (it) => it)).toBe(nearest);
});
