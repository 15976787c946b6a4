/*
 * Checks in one table which language a locale resolves to and, separately, which units it gets.
 */
import { expect, test } from 'vitest';
import { resolveLanguage } from './languages.ts';
import { localeUnitDefaults } from './units.ts';

// The units need exactly en-US, so en-GB falls back to that language yet stays metric. Of
// zh-Hant-TW only zh-HANT is left, which matches nothing.
test.each([
  ['en-US', 'en-US', 'fahrenheit', 'inch'],
  ['en_us', 'en-US', 'fahrenheit', 'inch'],
  ['en-GB', 'en-US', 'celsius', 'mm'],
  ['de-AT', 'de', 'celsius', 'mm'],
  ['pt-BR', 'pt-BR', 'celsius', 'mm'],
  ['pt-PT', 'en-US', 'celsius', 'mm'],
  ['KO_kr', 'ko', 'celsius', 'mm'],
  ['zh-Hant-TW', 'en-US', 'celsius', 'mm'],
  [undefined, 'en-US', 'celsius', 'mm'],
])('the locale %s reads %s, %s and %s', (locale, language, temperatureUnit, lengthUnit) => {
  expect(resolveLanguage(locale)).toBe(language);
  expect(localeUnitDefaults(locale)).toMatchObject({ temperatureUnit, lengthUnit });
});
