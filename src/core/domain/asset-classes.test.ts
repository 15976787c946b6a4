/*
 * Pins how asset classes are read and shown: thresholds in m/s are converted and rounded for
 * custom classes, while those of standard classes pass through as they are. It also covers telling
 * the two kinds apart by id, and the defaults that fill gaps in what the service told.
 */
import { expect, test } from 'vitest';
import {
  getIsoAssetClasses,
  getShownThresholds,
  toAssetClass,
  toAssociation,
  toUserUnitThresholds,
} from './asset-classes.ts';
import { findStandardIsoClass, IsoClassLimitsByUnit } from './iso-classes.ts';
import type { LengthUnit } from './units.ts';

const makeClass = (WarningThreshold: number, AlarmThreshold: number) => ({
  AssetClassId: 'c',
  AssetClassName: 'CLASS1',
  AssetClassThresholds: { WarningThreshold, AlarmThreshold },
});

// Millimetres keep two decimals and inches three: 0.0033274 m/s is 3.3274 mm/s and shows as 3.33,
// while 0.0112 m/s is about 0.4409 inch/s and shows as 0.441.
test.each<[LengthUnit, number, number, number, number]>([
  ['mm', 0.0045, 0.0112, 4.5, 11.2],
  ['inch', 0.0045, 0.0112, 0.177, 0.441],
  ['mm', 0.0033274, 0.0066548, 3.33, 6.65],
  ['inch', 0.0033274, 0.0066548, 0.131, 0.262],
])('in %s thresholds of %d and %d m/s show as %d and %d', (lengthUnit, low, high, ...shown) => {
  const assetClass = makeClass(low, high);
  const thresholds = toUserUnitThresholds({ assetClass, userPreferences: { lengthUnit } });
  // Relies on the warning threshold standing before the alarm threshold in the returned object.
  expect(Object.values(thresholds)).toEqual(shown);
});

test('standard classes have rounded thresholds in each unit, which nobody converts', () => {
  const [first] = getIsoAssetClasses(IsoClassLimitsByUnit.inch, (key) => key);
  expect(first && getShownThresholds(first, { lengthUnit: 'inch' })).toEqual({
    WarningThreshold: 0.071,
    AlarmThreshold: 0.177,
  });
});

test('a custom class that is called like a standard one is none', () => {
  // The class is named CLASS1 but its id is "c", and the lookup goes by id.
  expect(findStandardIsoClass(makeClass(1, 2).AssetClassId)).toBeUndefined();
  const classes = getIsoAssetClasses(IsoClassLimitsByUnit.mm, (key) => key);
  expect(classes.map(({ AssetClassId }) => findStandardIsoClass(AssetClassId))).toEqual([
    'CLASS1',
    'CLASS2',
    'CLASS3',
    'CLASS4',
  ]);
});

test('a class without a name goes by its id, and a position by the end of its path', () => {
  expect(toAssetClass({ AssetClassId: 'c', AssetClassThresholds: { AlarmThreshold: 1 } })).toEqual({
    AssetClassId: 'c',
    AssetClassName: 'c',
    AssetClassThresholds: { WarningThreshold: 0, AlarmThreshold: 1 },
  });
  expect(toAssociation({ PositionId: '/a/@asset/pump//de' }).PositionName).toBe('de');
});
