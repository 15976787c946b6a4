/*
 * Checks the rules behind the form without rendering it: which thresholds are refused and for what
 * reason, which fields must be filled before saving, and which values are sent for thresholds that
 * were or were not typed anew.
 */
import { expect, test } from 'vitest';
import { canSaveClass, findThresholdErrors, fromClassTexts, toClassTexts } from './class-form.ts';

// Each row holds the unit, the warning, the alarm and the error expected for either. Two decimals
// are allowed in mm and three in inch. "1e999" becomes Infinity and is refused. An empty warning
// counts as 0 against the alarm, and an alarm equal to the warning is too low.
test.each([
  ['mm', '3.33', '5.55', undefined, undefined],
  ['mm', '4.567', '9', 'max_decimals', undefined],
  ['inch', '0.1234', '0.5', 'max_decimals', undefined],
  ['inch', '0.123', '0.5', undefined, undefined],
  ['mm', '0', '5', 'positive', undefined],
  ['mm', '3,33', '5', 'positive', undefined],
  ['mm', '3', '1,5', undefined, 'positive'],
  ['mm', '1e999', '', 'positive', undefined],
  ['mm', '5', '5', undefined, 'alarm_greater'],
  ['mm', '', '5', undefined, undefined],
  ['mm', '', '', undefined, undefined],
] as const)('in %s a warning at "%s" and an alarm at "%s"', (unit, warning, alarm, ...errors) => {
  const found = findThresholdErrors({ warning, alarm }, unit);
  expect([found.warning, found.alarm]).toEqual(errors);
});

test.each(['name', 'description', 'warning', 'alarm'] as const)('a class needs a %s', (field) => {
  const texts = { name: 'Fans', description: 'Small', warning: '3.33', alarm: '5.55' };
  expect(canSaveClass(texts, 'mm')).toBe(true);
  // An empty threshold has no error of its own, so here it is the check for filled fields that
  // forbids saving.
  expect(canSaveClass({ ...texts, [field]: '' }, 'mm')).toBe(false);
});

test('only a threshold that was typed anew is converted', () => {
  const stored = {
    AssetClassId: 'c',
    AssetClassName: 'Imported',
    AssetClassThresholds: { WarningThreshold: 0.0033274, AlarmThreshold: 0.0066548 },
  };
  const texts = toClassTexts(stored, 'mm');
  expect(texts).toMatchObject({ warning: '3.33', alarm: '6.65' });
  // "3.33" is what the stored warning looks like, so 0.0033274 is kept, while "7" differs from
  // "6.65" and is converted.
  const changed = fromClassTexts({ ...texts, description: 'New', alarm: '7' }, 'mm', stored);
  expect(changed.AssetClassThresholds).toEqual({
    WarningThreshold: 0.0033274,
    AlarmThreshold: 0.007,
  });
  const typed = { name: 'n', description: 'd', warning: '0.131', alarm: '0.2' };
  // Without a stored record there is nothing to keep, so 0.131 is multiplied by 0.0254. The result
  // is compared to 12 digits because the product may be off in the last ones.
  expect(fromClassTexts(typed, 'inch').AssetClassThresholds.WarningThreshold).toBeCloseTo(
    0.0033274,
    12,
  );
});
