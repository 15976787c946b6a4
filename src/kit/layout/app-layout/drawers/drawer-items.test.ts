/*
 * Runs splitOverflowDrawers on drawers named by single letters and compares the joined ids of both
 * lists with the expected strings.
 */
import { expect, test } from 'vitest';
import { splitOverflowDrawers } from './drawer-items.ts';

// With five drawers, room for three and e open, e takes c's place and c moves to the head of the
// menu: abe and cd.
test.each([
  ['a single one is not put in a menu', 4, 3, null, 'abcd', ''],
  ['those without room are', 5, 3, null, 'abc', 'de'],
  ['the open one takes the place of the last', 5, 3, 'e', 'abe', 'cd'],
  ['before the first measurement all are', 3, 0, 'a', '', 'abc'],
  ['one alone is not', 1, 0, null, 'a', ''],
])('of the buttons for drawers, %s', (_, count, visibleCount, activeId, visible, inMenu) => {
  const drawers = [...'abcde'.slice(0, count)].map((id) => ({ id }));
  const { visibleItems, overflowItems } = splitOverflowDrawers(drawers, visibleCount, activeId);
  const ids = (items: readonly { id: string }[]) => items.map((it) => it.id).join('');
  expect([ids(visibleItems), ids(overflowItems)]).toEqual([visible, inMenu]);
});
