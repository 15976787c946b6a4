/*
 * Shows that `html` escapes a name in text and attributes, yet leaves nested markup as it is.
 */
import { expect, test } from 'vitest';
import { html } from './html.ts';

test('names stay text in a page, also in an attribute', () => {
  const name = `"><img src=x onerror='alert(1)'> & sons`;
  const { text } = html`<ul title="${name}">${[html`<li>${name}</li>`]}</ul>`;
  expect(text).not.toContain('<img');
  expect(text).toMatch(/^<ul title="[^"<>']+"><li>[^"<>']+<\/li><\/ul>$/);
});
