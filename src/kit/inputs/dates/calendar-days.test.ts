/*
 * Checks calendar arithmetic by comparing days as ISO texts. Stepping and month grids run under
 * several time zones, because a day that isn't 24 hours long could make a step repeat or skip a
 * date. The remaining cases cover month lengths, the search for a day that can be chosen, and
 * where the keyboard enters a month.
 */
import { expect, test } from 'vitest';
import {
  addDays,
  addMonths,
  buildMonthWeeks,
  getFirstEnabledDayOfMonth,
  nextEnabledDate,
  pickFocusableDate,
  previousEnabledDateByWeek,
} from './calendar-days.ts';
import { formatIsoDate, parseIsoDate } from './iso-dates.ts';
import { describeInTimeZones } from './testing.ts';

/**
 * Sunday is 0 and Saturday is 6, the two weekday numbers that 6 divides.
 */
const isWeekend = (date: Date) => date.getDay() % 6 === 0;
const oneOf =
  (...days: string[]) =>
  (date: Date) =>
    days.includes(formatIsoDate(date));

describeInTimeZones(() => {
  test('each step leads to the next day of the calendar', () => {
    let day = parseIsoDate('2018-01-01');
    for (let count = 0; count < 800; count++) {
      // Counted in UTC, where no clock changes, so the expectation is independent of the local
      // steps. The 800 days run into March 2020 and so include a 29 February.
      const expected = new Date(Date.UTC(2018, 0, 1 + count)).toISOString().slice(0, 10);
      expect(formatIsoDate(day)).toBe(expected);
      expect(parseIsoDate(expected)).toEqual(day);
      day = addDays(day, 1);
    }
  });

  test.each([
    ['2018-11', 0, '2018-10-28', '2018-12-08'],
    ['2024-03', 1, '2024-02-26', '2024-04-07'],
    ['2024-10', 1, '2024-09-30', '2024-11-10'],
    ['2024-09', 0, '2024-09-01', '2024-10-12'],
  ])('the weeks of %s, from day %i on, go from %s to %s', (month, firstDayOfWeek, first, last) => {
    const days = buildMonthWeeks(parseIsoDate(month), { firstDayOfWeek }).flat().map(formatIsoDate);
    // The count of distinct days catches one that is drawn twice, which the first and last alone
    // would miss.
    expect([days[0], days.at(-1), new Set(days).size]).toEqual([first, last, 42]);
  });
});

test.each([
  ['2024-01-31', 1, '2024-02-29'],
  ['2024-03-31', -1, '2024-02-29'],
  ['2024-12-15', 1, '2025-01-15'],
])('%s and %i month is %s', (date, count, expected) => {
  expect(formatIsoDate(addMonths(parseIsoDate(date), count))).toBe(expected);
});

test.each([
  ['2024-05-03', nextEnabledDate, isWeekend, '2024-05-04'],
  ['2024-05-05', nextEnabledDate, isWeekend, '2024-05-11'],
  ['2024-05-11', previousEnabledDateByWeek, isWeekend, '2024-05-04'],
  ['2020-01-01', nextEnabledDate, oneOf('2020-01-01', '2025-01-01'), '2020-01-01'],
])('from %s the next day to choose is found by %o', (date, step, test, expected) => {
  expect(formatIsoDate(step(parseIsoDate(date), test))).toBe(expected);
});

test.each([
  [isWeekend, '2024-05-04'],
  [oneOf('2024-04-30', '2024-06-01'), '2024-05-01'],
])('the first day to choose in May 2024', (test, expected) => {
  expect(formatIsoDate(getFirstEnabledDayOfMonth(parseIsoDate('2024-05-17'), test))).toBe(expected);
});

test.each([
  ['2024-05-17', '2024-05-01', oneOf('2024-05-17', '2024-05-01'), '2024-05-17'],
  ['2024-04-17', '2024-05-01', oneOf('2024-04-17', '2024-05-01'), '2024-05-01'],
  ['2024-05-17', '2024-05-01', () => false, undefined],
])(
  'with %s chosen, the keyboard enters the month of %s where it can',
  (chosen, base, test, day) => {
    const date = pickFocusableDate(parseIsoDate(chosen), parseIsoDate(base), test);
    expect(date ? formatIsoDate(date) : undefined).toBe(day);
  },
);
