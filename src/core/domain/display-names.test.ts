/*
 * Checks which names pass, by length and by kind of character.
 */
import { expect, test } from 'vitest';
import { isValidDisplayName } from './display-names.ts';

// Length counts code points: 60 of "𠮷" pass although each takes two UTF-16 units. The combining
// accent fails because it is a mark, not a letter.
test.each([
  ['Hall 1, South (50%)', true],
  ['ポンプ２号・西', true],
  [' ', true],
  ['x'.repeat(60), true],
  ['x'.repeat(61), false],
  ['𠮷'.repeat(60), true],
  ['', false],
  ['Hall A+B', false],
  ['Hall\u00a01 |', false],
  ['Pompe e\u0301', false],
  ['Hall 1\n', false],
  ['Hall \u1c89', false],
])('the name %j is allowed: %s', (name, expected) => {
  expect(isValidDisplayName(name)).toBe(expected);
});
