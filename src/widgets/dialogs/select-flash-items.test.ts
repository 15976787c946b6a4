/*
 * Checks which messages the flash area picks, with each message written as a short name that also
 * encodes its properties.
 */
import { expect, test } from 'vitest';
import { selectFlashItems } from './select-flash-items.ts';

/** "N" cannot be closed, "E" is an error, each followed by its age. */
const choose = (names: string) => {
  const { nonDismissibleItems, dismissibleItems } = selectFlashItems(
    names.split(' ').filter(Boolean),
    (name) => ({
      id: name,
      dismissible: !name.startsWith('N'),
      type: name.includes('E') ? 'error' : 'info',
    }),
  );
  return [nonDismissibleItems, dismissibleItems].map((items) =>
    items.map(({ id }) => id).join(' '),
  );
};

// In the fifth row there are more errors than places: E3, E2 and E1 have waited longer, so E5 is
// left out too.
test.each([
  ['', '', ''],
  ['A5 A4 A3 A2 A1', '', 'A3 A2 A1'],
  ['N2 A2 N1 A1', 'N1', 'A2 A1'],
  ['E5 A4 A3 A2 A1', '', 'E5 A2 A1'],
  ['E5 A4 E3 E2 E1 A0', '', 'E3 E2 E1'],
  ['NE2 N1', 'NE2', ''],
])('of "%s", newest first, "%s" stands above and "%s" below', (names, above, below) => {
  expect(choose(names)).toEqual([above, below]);
});
