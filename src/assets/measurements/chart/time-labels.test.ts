/*
 * Checks that time labels drop the clock where it says nothing, and that they never run into each
 * other. Text width is faked as a fixed number of px per letter, so no real text has to be
 * measured.
 */
import { expect, test } from 'vitest';
import { selectTimeLabels } from './time-labels.ts';

const hour = 3_600_000;
/**
 * Built from local parts, because the clock is left out only where local time reads 0:00 at all
 * ticks.
 */
const midnight = new Date(2026, 2, 4).getTime();
const everyHours = (hours: number) =>
  Array.from({ length: 24 / hours }, (_, index) => midnight + index * hours * hour);

/** In a plot of 1,000 px for a day, or for the days given. */
const select = (ticks: number[], { days = 1, letterWidth = 6 } = {}) =>
  selectTimeLabels({
    ticks,
    x: Object.assign((time: number) => ((time - midnight) / (days * 24 * hour)) * 1000, {
      // Labels only go from times to places, so this merely completes the type.
      invert: () => 0,
    }),
    layout: { left: 50, width: 1070, textScale: 1 },
    getWidth: (text) => text.length * letterWidth,
  });

test('a day without a time means its midnight', () => {
  const days = [0, 1, 2, 3].map((day) => new Date(2026, 2, 4 + day).getTime());
  expect(select(days, { days: 4 }).map(({ lines }) => lines.length)).toEqual([1, 1, 1, 1]);
  expect(select(everyHours(6)).map(({ lines }) => lines.length)).toEqual([2, 2, 2, 2]);
});

// Compares the right edge of each label with the left edge of the next; after `slice(1)`, `index`
// points at the label before.
test.each([6, 10, 16])('labels stand apart when a letter is %d px wide', (letterWidth) => {
  const labels = select(everyHours(1), { letterWidth });
  expect(labels.length).toBeGreaterThan(2);
  labels.slice(1).forEach(({ position, space }, index) => {
    const { position: last = 0, space: lastSpace = 0 } = labels[index] ?? {};
    expect(position - space / 2 - (last + lastSpace / 2)).toBeGreaterThanOrEqual(10);
  });
});
