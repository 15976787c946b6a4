/*
 * Checks the reading and writing of days and times against tables of texts, with null standing for
 * a text that is refused.
 */
import { expect, test } from 'vitest';
import { formatIsoDate, formatIsoDateTime, parseChosenDay, parseIsoDate } from './iso-dates.ts';

// February 2024 has 29 days, so day 30 rolls over to 1 March.
test.each([
  ['2024-05-31', '2024-05-31'],
  ['2024-02', '2024-02-01'],
  ['2024-02-30', '2024-03-01'],
  ['0020-05-01', '0020-05-01'],
  ['202', null],
  ['', null],
  ['null', null],
  ['31.05.2024', null],
])('the text "%s" chooses the day %s', (text, day) => {
  const date = parseChosenDay(text);
  expect(date && formatIsoDate(date)).toBe(day);
});

test.each([
  ['2024-05-31', '2024-05-31'],
  ['2024-05-', null],
  ['2024-05', null],
  ['2024-00-10', null],
  ['2024-xx-10', null],
])('read strictly, "%s" is %s', (text, day) => {
  const date = parseIsoDate(text, true);
  expect(date && formatIsoDate(date)).toBe(day);
});

test('a time is written without its offset', () => {
  // The constructor counts months from 0, so 4 is May.
  expect(formatIsoDateTime(new Date(2024, 4, 1, 9, 5, 7))).toBe('2024-05-01T09:05:07');
});
