/*
 * Pins down that buildItemsTree looks entries up by object identity.
 */
import { expect, test } from 'vitest';
import { buildItemsTree } from './menu-items.ts';

test('an entry is found by itself, not by what it looks like', () => {
  const move = { id: 'move', text: 'Move' };
  const tree = buildItemsTree([{ text: 'Gateway', items: [{ id: 'restart' }, move] }]);
  expect(tree.getItemIndex(move)).toEqual([0, 1]);
  // The copy has equal fields but is no key in the tree's Map.
  expect(() => tree.getItemIndex({ ...move })).toThrow('Invariant violation: item is not found.');
});
