/*
 * Checks `computeStickyState` with plain numbers, without a page. Each case changes a few of the
 * shared measures and gives the counts of first and last columns that are to stick.
 */
import { expect, test } from 'vitest';
import { computeStickyState, type StickyTableMeasures } from './sticky-columns-store.ts';

const measures: StickyTableMeasures = {
  scrollLeft: 0,
  scrollWidth: 900,
  clientWidth: 600,
  tableWidth: 900,
  paddingLeft: 0,
  paddingRight: 0,
  columns: ['a', 'b', 'c', 'd'].map((key, index) => ({
    key,
    width: [100, 200, 500, 100][index] ?? 0,
  })),
};

const cell = { padLeft: false, lastLeft: false, lastRight: false };

// The content is 900 px wide in a view of 600, so 300 is the end of scrolling. Columns a and b
// take 300 px: a view of 448 leaves exactly 148, which is not enough as the comparison is strict,
// and 449 is.
test.each<[string, Partial<StickyTableMeasures>, number, number, object]>([
  ['none is to', {}, 0, 0, {}],
  [
    'at rest only the last one lies over others',
    {},
    1,
    1,
    {
      a: { ...cell, offset: { left: 0 } },
      d: { ...cell, lastRight: true, offset: { right: 0 } },
    },
  ],
  [
    'at the end only the first one does',
    { scrollLeft: 300 },
    2,
    1,
    {
      a: { ...cell, offset: { left: 0 } },
      b: { ...cell, lastLeft: true, offset: { left: 100 } },
      d: { ...cell, offset: { right: 0 } },
    },
  ],
  ['all fit', { tableWidth: 600 }, 1, 0, {}],
  ['148 px are left for the others', { clientWidth: 448 }, 2, 0, {}],
  [
    '149 px are',
    { clientWidth: 449 },
    2,
    0,
    {
      a: { ...cell, offset: { left: 0 } },
      b: { ...cell, offset: { left: 100 } },
    },
  ],
])('columns stick: %s', (_, changes, first, last, expected) => {
  const { cellState, wrapperState } = computeStickyState({ ...measures, ...changes }, first, last);
  expect(Object.fromEntries(cellState)).toEqual(expected);
  const sticks = cellState.size > 0;
  // The widths of the first 0, 1 or 2 columns: 0, 100, 100 + 200.
  expect(wrapperState).toEqual({
    scrollPaddingLeft: sticks ? [0, 100, 300][first] : 0,
    scrollPaddingRight: sticks ? 100 * last : 0,
  });
});
