/*
 * Checks the arithmetic of ranges against a clock that stands still: queries, steps back and
 * forth, refusals and the days that can be picked. The helpers build ranges relative to that
 * moment, so expected values can be exact to the millisecond. Most cases are rows of a table, each
 * naming the rule it holds.
 */
import { beforeAll, describe, expect, test, vi } from 'vitest';
import {
  canStepBack,
  getNextRange,
  getPreviousRange,
  isRangeEnded,
  type MeasurementRange,
  makeDateEnabledTest,
  makeRangeValidator,
  type RangeUnit,
  toRangeQuery,
  toRangeWindow,
} from './ranges.ts';

/**
 * Noon on 15 June in local time, as months count from 0. The hour matters to the last test, where
 * today has begun but is not over.
 */
const now = new Date(2026, 5, 15, 12);
const hour = 3_600_000;
const day = 24 * hour;

// `ranges.ts` reads `Date.now()` in many places. With a running clock the exact comparisons below
// would fail by a few milliseconds.
beforeAll(() => {
  vi.useFakeTimers({ now });
});

/**
 * Has no `key`, just like the ranges that `getNextRange` returns, so the results can be compared
 * as a whole.
 */
const last = (amount: number, unit: RangeUnit): MeasurementRange => ({
  type: 'relative',
  amount,
  unit,
});
const between = (start: number, end: number): MeasurementRange => ({
  type: 'absolute',
  startDate: new Date(start).toISOString(),
  endDate: new Date(end).toISOString(),
});
/**
 * Counts spans of 24 hours back from noon, not calendar days.
 */
const daysAgo = (count: number) => now.getTime() - count * day;

test('a chart spans what the service is asked for, up to now if need be', () => {
  expect(toRangeQuery(last(30, 'second'))).toEqual({ FromTimeMS: now.getTime() - 30_000 });
  expect(toRangeWindow(last(30, 'second')).ToTimeMS).toBe(now.getTime());
  const range = between(daysAgo(3), daysAgo(2));
  // The range's own end has to win over the default of now.
  expect(toRangeWindow(range)).toEqual({ FromTimeMS: daysAgo(3), ToTimeMS: daysAgo(2) });
  expect(toRangeQuery(undefined)).toEqual({ FromTimeMS: 0 });
});

describe('one step back', () => {
  // In the second row a full step would begin 14 days ago, but data begins 10 days ago. The start
  // moves there and the length stays a week, so the result ends 3 days ago and overlaps the
  // current range.
  test.each([
    ['a week', last(1, 'week'), 30, between(daysAgo(14), daysAgo(7))],
    ['a week, as far as there is data', last(1, 'week'), 10, between(daysAgo(10), daysAgo(3))],
    ['a day', between(daysAgo(5), daysAgo(4)), 30, between(daysAgo(6), daysAgo(5))],
  ])('%s', (_, range, firstDay, previous) => {
    const firstMeasurement = { Timestamp: daysAgo(firstDay) };
    expect(canStepBack(range, firstMeasurement)).toBe(true);
    expect(getPreviousRange(range, firstMeasurement)).toEqual(previous);
  });

  test('goes no further than the first measurement', () => {
    // The week begins 7 days ago, before the first measurement, so it already shows all there is.
    expect(canStepBack(last(1, 'week'), { Timestamp: daysAgo(3) })).toBe(false);
    expect(canStepBack(last(1, 'week'), undefined)).toBe(false);
  });
});

describe('one step forward', () => {
  // Takes the length first, then how long ago the range ended.
  const endedAgo = (length: number, ago: number) =>
    between(now.getTime() - ago - length, now.getTime() - ago);
  // Only the first row still ends in the past, 55 minutes ago. The others would pass the present
  // and become relative: a day is below 2 days and counts as 24 hours, 7 days are below 2 weeks
  // and stay days, 61 days round to 2 months, and 20 seconds round to 0 minutes, which is raised
  // to 1.
  test.each([
    ['ends in the past', endedAgo(300_000, hour), endedAgo(300_000, hour - 300_000)],
    ['reaches the present', endedAgo(day, 2 * hour), last(24, 'hour')],
    ['keeps weeks apart from days', endedAgo(7 * day, hour), last(7, 'day')],
    ['keeps months', endedAgo(61 * day, hour), last(2, 'month')],
    ['is never empty', endedAgo(20_000, 10_000), last(1, 'minute')],
  ])('%s', (_, range, next) => {
    expect(isRangeEnded(range)).toBe(true);
    expect(getNextRange(range)).toEqual(next);
  });

  test('leads nowhere from the present', () => {
    // A relative range ends now by definition, so it has never ended.
    expect(isRangeEnded(last(1, 'day'))).toBe(false);
    expect(getNextRange(last(1, 'day'))).toBeUndefined();
  });
});

describe('a range is refused', () => {
  // The times have no zone and are therefore local. The end is the last second of its day, so 1 to
  // 31 March is a second short of 31 days.
  const from = (start: string, end: string): MeasurementRange => ({
    type: 'absolute',
    startDate: start && `${start}T00:00:00`,
    endDate: end && `${end}T23:59:59`,
  });
  // The last two columns are the refusals for web and phone; an empty one means accepted. The 184
  // days exceed 6 average months and a day, 183.5 days, and pass only by the calendar: July plus 6
  // months and a day allows up to the start of 2 January. The next row ends late on that day and
  // is refused.
  test.each<[string, MeasurementRange | null, web: string, phone: string]>([
    ['none at all', null, 'incomplete', 'incomplete'],
    ['without an end', from('2026-03-01', ''), 'incomplete', 'incomplete'],
    ['without a length', last(Number.NaN, 'day'), 'incomplete', 'incomplete'],
    ['of no length', last(0, 'day'), 'incomplete', 'incomplete'],
    [
      'that ends before it begins',
      from('2026-03-02', '2026-02-28'),
      'end_before_start',
      'end_before_start',
    ],
    ['of no time', between(now.getTime(), now.getTime()), 'end_before_start', 'end_before_start'],
    ['of a month', from('2026-03-01', '2026-03-31'), '', ''],
    ['of a month and 2 days', from('2026-03-01', '2026-04-03'), '', 'too_large_one_month'],
    ['of half a year with 184 days', from('2025-07-01', '2025-12-31'), '', 'too_large_one_month'],
    [
      'of half a year and 2 days',
      from('2025-07-01', '2026-01-02'),
      'too_large',
      'too_large_one_month',
    ],
    ['of the last 6 months', last(6, 'month'), '', 'too_large_one_month'],
    ['of the last year', last(1, 'year'), 'too_large', 'too_large_one_month'],
  ])('%s', (_, range, web, phone) => {
    // The translation returns its key, so the test sees which reason was given, whatever its
    // wording.
    const refusals = [true, false].map((isWebApp) => {
      const result = makeRangeValidator((key) => key, isWebApp)(range);
      return result.valid ? '' : result.errorMessage.replace('measurement.invalid_range_', '');
    });
    expect(refusals).toEqual([web, phone]);
  });
});

test('days can be picked from the first full one with data until today', () => {
  // Data begins at 8 in the morning. The 10th started before that and is disabled, so the 11th is
  // the first day on offer.
  const isEnabled = makeDateEnabledTest({ Timestamp: new Date(2026, 5, 10, 8).getTime() });
  const days = [9, 10, 11, 15, 16].map((date) => new Date(2026, 5, date));
  // Today counts because its start has passed; tomorrow's has not.
  expect(days.map(isEnabled)).toEqual([false, false, true, true, false]);
  expect(makeDateEnabledTest(undefined)(new Date(2030, 1))).toBe(true);
});
