/*
 * Checks how range values travel through the picker in both directions, from a given value to the
 * displayed text and from typed dates and times to the reported value. Two helpers chain the real
 * functions the way each direction needs them: offsets are worked out first, then the range is
 * normalised with them. Cases that depend on the local clock run under several time zones, while
 * the others pass a fixed offset or values on which the zone has no bearing.
 */
import { expect, test, vi } from 'vitest';
import { describeInTimeZones } from '../dates/testing.ts';
import {
  type AbsoluteRange,
  buildAbsoluteRange,
  type DateRangePickerValue,
  formatRangeText,
  getRangeTimeOffsets,
  normalizeRangeForApply,
  normalizeRangeValue,
} from './range-values.ts';

const absolute = (startDate: string, endDate = startDate): AbsoluteRange => ({
  type: 'absolute',
  startDate,
  endDate,
});

/** What the picker shows for a value. */
function show(value: AbsoluteRange, getTimeOffset?: () => number): string | null {
  const offsets = getRangeTimeOffsets(value, getTimeOffset);
  const range = normalizeRangeValue(value, offsets, 'default') as AbsoluteRange | null;
  return range && formatRangeText(range.startDate, range.endDate, offsets);
}

/** What the picker reports for a range that was chosen in it. */
function apply(start: [date: string, time?: string], end: [date: string, time?: string]) {
  const range = buildAbsoluteRange({
    start: { date: start[0], time: start[1] ?? '' },
    end: { date: end[0], time: end[1] ?? '' },
  });
  // The offsets come from the joined texts, so a start without a time is looked up at 00:00:00 and
  // an end at 23:59:59 of its own day.
  const { startDate, endDate } = normalizeRangeForApply(range, {
    timeOffset: getRangeTimeOffsets(range),
    dateOnly: false,
  }) as AbsoluteRange;
  return [startDate, endDate];
}

const hour = 3_600_000;

describeInTimeZones((timeZone) => {
  test('every hour of a year reads as itself, but for the one that comes twice', () => {
    const misread: number[] = [];
    for (let time = Date.UTC(2018, 0); time < Date.UTC(2019, 0); time += hour) {
      const [shown = ''] = show(absolute(new Date(time).toISOString()))?.split(' ') ?? [];
      // The shown text carries an offset, so parsing it again gives a definite moment to compare
      // with the original.
      const difference = time - new Date(shown).getTime();
      if (difference) misread.push(difference);
    }
    // When clocks go back, one local hour occurs twice and its text is resolved to the first pass.
    // The second pass is therefore read an hour early, which leaves a single difference of one
    // hour. Tokyo changes no clocks, so nothing differs there.
    expect(misread).toEqual(timeZone === 'Asia/Tokyo' ? [] : [hour]);
  });

  test('each end is reported with the offset of its own day', () => {
    // New York and Berlin both move to summer time between these two days, so one offset shared by
    // both ends would be wrong for one of them.
    const offsets = {
      'America/New_York': ['-05:00', '-04:00'],
      'Europe/Berlin': ['+01:00', '+02:00'],
      'America/Sao_Paulo': ['-03:00', '-03:00'],
      'Asia/Tokyo': ['+09:00', '+09:00'],
    }[timeZone];
    expect(apply(['2024-03-01'], ['2024-04-07'])).toEqual([
      `2024-03-01T00:00:00${offsets?.[0]}`,
      `2024-04-07T23:59:59${offsets?.[1]}`,
    ]);
  });

  test('a midnight that the clocks jump over still begins its day', () => {
    const [start = ''] = apply(['2018-11-04'], ['2018-11-04']);
    // In São Paulo this day started at 01:00-02:00. The reported 00:00:00 gets the old offset,
    // -03:00, and so names the same moment, 03:00 UTC; with -02:00 it would fall on 3 November.
    expect(new Date(start)).toEqual(new Date(2018, 10, 4));
  });
});

// The text's own offset is taken off before the clock's is added: 10:00-0330 is 13:30 UTC, and 330
// minutes ahead of that is 19:00. Fractions of a second are dropped.
test.each([
  ['2024-05-01T10:00:00Z', 0, '2024-05-01T10:00:00+00:00'],
  ['2024-05-01T10:00:00.123+02:00', 0, '2024-05-01T08:00:00+00:00'],
  ['2024-05-01T10:00+02', -90, '2024-05-01T06:30:00-01:30'],
  ['2024-05-01T10:00-0330', 330, '2024-05-01T19:00:00+05:30'],
])('%s on a clock %i minutes ahead is %s', (text, offset, expected) => {
  expect(show(absolute(text), () => offset)).toBe(`${expected} — ${expected}`);
});

test('days are shown as days', () => {
  // The offset of 60 must leave no trace here, because two plain days are returned unshifted and
  // written without an offset.
  expect(show(absolute('2024-05-01', '2024-05-07'), () => 60)).toBe('2024-05-01 — 2024-05-07');
});

// The first case mixes a day with a moment, and both ends must share one form. 30 February has the
// right form but is not on the calendar; month 13 and hour 25 match the pattern too, yet give no
// valid date.
test.each([
  absolute('2024-05-01', '2024-05-07T10:00:00Z'),
  absolute('2024-02-30'),
  absolute('2024-13-45T00:00:00'),
  absolute('2024-05-01T25:00:00Z'),
  absolute('yesterday'),
  absolute(''),
])('%j is no range', (value) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(show(value)).toBeNull();
});

test.each([
  ['relative-only', absolute('2024-05-01')],
  ['absolute-only', { type: 'relative', amount: 1, unit: 'day' }],
  ['default', { type: 'last' } as unknown as DateRangePickerValue],
] as const)('mode "%s" has no use for %j', (mode, value) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(normalizeRangeValue(value, {}, mode)).toBeNull();
});

// Empty parts are dropped before padding, so "08:30:" becomes 08 and 30, then gains 00 for the
// seconds.
test.each([
  ['12:30', '12:30:00'],
  ['08:30:', '08:30:00'],
  ['12', '12:00:00'],
])('the time %s is completed to %s', (typed, whole) => {
  const [start] = apply(['2024-05-01', typed], ['2024-05-02']);
  expect(start).toContain(`2024-05-01T${whole}`);
});

test('a range without its dates is reported without made-up offsets', () => {
  // No moment can be read from these texts, so their offset is NaN and is written as nothing.
  expect(apply([''], ['2024-05-'])).toEqual(['T00:00:00', '2024-05-T23:59:59']);
});
