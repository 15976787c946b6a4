/*
 * Checks which messages a closed stack picks, by index, with the depth worked out from the same
 * items.
 */
import { expect, test } from 'vitest';
import { getStackDepth, selectCollapsedItems } from './collapsed-items.ts';
import type { FlashType } from './flash-types.ts';

// In the third case info and in-progress are both blue, so five types make four colours: index 2
// gives way to the yellow at index 4.
test.each<[string, FlashType[], number[]]>([
  ['no more cards than messages', ['info', 'info'], [0, 1]],
  ['three cards of one colour', ['info', 'info', 'info', 'info', 'info', 'info'], [0, 1, 2]],
  ['every colour once', ['info', 'error', 'in-progress', 'success', 'warning'], [0, 1, 3, 4]],
  [
    'the first message also when its colour repeats',
    ['info', 'info', 'info', 'error', 'success'],
    [0, 3, 4],
  ],
])('a closed stack shows %s', (_what, types, shown) => {
  const items = types.map((type) => ({ type }));
  const collapsed = selectCollapsedItems(items, getStackDepth(items));
  expect(collapsed.map((item) => items.indexOf(item))).toEqual(shown);
});
