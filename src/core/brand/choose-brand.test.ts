/*
 * Pins down which brand an id leads to, also when it is missing or unknown.
 */
import { expect, test } from 'vitest';
import { PartnerBrandId } from '../../settings.ts';
import { chooseBrandConfig } from './choose-brand.ts';

test('without an id, the brand looks like the default and says that it is none', () => {
  // The flag is set aside because it is the one field in which the fallback differs from the
  // default.
  const { isFallbackConfig, ...fallback } = chooseBrandConfig();
  expect(isFallbackConfig).toBe(true);
  expect(chooseBrandConfig('KELVARON')).toEqual({ ...fallback, isFallbackConfig: false });
});

test.each([
  ['KELVARON', 'product.name'],
  [PartnerBrandId, 'brand.dwo.name_long'],
  ['a-brand-of-tomorrow', 'product.name'],
])('the brand "%s" is called %s', (id, name) => {
  expect(chooseBrandConfig(id)).toMatchObject({ brandNameTrl: name, isFallbackConfig: false });
});
