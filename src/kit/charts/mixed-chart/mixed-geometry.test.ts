/*
 * Checks the domains, bar shapes and highlightable points of mixed charts as plain numbers,
 * without rendering. Small builders make the series, `entries` wraps them as the functions expect,
 * and each case compares the result with px that can be worked out by hand. Most value scales run
 * from 100 px down to 0, so a higher value has a smaller px.
 */
import { describe, expect, test } from 'vitest';
import { ChartScale, NumericChartScale } from '../axes/scales.ts';
import { computeBarGroups, findValidSeriesIndex } from './bar-groups.ts';
import { computeBarShapes } from './bar-shapes.ts';
import { computeMixedXDomain, computeMixedYDomain } from './domains.ts';
import type { BarSeries, LineSeries, MixedChartSeries, MixedSeriesEntry } from './mixed-series.ts';
import { computeScaledSeries } from './scaled-series.ts';
import { sumBars } from './stacked-bars.ts';

const entries = (...series: MixedChartSeries[]): MixedSeriesEntry[] =>
  series.map((it, index) => ({ index, color: `c${index}`, series: it }));
/**
 * The values stand at A, B and C in turn, so a series should have three at most: a fourth would
 * get an empty category.
 */
const bars = (...values: number[]): BarSeries => ({
  type: 'bar',
  title: 'Bars',
  data: values.map((y, index) => ({ x: 'ABC'.charAt(index), y })),
});
const line = (...data: [x: number, y: number][]): LineSeries => ({
  type: 'line',
  title: 'Line',
  data: data.map(([x, y]) => ({ x, y })),
});
const limit = (y: number): MixedChartSeries => ({ type: 'threshold', title: 'Limit', y });
const event = (x: number | string): MixedChartSeries => ({ type: 'threshold', title: 'Event', x });

describe('the axes hold', () => {
  test('all categories in the order of appearance, and the first and last of other places', () => {
    const series = entries(bars(1, 2), event('Z'), limit(5));
    // The y threshold has no x and adds no category, while the x threshold adds Z after those of
    // the bars.
    expect(computeMixedXDomain(series, 'categorical')).toEqual(['A', 'B', 'Z']);
    expect(computeMixedXDomain(entries(line([4, 1], [2, 1]), event(9)), 'linear')).toEqual([2, 9]);
    // The place 0 has no logarithm, so the domain begins at 3.
    expect(computeMixedXDomain(entries(line([0, 1], [3, 1], [9, 1])), 'log')).toEqual([3, 9]);
    expect(computeMixedXDomain(entries(limit(5)), 'linear')).toEqual([]);
  });

  // In the case of stacked sums, A reaches 3 + 2 = 5, while B has 4 above 0 and -1 below it. The
  // two signs are summed apart, which gives [-1, 5].
  test.each([
    ['0 and the values', 'linear', false, [bars(5, 8)], [0, 8]],
    ['thresholds', 'linear', false, [bars(5), limit(-2)], [-2, 5]],
    ['the sums of stacked bars', 'linear', true, [bars(3, 4), bars(2, -1)], [-1, 5]],
    ['lines apart from stacked bars', 'linear', true, [bars(3), bars(2), line([1, 9])], [0, 9]],
    ['no 0 on a logarithmic axis', 'log', false, [bars(5, 8)], [1, 8]],
    ['small values on a logarithmic axis', 'log', false, [bars(0.2, 0.5)], [0.2, 0.5]],
    ['what a missing value leaves', 'linear', true, [bars(3, Number.NaN), bars(2, 1)], [0, 5]],
  ] as const)('%s', (_, scaleType, stacked, series, domain) => {
    expect(computeMixedYDomain(entries(...series), scaleType, stacked)).toEqual(domain);
  });
});

