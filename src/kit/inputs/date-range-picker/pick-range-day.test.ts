/*
 * Checks how a picked day changes a range that is empty, half filled or complete, and how that
 * pick is read out. The selections are built with splitDateTime on both sides of each comparison.
 */
import { expect, test } from 'vitest';
import { parseIsoDate } from '../dates/iso-dates.ts';
import { announceRangePick, pickRangeDay } from './pick-range-day.ts';
import { splitDateTime } from './range-values.ts';

/**
 * The odd time tells an end that was kept from one made anew at 00:00:00 or 23:59:59.
 */
const typed = '2024-05-10T08:30:00';

// In the last row the start is only half typed, so it counts as missing and the picked day takes
// its place.
test.each([
  // From, to, the picked day, and what it makes of the two.
  ['', '', '2024-05-10', '2024-05-10T00:00:00', ''],
  [typed, '2024-05-12T09:00:00', '2024-05-11', '2024-05-11T00:00:00', ''],
  [typed, '', '2024-05-03', '2024-05-03T00:00:00', '2024-05-10T23:59:59'],
  [typed, '', '2024-05-10', typed, '2024-05-10T23:59:59'],
  ['', typed, '2024-05-12', '2024-05-10T00:00:00', '2024-05-12T23:59:59'],
  ['', typed, '2024-05-10', '2024-05-10T00:00:00', typed],
  ['2024-05-', typed, '2024-05-03', '2024-05-03T00:00:00', typed],
])('of "%s" to "%s", the day %s makes "%s" to "%s"', (start, end, day, newStart, newEnd) => {
  const selection = { start: splitDateTime(start), end: splitDateTime(end) };
  expect(pickRangeDay(selection, parseIsoDate(day)).selection).toEqual({
    start: splitDateTime(newStart),
    end: splitDateTime(newEnd),
  });
});

const texts = {
  startDateLabel: 'Start date',
  startTimeLabel: 'Start time',
  endDateLabel: 'End date',
  endTimeLabel: 'End time',
};

test.each([
  [false, 'End date, Sonntag, 12. Mai 2024, End time, 23:59. '],
  [true, 'End date, Sonntag, 12. Mai 2024. '],
])('a pick is read out, with the range; of days only: %s', (dateOnly, picked) => {
  // There is no end yet, so May 12 becomes it and both ends can be read out.
  const selection = { start: splitDateTime(typed), end: splitDateTime('') };
  const pick = pickRangeDay(selection, parseIsoDate('2024-05-12'));
  const options = { locale: 'de', texts, dateOnly, timeInputFormat: 'hh:mm' };
  expect(announceRangePick(pick, options)).toBe(
    `${picked}Freitag, 10. Mai 2024 – Sonntag, 12. Mai 2024`,
  );
});
