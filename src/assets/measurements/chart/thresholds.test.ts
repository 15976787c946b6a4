/*
 * Checks which warning and alarm limits apply to a position, and which lines a chart then draws
 * for them. The first table goes through the sources of the limits, the second through their
 * distance and their place on the axis.
 */
import { expect, test } from 'vitest';
import { type AssetClass, toAssetClass } from '../../../core/domain/asset-classes.ts';
import type { IsoClass } from '../../../core/domain/assets.ts';
import { IsoClassLimitsByUnit } from '../../../core/domain/iso-classes.ts';
import { getPositionThresholds, getThresholdLines } from './thresholds.ts';

const fans: AssetClass = {
  AssetClassId: '1',
  AssetClassName: 'CLASS1',
  AssetClassThresholds: { WarningThreshold: 0.0045, AlarmThreshold: 0.0112 },
};

// A standard class wins over the asset class. `UNKNOWN` yields nothing even with `fans`, while
// `CUSTOM` and no class at all fall back to it, with 0.0045 turned into 4.5 for mm.
test.each<[IsoClass | undefined, AssetClass | undefined, number[]]>([
  ['CLASS2', undefined, [2.8, 7.1]],
  ['CLASS2', fans, [2.8, 7.1]],
  ['FAN_BV2', undefined, []],
  ['UNKNOWN', fans, []],
  ['CUSTOM', fans, [4.5, 11.2]],
  [undefined, fans, [4.5, 11.2]],
  ['CUSTOM', undefined, []],
  ['CUSTOM', toAssetClass({ AssetClassId: '1' }), []],
])('a position of class %s', (isoClass, assetClass, expected) => {
  const thresholds = getPositionThresholds({
    isoClass,
    assetClass,
    isoClasses: IsoClassLimitsByUnit.mm,
    userPreferences: { lengthUnit: 'mm' },
  });
  // No thresholds at all count as an empty list here.
  expect(Object.values(thresholds ?? {})).toEqual(expected);
});

// Close means nearer than a tenth of the axis: 0.2 is less than 0.71, but 4.3 is not. Equal
// thresholds at an end of the axis leave one line.
test.each<[string, [warning: number, alarm: number], [lower: number, upper: number], string[]]>([
  ['far from each other', [2.8, 7.1], [0, 7.1], ['alarm 7.1', 'warning 2.8']],
  ['close to each other', [2.8, 3], [0, 7.1], ['alarm 3', 'warning 2.8, named below']],
  ['equal, above all values', [5, 5], [0, 5], ['warning 5']],
  ['equal, below all values', [5, 5], [5, 9], ['alarm 5']],
])('thresholds %s', (_, [WarningThreshold, AlarmThreshold], domain, expected) => {
  const lines = getThresholdLines({ WarningThreshold, AlarmThreshold }, domain);
  expect(
    lines.map((line) => `${line.kind} ${line.value}${line.isLabelBelow ? ', named below' : ''}`),
  ).toEqual(expected);
});
