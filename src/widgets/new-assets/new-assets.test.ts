/*
 * Checks that one slash and ten word characters follow the parent, with none doubled at the root.
 */
import { expect, test } from 'vitest';
import { makeChildPath } from './new-assets.ts';

test.each([
  ['/', /^\/\w{10}$/],
  ['', /^\/\w{10}$/],
  ['/pump', /^\/pump\/\w{10}$/],
])('below "%s" a new record has a path like %s', (parentPath, path) => {
  expect(makeChildPath(parentPath)).toMatch(path);
});
