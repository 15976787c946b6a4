/*
 * Checks which labels remain when they stand too close or reach beyond the ends, in balanced and
 * in greedy selection.
 */
import { expect, test } from 'vitest';
import { selectVisibleTickLabels } from './tick-labels.ts';

/**
 * The first label spans 0 to 20, so it just fits a start of 0.
 */
const labelsAt = (spacing: number, count: number, space = 20) =>
  Array.from({ length: count }, (_, index) => ({ position: 10 + index * spacing, space }));
const positions = (labels: { position: number }[]) => labels.map((it) => it.position);

// Labels 20 px wide need 24 px between their middles. At a spacing of 11, two steps give 22 and
// still touch; three give 33.
test.each([
  ['with a gap of 4 px all stay', 24, [10, 34, 58, 82, 106]],
  ['a little closer every second goes', 23, [10, 56, 102]],
  ['the stride grows until nothing touches', 11, [10, 43]],
])('balanced labels: %s', (_, spacing, expected) => {
  expect(positions(selectVisibleTickLabels(labelsAt(spacing, 5), 0, 500, true))).toEqual(expected);
});

test('the others keep every label that stands clear of the last one kept', () => {
  const labels = [0, 12, 24, 30, 90].map((position) => ({ position, space: 20 }));
  expect(positions(selectVisibleTickLabels(labels, -10, 500))).toEqual([0, 24, 90]);
});

test('a label that is cut at an end, or has no place, goes before the others are thinned', () => {
  const labels = [5, 15, Number.NaN, 39, 91].map((position) => ({ position, space: 20 }));
  expect(positions(selectVisibleTickLabels(labels, 0, 100, true))).toEqual([15, 39]);
});
