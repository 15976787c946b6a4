/*
 * Checks the two forms of class name that scopedClassName gives, for the kit and for the app.
 */
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { scopedClassName } from './class-names.ts';
import { projectFolder } from './prepare.mjs';

const nameIn = (file: string, key: string) =>
  scopedClassName(key, join(projectFolder, 'src', file));

test('the kit names its classes so that they are found by their key', () => {
  const name = nameIn('kit/foundation/button/button.module.css', 'variant-primary');
  // The first hash comes from the file's path, the second from the app's version.
  expect(name).toMatch(/^qorui_variant-primary_[a-z0-9]{5}_[a-z0-9]{5}_1$/);
  // Same key, other file: the path's hash keeps them apart.
  expect(name).not.toBe(nameIn('kit/foundation/link/link.module.css', 'variant-primary'));
});

test("a key of the app's own styles is never taken for one of the kit's", () => {
  expect(nameIn('shell/main-layout.module.css', 'header')).toMatch(/^main-layout_header_/);
});
