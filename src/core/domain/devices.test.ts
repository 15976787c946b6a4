/*
 * Checks the texts made from gateway names, firmware parts and build weeks, and the comparison of
 * two versions.
 */
import { expect, test } from 'vitest';
import { formatDate } from './dates.ts';
import {
  formatFirmwareVersion,
  isVersionNewer,
  renameGatewayForBrand,
  weekCodeToDate,
} from './devices.ts';

// In a replacement string "$&" would insert the matched text, so the prefix has to arrive
// literally. Just the first match is replaced.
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

// The first part that differs decides: 1.3.9 loses to 1.6.0 at 3 against 6. In the last case no
// part of the shorter version differs, so findIndex gives -1 and both sides count as 0.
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
  // For 119, 4 January 2019 was a Friday, four days after Monday, so the week begins on day 0 of
  // January, 31 December 2018.
  expect(weekCodeToDate(weekCode)).toBe(formatDate(new Date(year, month, day)));
});
