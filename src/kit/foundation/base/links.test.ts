/*
 * Checks which addresses a link accepts, which ones throw, and which count as doing nothing.
 */
import { expect, test, vi } from 'vitest';
import { leadsNowhere, rejectScriptUrl } from './links.ts';

vi.spyOn(console, 'warn').mockImplementation(() => {});

// A bare "javascript" has no scheme, and in a query the word is mere text.
test.each([
  undefined,
  '',
  '#/assets',
  'javascript',
  'https://example.com/?next=javascript:alert(1)',
  'JavaScript:Void(0)',
  'javascript:;',
])('a link may lead to %s', (address) => {
  expect(() => rejectScriptUrl('Link', address)).not.toThrow();
});

// URL parsing drops the leading blanks and the line break, so the scheme is still javascript:.
test.each([
  'javascript:alert(1)',
  'JAVASCRIPT:alert(1)',
  ' \u0001javascript:alert(1)',
  'java\nscript:alert(1)',
  'javascript:void(0);alert(1)',
])('a link never runs %j', (address) => {
  expect(() => rejectScriptUrl('Link', address)).toThrow(
    'A javascript: URL was blocked as a security precaution.',
  );
});

test('addresses that do nothing are told apart', () => {
  expect(leadsNowhere('JavaScript:Void(0)')).toBe(true);
  expect(leadsNowhere('#')).toBe(false);
});
