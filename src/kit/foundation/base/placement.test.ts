import { expect, test } from 'vitest';
import { choosePopoverPlacement, intersectionArea, type LayoutRect } from './placement.ts';

const rect = (left: number, top: number, width: number, height: number): LayoutRect => ({
  left,
  top,
  width,
  height,
});
const viewport = rect(0, 0, 1000, 600);
const arrow = { width: 20, height: 10 };
const body = { width: 200, height: 100 };

test.each([
  // Enough room on every side: the wish is met, its middle or the arrow on the trigger's middle.
  ['top', rect(400, 300, 100, 20), 'top-center', rect(350, 190, 200, 100)],
  ['bottom', rect(400, 300, 100, 20), 'bottom-center', rect(350, 330, 200, 100)],
  ['right', rect(400, 300, 100, 20), 'right-top', rect(510, 288, 200, 100)],
  ['left', rect(400, 300, 100, 20), 'left-top', rect(190, 288, 200, 100)],
  // At an edge the body moves along it, then to the other side.
  ['top', rect(0, 300, 60, 20), 'top-right', rect(8, 190, 200, 100)],
  ['top', rect(940, 300, 60, 20), 'top-left', rect(792, 190, 200, 100)],
  ['top', rect(0, 20, 60, 20), 'bottom-right', rect(8, 50, 200, 100)],
  ['right', rect(300, 560, 60, 20), 'right-bottom', rect(370, 492, 200, 100)],
  ['right', rect(900, 300, 60, 20), 'left-top', rect(690, 288, 200, 100)],
  ['left', rect(40, 560, 60, 20), 'right-bottom', rect(110, 492, 200, 100)],
] as const)('a popover %s of %o is placed %s', (position, trigger, placement, offset) => {
  expect(choosePopoverPlacement(position, trigger, arrow, body, viewport, viewport)).toEqual({
    internalPosition: placement,
    boundingOffset: offset,
    scrollable: false,
  });
});

test('a popover at the end of the page may leave its container, others may not', () => {
  const trigger = rect(400, 300, 100, 20);
  const container = rect(300, 250, 400, 300);
  const choose = (isInBody: boolean) =>
    choosePopoverPlacement('top', trigger, arrow, body, container, viewport, isInBody);
  expect(choose(false).internalPosition).toBe('bottom-center');
  expect(choose(true).internalPosition).toBe('top-center');
});

test.each([
  // The earliest of those that show most, cut to the window at both ends.
  ['bottom', rect(400, 580, 100, 20), 900, 'right-bottom', rect(510, 0, 200, 600)],
  ['top', rect(400, 200, 100, 20), 500, 'right-top', rect(510, 188, 200, 412)],
  // Nothing of it shows: it keeps its height, to be whole once it is scrolled there.
  ['top', rect(400, 5000, 100, 20), 100, 'right-top', rect(510, 4988, 200, 100)],
] as const)(
  'a popover %s of %o and %i px high shows what it can',
  (position, trigger, height, placement, offset) => {
    const tall = { width: 200, height };
    expect(choosePopoverPlacement(position, trigger, arrow, tall, viewport, viewport)).toEqual({
      internalPosition: placement,
      boundingOffset: offset,
      scrollable: offset.height < height,
    });
  },
);

test.each([
  [[], null],
  [[rect(0, 0, 10, 10), rect(10, 0, 10, 10)], 0],
  [[rect(0, 0, 10, 10), rect(11, 0, 10, 10)], null],
  [[rect(0, 0, 10, 10), rect(5, 5, 10, 10), rect(0, 8, 20, 20)], 10],
])('%j share %s', (rects, area) => {
  expect(intersectionArea(rects)).toBe(area);
});
