/*
 * Checks how sensor models are shown and which ones are known.
 */
import { expect, test } from 'vitest';
import { displaySensorModel, isSupportedSensorModel } from './sensor-models.ts';

// Only exactly three digits after VQ7B lead to a label name, so VQ7B0111 stays as it is.
test.each([
  ['VQ7B011', 'KLDV3100'],
  ['VQ7B196', 'KLDV3100-196'],
  ['VQ7B0111', 'VQ7B0111'],
  ['VQ7A001', 'VQ7A001'],
])('the sensor model %s shows as %s', (model, shown) => {
  expect(displaySensorModel(model)).toBe(shown);
});

test.each([
  ['VQ7A0001', true],
  ['VQ7A000', false],
  ['', false],
])('the sensor model "%s" is known: %s', (model, expected) => {
  expect(isSupportedSensorModel(model)).toBe(expected);
});
