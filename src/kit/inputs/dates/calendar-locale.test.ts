/*
 * Checks which locale tags are accepted, and when a bare language takes on the region of the
 * user's platform.
 */
import { expect, test, vi } from 'vitest';
import { checkLocaleFormat, expandBareLanguage } from './calendar-locale.ts';

test.each([
  ['de', 'de'],
  ['en_GB', 'en-GB'],
  ['english', ''],
  ['', ''],
  [undefined, ''],
])('the locale %j is taken as "%s"', (locale, tag) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(checkLocaleFormat('Calendar', locale)).toBe(tag);
});

// Whole language subtags are compared, so "ko" isn't mistaken for the "kok" of "kok-IN".
test.each([
  ['en', 'en-GB', 'en-GB'],
  ['en-US', 'en-GB', 'en-US'],
  ['ko', 'kok-IN', 'ko'],
])('"%s" for a user of %s is %s', (tag, platformLocale, expected) => {
  expect(expandBareLanguage(tag, platformLocale)).toBe(expected);
});
