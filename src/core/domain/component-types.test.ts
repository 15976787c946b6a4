/*
 * Looks up each listed type in the translations and checks that a missing type and "position" both
 * fall back to the text of OTHER.
 */
import { exists } from 'i18next';
import { expect, test } from 'vitest';
import { initTranslations } from '../../i18n/translations.ts';
import { ComponentTypes, componentTypeLabelKey } from './component-types.ts';

// exists asks the global i18next instance, which must be set up before the test runs.
initTranslations();

test('every type of asset has a text, also one that is not known', () => {
  expect(ComponentTypes.filter((type) => !exists(componentTypeLabelKey(type)))).toEqual([]);
  const other = componentTypeLabelKey('OTHER');
  expect([componentTypeLabelKey(), componentTypeLabelKey('position')]).toEqual([other, other]);
});
