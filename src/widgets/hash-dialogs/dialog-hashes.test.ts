/*
 * Fixes the form of the hashes that open dialogs, since building and reading must agree on it.
 */
import { expect, test } from 'vitest';
import { buildActionHash, buildDialogHash, splitDialogParameters } from './dialog-hashes.ts';

test.each([
  ['edit', 'abc', '#edit@YWJj'],
  ['delete', '/plant//hall1', '#delete@L3BsYW50Ly9oYWxsMQ%3D%3D'],
  ['edit', 'Süd 4>>', '#edit@U8O8ZCA0Pj4%3D'],
  [undefined, 'abc', '#@YWJj'],
])('the option %s of the menu %s has the address %s', (option, menuId, hash) => {
  expect(buildActionHash(option, menuId)).toBe(hash);
});

test.each([
  [['G1', 'Hall', 'L1'], '#editGateway,G1,Hall,L1'],
  [['G1', 'Hall 1, South', '//a'], '#editGateway,G1,Hall%201%2C%20South,%2F%2Fa'],
  [['G1', '', '50%'], '#editGateway,G1,,50%25'],
  [[], '#editGateway'],
])('the parameters %j are carried as %s and read back', (parameters, hash) => {
  expect(buildDialogHash('editGateway', ...parameters)).toBe(hash);
  // Splits at the first comma only, so the rest stays in one piece. Without a comma params is
  // undefined, which reads back as one empty text.
  const [, params] = hash.split(/,(.*)/s);
  expect(splitDialogParameters(params)).toEqual(params === undefined ? [''] : parameters);
});

test('an address typed by hand is read as it stands', () => {
  // A lone "%" is no valid escape, and must come back unchanged instead of throwing.
  expect(splitDialogParameters('G1,50%,L1')).toEqual(['G1', '50%', 'L1']);
});
