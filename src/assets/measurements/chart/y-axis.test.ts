/*
 * Checks the limits and labels that a chart's axis gets, against results worked out by hand.
 * Points carry their values as text, the way the helper builds them, and one feature table in
 * millimetres and degrees Celsius supplies the default limits.
 */
import { expect, test } from 'vitest';
import {
  createFeatureTable,
  type MeasurementFeature,
  type MeasurementPoint,
} from '../../../core/domain/measurements.ts';
import { computeYDomain, computeYTicks, coverValues } from './y-axis.ts';

const features = createFeatureTable((key) => key, { lengthUnit: 'mm', temperatureUnit: 'celsius' });
const class2 = [2.8, 7.1];

const measure = (feature: MeasurementFeature, values: string[]): MeasurementPoint[] =>
  values.map((value, index) => ({ Timestamp: index, [feature]: value }));

// Padding is a tenth of the span from the lowest to the highest of values and thresholds, or 1
// when both are equal. With 5 and 9 over 2.8 and 7.1 the span is 6.2, so the top becomes 9.62,
// while the bottom stays right on its threshold.
test.each<[string, MeasurementFeature, string[], (number | undefined)[], [number, number]]>([
  ['nothing measured', 'rmsVelocity', [], [], [0, 10]],
  ['nothing measured, a higher threshold', 'isoRmsVelocity', [], [4.5, 11.2], [0, 11.2]],
  ['one value again and again', 'rmsVelocity', ['2', '2'], [], [1, 3]],
  ['vibration near zero', 'rmsVelocity', ['0.5'], [], [0, 1.5]],
  ['frost', 'temperature', ['-5', '5'], [], [-6, 6]],
  ['all below the thresholds', 'isoRmsVelocity', ['1', '2'], class2, [0.39, 7.1]],
  ['some above them', 'isoRmsVelocity', ['1', '9'], class2, [0.2, 9.8]],
  ['an axis above its maximum', 'isoRmsVelocity', ['1', '9'], [], [0.2, 9.8]],
  ['thresholds alone below', 'isoRmsVelocity', ['5', '9'], class2, [2.8, 9.62]],
  ['values right on both thresholds', 'isoRmsVelocity', ['5'], [5, 5], [4, 6]],
  ['gaps and words', 'temperature', ['', 'n/a', '10', '20'], [undefined], [9, 21]],
])('the axis has room for %s', (_, feature, values, extraValues, expected) => {
  const [lower, upper] = computeYDomain(measure(feature, values), feature, features, extraValues);
  expect(lower).toBeCloseTo(expected[0]);
  expect(upper).toBeCloseTo(expected[1]);
});

test('the chart of the maximum has room for each axis', () => {
  const points = measure('zAxisVelocityRms', ['1', '3']);
  expect(computeYDomain(points, 'isoRmsVelocity', features)).toEqual([0.8, 3.2]);
});

test('a value below the lowest label is in view', () => {
  // Padding alone would put the bottom at -1.4, but only temperature may begin below its default
  // minimum.
  const points = measure('rmsVelocity', ['-1', '3']);
  const domain = computeYDomain(points, 'rmsVelocity', features);
  expect(domain[0]).toBe(0);
  expect(coverValues(domain, points, 'rmsVelocity')).toEqual([-1, 3.4]);
});

test('an axis has six labels, from end to end', () => {
  expect(computeYTicks([-2.5, 10])).toEqual([-2.5, 0, 2.5, 5, 7.5, 10]);
});
