/*
 * Checks how a moment is made from a number, a text or local parts, and how it is written for a
 * language and time zone. Moments expected from parts use the local constructor as well, so these
 * cases hold in whatever zone the tests run.
 */
import { expect, test } from 'vitest';
import { formatDate, formatDateTime, toDate } from './dates.ts';

// Without a day, monthIndex 2 means day 0 of March: 29 February in the leap year 2024. Day 32 of
// January rolls over to 1 February.
test.each([
  [{ year: 2024, monthIndex: 1, day: 7 }, new Date(2024, 1, 7)],
  [{ year: 2024, monthIndex: 2 }, new Date(2024, 1, 29)],
  [{ year: 2024, monthIndex: 0, day: 32, hours: 5 }, new Date(2024, 1, 1, 5)],
  [0, new Date(0)],
  ['2024-02-07T10:00:00Z', new Date(Date.UTC(2024, 1, 7, 10))],
])('%j is the moment %s', (value, date) => {
  expect(toDate(value)).toEqual(date);
});

const date = new Date(Date.UTC(2024, 1, 7, 15, 4, 5));
const berlin = { language: 'de', timezone: 'Europe/Berlin' };

// Berlin is an hour ahead of UTC in February, so 15:04 reads 16:04. Given only a language and
// zone, formatDateTime fills in hour, minute and second.
test.each([
  [formatDate(date, berlin), '7.2.2024'],
  [formatDate(date, { ...berlin, month: 'long', day: 'numeric' }), '7. Februar'],
  [formatDateTime(date, { ...berlin, hour: 'numeric', minute: '2-digit' }), '16:04'],
  [formatDateTime(date, { ...berlin, day: 'numeric', hour: '2-digit' }), '7, 16 Uhr'],
  [formatDateTime(date, berlin), '16:04:05'],
  [formatDateTime(date, { language: 'en-US', timezone: 'UTC' }), '3:04:05\u00a0PM'],
])('a date is written with the parts asked for: %s', (text, expected) => {
  expect(text).toBe(expected);
});

test('without a format the day is shown, and the time where it matters', () => {
  const parts = { year: 'numeric', month: 'short', day: 'numeric' } as const;
  // formatDateTime joins AM or PM to its time with a no-break space, which toLocaleString may
  // write as a plain one.
  const withPlainBlanks = (text: string) => text.replace('\u00a0', ' ');
  expect(formatDate(date)).toBe(date.toLocaleString(undefined, parts));
  expect(withPlainBlanks(formatDateTime(date))).toBe(
    date.toLocaleString(undefined, { ...parts, hour: 'numeric', minute: '2-digit' }),
  );
});
