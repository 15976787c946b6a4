/*
 * Checks where time ticks stand for ranges of different lengths, and how they are thinned out when
 * labels lack room. Ticks depend on the local time zone, so tests that compare local times set
 * `TZ` before they compute any, and the zone is set again after each test. `showTick` writes a
 * tick as local day and time.
 */
import { afterEach, expect, test } from 'vitest';
import type { MeasurementRange } from '../ranges/ranges.ts';
import { computeTimeTicks, selectTimeTicks, thinTimeTicks } from './time-ticks.ts';

const last = (amount: number, unit: 'minute' | 'hour' | 'day' | 'week' | 'month') =>
  ({ type: 'relative', amount, unit }) as const;

const homeZone = process.env.TZ;
afterEach(() => {
  process.env.TZ = homeZone;
});

function showTick(tick: number): string {
  const time = new Date(tick);
  return `${time.getDate()}. ${time.getHours()}:${String(time.getMinutes()).padStart(2, '0')}`;
}

const showTicks = (range: MeasurementRange, now: string) =>
  computeTimeTicks(range, Date.parse(now)).map(showTick);

// The first tick is the start rounded up to a full hour: four hours before 12:10 is 8:10, so ticks
// begin at 9:00. Exactly six hours is no longer below the limit for half hours and gets full ones.
test.each([
  [last(1, 'hour'), ['4. 12:00']],
  [
    last(4, 'hour'),
    ['4. 9:00', '4. 9:30', '4. 10:00', '4. 10:30', '4. 11:00', '4. 11:30', '4. 12:00'],
  ],
  [last(6, 'hour'), ['4. 7:00', '4. 8:00', '4. 9:00', '4. 10:00', '4. 11:00', '4. 12:00']],
  [last(2, 'day'), ['2. 13:00', '3. 1:00', '3. 13:00', '4. 1:00']],
  [
    last(1, 'week'),
    ['26. 0:00', '27. 0:00', '28. 0:00', '1. 0:00', '2. 0:00', '3. 0:00', '4. 0:00'],
  ],
])('the ticks of %o', (range, expected) => {
  process.env.TZ = 'Europe/Berlin';
  expect(showTicks(range, '2026-03-04T12:10+01:00')).toEqual(expected);
});

// Clocks go forward on 29 March 2026 in this zone. Steps of a fixed 24 hours would then land at
// 1:00, so days are counted by the calendar.
test.each([
  [last(1, 'month'), 2],
  [last(6, 'month'), 7],
])('the ticks of %o stay at midnight when the clocks change', (range, days) => {
  process.env.TZ = 'Europe/Berlin';
  const ticks = computeTimeTicks(range, Date.parse('2026-04-10T12:00+02:00'));
  const dates = ticks.map((tick) => new Date(tick));
  expect(dates.every((date) => date.getHours() === 0)).toBe(true);
  expect(new Set(dates.map((date) => date.toDateString())).size).toBe(ticks.length);
  expect(Math.round(((ticks[1] ?? 0) - (ticks[0] ?? 0)) / 86_400_000)).toBe(days);
});

// The start, 25 February 15:10, is rounded up to midnight UTC, which is 19:00 on the same local
// day. The tick then goes to that day's local midnight, before the start, and has to be filtered
// out.
test('west of Greenwich no tick stands left of the axis', () => {
  process.env.TZ = 'America/New_York';
  const now = Date.parse('2026-03-04T15:10-05:00');
  const from = now - 7 * 86_400_000;
  const ticks = computeTimeTicks(last(1, 'week'), now);
  expect(ticks[0]).toBeLessThan(from);
  expect(selectTimeTicks(ticks, [from, now])).toEqual(ticks.slice(1));
});

test('a range without a full hour is labelled at its ends', () => {
  expect(selectTimeTicks([], [100, 200])).toEqual([100, 200]);
});

// Hourly ticks of a day are tried at every 1, 2, 3, 4 and then 6 hours, which leaves four. Once
// one tick a day is still too many, whole days are skipped. With no room at all the first tick
// remains.
test.each([
  [last(1, 'day'), 5, ['3. 18:00', '4. 0:00', '4. 6:00', '4. 12:00']],
  [last(4, 'hour'), 4, ['4. 9:00', '4. 10:00', '4. 11:00', '4. 12:00']],
  [last(6, 'day'), 3, ['27. 1:00', '1. 1:00', '3. 1:00']],
  [last(1, 'week'), 3, ['26. 0:00', '1. 0:00', '4. 0:00']],
  [last(1, 'day'), 0, ['3. 13:00']],
])('of the ticks of %o, those with room for %i labels', (range, room, expected) => {
  process.env.TZ = 'Europe/Berlin';
  const now = Date.parse('2026-03-04T12:10+01:00');
  const kept = thinTimeTicks(computeTimeTicks(range, now), (ticks) => ticks.length <= room);
  expect(kept.map(showTick)).toEqual(expected);
});
