/*
 * Checks how single cells and file names of the CSV file are written. Two feature tables, one
 * metric and one imperial, show that the same stored value is converted to the user's units and
 * rounded.
 */
import { expect, test } from 'vitest';
import { createFeatureTable, type MeasurementFeature } from '../../../core/domain/measurements.ts';
import { makeCsvCellFormatter, quoteCsvCell, sanitizeCsvFileName } from './measurement-csv.ts';

const metric = createFeatureTable((key) => key, { lengthUnit: 'mm', temperatureUnit: 'celsius' });
const imperial = createFeatureTable((key) => key, {
  lengthUnit: 'inch',
  temperatureUnit: 'fahrenheit',
});

/** Numbers follow the machine's own locale. */
const withPoint = (text: string) => text.replace(',', '.');

// Velocities are stored per metre: 0.0021 becomes 2.10 in millimetres, and divided by 0.0254 it is
// 0.083 in inches. 21.25 degrees Celsius are 70.25 Fahrenheit, shown as 70.3.
test.each<[MeasurementFeature, string, string, string]>([
  ['rmsVelocity', '0.0021', '2.10', '0.083'],
  ['zAxisVelocityRms', '1e-3', '1.00', '0.039'],
  ['temperature', '21.25', '21.3', '70.3'],
])('%s of %s reads %s or %s', (feature, value, inMetric, inImperial) => {
  const values = { [feature]: value };
  expect(withPoint(makeCsvCellFormatter(metric, values)(feature))).toBe(inMetric);
  expect(withPoint(makeCsvCellFormatter(imperial, values)(feature))).toBe(inImperial);
});

test('a value that is missing, or no number, leaves its cell empty', () => {
  expect(makeCsvCellFormatter(metric, {})('temperature')).toBe('');
  expect(makeCsvCellFormatter(metric, { temperature: 'n/a' })('temperature')).toBe('');
});

test('a negative number has the minus that spreadsheets read, whatever the device writes', () => {
  // Swedish writes U+2212 for minus and a decimal comma. Only the minus is replaced, the comma
  // stays.
  const format = new Intl.NumberFormat('sv', { minimumFractionDigits: 1 });
  const features = { ...metric, temperature: { ...metric.temperature, format } };
  expect(makeCsvCellFormatter(features, { temperature: '-5' })('temperature')).toBe('-5,0');
});

test('a CSV cell may hold quotes', () => {
  expect(quoteCsvCell('3" pipe, "A"')).toBe('"3"" pipe, ""A"""');
});

// In the last case just an underscore and a space survive, so the id is used, with a hyphen for
// each character that is no ASCII letter or digit.
test.each([
  ['Pump 1_Drive end', 'Pump 1_Drive end'],
  ['../a:b*c?"d"\u0000\u00a0#[e]{f}~^\\', 'abcdef'],
  ['./?_ *', '-a--asset--x'],
])('measurements of "%s" are saved as "%s"', (name, file) => {
  expect(sanitizeCsvFileName(name, { Id: '/a/@asset//x' })).toBe(file);
});