describe('a bar reaches', () => {
  const categories = new ChartScale('categorical', ['A', 'B', 'C'], [0, 300]);
  // Returns only the ends along the values. With `below`, its sums are the base of the drawn bars;
  // an empty list leaves them at 0.
  const draw = (series: BarSeries, scale: NumericChartScale, below?: BarSeries[]) => {
    const place = {
      stackedBarOffsets: below && sumBars(below),
      totalSeriesCount: 1,
      seriesIndex: 0,
    };
    return computeBarShapes(series, categories, scale, place).map(({ from, to }) => [from, to]);
  };
  const values = (type: 'linear' | 'log', domain: number[], range: [number, number] = [100, 0]) =>
    new NumericChartScale(type, domain, range, null);

  // With 2 below it, a bar of 4 runs from 2 to 6, thus from 80 px to 40 px on a domain of 0 to 10.
  // The bar of -2 ignores the 3 before it, since negative values have offsets of their own. On the
  // logarithmic axis the base 0 is cut at the start of the range, 100 px, and 10 is halfway from 1
  // to 100.
  test.each([
    ['from 0 to its value', values('linear', [0, 10]), [bars(4)], [60, 100]],
    ['from the top of the bar below', values('linear', [0, 10]), [bars(2), bars(4)], [40, 80]],
    ['down from 0', values('linear', [-5, 5]), [bars(3), bars(-2)], [50, 70]],
    ['no lower than the axis', values('linear', [10, 20]), [bars(12), bars(2)], [60, 80]],
    [
      'up from the lowest value of a logarithmic axis',
      values('log', [1, 100]),
      [bars(10)],
      [50, 100],
    ],
    ['right from there', values('log', [1, 100], [0, 100]), [bars(100)], [0, 100]],
  ] as const)('%s', (_, scale, series, expected) => {
    // The last series is the one drawn, and those before it are what it stands on.
    const [drawn] = draw(series.at(-1) as BarSeries, scale, series.slice(0, -1));
    expect(drawn?.map(Math.round)).toEqual(expected);
  });

  // Two gaps of 4 px leave 22 of 30 px, a third for each bar. In a band of 10 px only 2 would be
  // left for all three, so the least width of 4 px applies.
  test.each([
    [30, (30 - 8) / 3],
    [10, 4],
  ])('three in a band of %s px are %s px wide', (band, width) => {
    // The band of a single category takes 0.8 of the range, so dividing by that gives a band of
    // the wanted width.
    const scale = new ChartScale('categorical', ['A'], [0, band / 0.8]);
    const place = { stackedBarOffsets: undefined, totalSeriesCount: 3, seriesIndex: 2 };
    const [bar] = computeBarShapes(bars(1), scale, values('linear', [0, 1]), place);
    expect(bar?.width).toBeCloseTo(width);
  });
});

describe('what can be highlighted', () => {
  // Ten units on 100 px: x = 2 is at 20 px, and y = 3 is at 70 px because the value range is
  // reversed.
  const xScale = new ChartScale('linear', [0, 10], [0, 100]);
  const yScale = new NumericChartScale('linear', [0, 10], [100, 0], null);
  const places = (...series: MixedChartSeries[]) =>
    computeScaledSeries(entries(...series), xScale, yScale).map(({ x, y }) => [x, y]);

  test('the points of a line from left to right, but no missing values', () => {
    expect(places(line([4, 1], [2, 3], [3, Number.NaN]))).toEqual([
      [20, 70],
      [40, 90],
    ]);
  });

  test('nothing beyond the ends of the axis, and no category that it lacks', () => {
    expect(places(line([-5, 1], [2, 3], [15, 1]))).toEqual([[20, 70]]);
    const categories = new ChartScale('categorical', ['B'], [0, 100]);
    const load: MixedChartSeries = { ...bars(1, 2), type: 'line' };
    // Both series know A and B, the threshold through the x of the line. The scale has no place
    // for A, so each keeps only its point at B.
    const shown = computeScaledSeries(entries(load, limit(5)), categories, yScale);
    expect(shown.map((it) => it.datum?.x)).toEqual(['B', 'B']);
  });

  test('a threshold at every x of the chart, and where it crosses a line', () => {
    // The threshold at 5 has a point at each distinct x, here 2, 3.5 and 4, and all of them are at
    // 50 px. The event's own point has NaN for y, as it belongs to no single value. Points at the
    // same x keep the order of their series, because the sort is stable.
    expect(places(line([2, 2], [4, 6]), limit(5), event(3.5))).toEqual([
      [20, 80],
      [20, 50],
      [35, 60],
      [35, 50],
      [35, Number.NaN],
      [40, 40],
      [40, 50],
    ]);
  });

  test('groups of bars that have data, in a ring', () => {
    const scale = new ChartScale('categorical', ['A', 'B', 'X', 'Y'], [0, 100]);
    const groups = computeBarGroups(entries(bars(1, 2)), scale, 100, 50, 'y');
    expect(groups.map((it) => it.hasData)).toEqual([true, true, false, false]);
    // From 2 the search passes X and Y, which have no data, and comes round to A. The start 9 is
    // out of range and counts as 0.
    expect([2, 9].map((start) => findValidSeriesIndex(start, groups))).toEqual([0, 0]);
    // Backwards from Y it passes X and stops at B.
    expect(findValidSeriesIndex(3, groups, -1)).toBe(1);
    const empty = computeBarGroups(entries(bars()), scale, 100, 50, 'y');
    // When no group qualifies, the answer is 0 as well, so the index alone doesn't prove that
    // there is data.
    expect(findValidSeriesIndex(2, empty)).toBe(0);
  });
});
