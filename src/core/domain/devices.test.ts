import { expect, test } from 'vitest';
import { formatDate } from './dates.ts';
import {
  formatFirmwareVersion,
  isVersionNewer,
  renameGatewayForBrand,
  weekCodeToDate,
} from './devices.ts';
import { formatByteSize, parseIntOr } from './numbers.ts';
import { displaySensorModel, isSupportedSensorModel } from './sensor-models.ts';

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

test("a gateway bears its brand's name", () => {
  const brand = { gatewayNamePrefixText: 'Gate$&-' };
  expect(renameGatewayForBrand('ZophGateway-ZophGateway-1', brand)).toBe('Gate$&-ZophGateway-1');
  expect(renameGatewayForBrand('Hall', brand)).toBe('Hall');
});

test('a firmware version is shown once all of it is known', () => {
  const Properties = { fwVersionMajor: '1', fwVersionMinor: '0' };
  expect(formatFirmwareVersion({ Properties })).toBeUndefined();
  expect(formatFirmwareVersion({ Properties: { ...Properties, fwVersionBuild: '7' } })).toBe(
    '1.0.7',
  );
});

test.each([
  [[1, 6, 1], [1, 6, 0], true],
  [[1, 6, 0], [1, 6, 0], false],
  [[1, 3, 9], [1, 6, 0], false],
  [[2, 0, 0], [1, 6, 0], true],
  [[1, 2], [1, 2, 5], false],
])('%j is newer than %j: %s', (a, b, expected) => {
  expect(isVersionNewer(a, b)).toBe(expected);
});

// 1 January was, from 2015 on, a Thursday, Friday, Sunday, Monday, Tuesday, Wednesday and Friday.
test.each([
  [115, 2014, 11, 29],
  [116, 2016, 0, 4],
  [117, 2017, 0, 2],
  [118, 2018, 0, 1],
  [119, 2018, 11, 31],
  [120, 2019, 11, 30],
  [5320, 2020, 11, 28],
])('build week %d began on %d-%d-%d', (weekCode, year, month, day) => {
  expect(weekCodeToDate(weekCode)).toBe(formatDate(new Date(year, month, day)));
});

test.each([
  [0, '0 B'],
  ['1023', '1023 B'],
  [1536, '1.5 KB'],
  [1048576, '1.00 MB'],
  [3 * 1024 ** 3, '3.00 GB'],
  [5000 * 1024 ** 4, '5000.00 TB'],
  ['many', '0 B'],
  [undefined, '0 B'],
])('%s bytes show as %s', (size, shown) => {
  expect(formatByteSize(size)).toBe(shown);
});

test.each([
  ['-70 dBm', -70],
  ['', 9],
  [undefined, 9],
])('the number in "%s", or else 9, is %d', (text, expected) => {
  expect(parseIntOr(text, 9)).toBe(expected);
});
