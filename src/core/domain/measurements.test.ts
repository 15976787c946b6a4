/*
 * Follows sensor values from decimal texts in the service's units to the converted texts that
 * charts show, using one shared table in mm/s and degrees Celsius. The last tests cover the
 * decimals of a typed number and the conversion of thresholds.
 */
import { describe, expect, test } from 'vitest';
import type { Measurement } from './measurements.ts';
import {
  createFeatureTable,
  flattenMeasurement,
  formatFeatureValue,
  makeFeatureValueConverter,
} from './measurements.ts';
import {
  hasAtMostDecimals,
  inchesToMetres,
  metresToInches,
  metresToMillimetres,
  millimetresToMetres,
} from './thresholds.ts';

/**
 * The translate function hands back its key, so expected texts contain keys such as
 * measurement.units.mm_in_second.
 */
const metric = createFeatureTable((key) => key, { lengthUnit: 'mm', temperatureUnit: 'celsius' });

/** Numbers follow the machine's own locale. */
const withPoint = (text: string) => text.replace(',', '.');

test('a value that is missing stays so, and one that is no number is missing', () => {
  const convert = makeFeatureValueConverter(metric);
  const measurement = (FeatureValues?: Measurement['FeatureValues']) => ({
    Timestamp: 1,
    FeatureValues,
  });
  expect(convert(measurement())).toEqual(measurement());
  // 0.002 m/s becomes 2 mm/s. The temperature key is present though its value is undefined, so it
  // is converted too and ends as an empty text.
  expect(convert(measurement({ rmsVelocity: '0.002', temperature: undefined }))).toEqual(
    measurement({ rmsVelocity: '2', temperature: '' }),
  );
  // The flattened point also has the other fields, set to undefined; toEqual overlooks them,
  // toStrictEqual would not.
  expect(flattenMeasurement(measurement({ temperature: '20' }))).toEqual({
    Timestamp: 1,
    temperature: '20',
  });
});

// A value of the partner series takes the partner's unit and decimals: one for temperature, two
// for velocity. isoRmsVelocity has no partner, so it keeps its own format even when the series
// names match.
describe('the text of a chart value', () => {
  const [velocity, temperature] = ['2.00\u00a0measurement.units.mm_in_second', '2.0\u00a0°C'];
  test.each([
    ['rmsVelocity', { seriesName: 'v', partnerSeriesName: 't' }, velocity],
    ['rmsVelocity', { seriesName: 't', partnerSeriesName: 't' }, temperature],
    ['temperature', { seriesName: 'v', partnerSeriesName: 'v' }, velocity],
    ['isoRmsVelocity', { seriesName: 'v', partnerSeriesName: 'v' }, velocity],
    ['rmsVelocity', { withoutUnit: true }, '2.00'],
    [undefined, {}, ''],
  ] as const)('of %s with %j is "%s"', (feature, options, text) => {
    expect(withPoint(formatFeatureValue(2, metric, feature, options))).toBe(text);
  });
});

// Comma and point both serve as the decimal mark, but a text with both is refused.
test.each([
  ['1,25', 2, true],
  ['1.255', 2, false],
  ['1.', 0, true],
  ['125000', 2, true],
  ['1,2.3', 2, false],
])('"%s" has at most %d decimals: %s', (text, count, expected) => {
  expect(hasAtMostDecimals(text, count)).toBe(expected);
});

test('the service keeps thresholds in metres a second, whatever unit they are shown in', () => {
  expect(millimetresToMetres(4.5)).toBeCloseTo(0.0045, 6);
  expect(metresToMillimetres(0.0045)).toBeCloseTo(4.5, 3);
  // 0.177 inch is 0.0044958 m, about 0.000004 short of 0.0045: close enough at five digits, which
  // allow 0.000005, but not at six.
  expect(inchesToMetres(0.177)).toBeCloseTo(0.0045, 5);
  expect(metresToInches(0.0045)).toBeCloseTo(0.177, 3);
});
