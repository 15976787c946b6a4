/*
 * Checks the paths drawn for a series by turning them back into coordinates. `place` flips the
 * values, since y grows downwards: a value of 5 lies at 95. `read` splits a path at its commands
 * and drops the `h0` of dots, so that the tests compare plain pairs of numbers.
 */
import { expect, test } from 'vitest';
import { createDotsPath, createLinePath, isCrowded } from './series-path.ts';

/** In a plot of 100 px. */
const place = (xs: number[], values: number[]) => ({
  xs: Float64Array.from(xs),
  ys: Float64Array.from(values, (value) => 100 - value),
});

/** The places that a path goes to. */
const read = (path: string) =>
  path
    .split(/[ML]/)
    .slice(1)
    .map((place) => place.replace('h0', '').split(',').map(Number));

test('a line joins the values that there are', () => {
  const path = createLinePath(place([0, 10, 20], [5, Number.NaN, 7]));
  expect(path).toMatch(/^M[^M]*L[^M]*$/);
  expect(read(path)).toEqual([
    [0, 95],
    [20, 93],
  ]);
});

// The 8,000 points fill 50 columns of 2 px, each giving its highest and lowest value; with the
// newest point that makes 101 places.
test('however many values share a pixel, its outliers stay', () => {
  const times = Array.from({ length: 8000 }, (_, index) => index / 80);
  const values = times.map((_, index) => (index === 4321 ? 99 : 50 + (index % 7)));
  const places = read(createLinePath(place(times, values)));
  expect(places.length).toBeLessThan(110);
  expect(Math.min(...places.map(([, y = 0]) => y))).toBe(1);
  expect(places.at(-1)).toEqual([100, 45]);
});

test.each([
  [0, false],
  [30, false],
  [100, true],
])('%i measurements in 100 px are crowded: %s', (count, expected) => {
  const xs = Float64Array.from({ length: count }, (_, index) => (100 * index) / count);
  expect(isCrowded(xs)).toBe(expected);
});

// The first two dots share the cell of 3 px at 0, 0, so only the first is kept.
test('dots that cover each other are drawn once', () => {
  expect(read(createDotsPath(place([0, 1, 50], [100, 100, 50])))).toEqual([
    [0, 0],
    [50, 50],
  ]);
});
