import { toDate } from '../../../core/domain/dates.ts';
import { getRangeLength, type MeasurementRange, toRangeWindow } from '../ranges/ranges.ts';

const HourMs = getRangeLength({ type: 'relative', amount: 1, unit: 'hour' });
const DayMs = getRangeLength({ type: 'relative', amount: 1, unit: 'day' });
const WeekMs = getRangeLength({ type: 'relative', amount: 1, unit: 'week' });
const MonthMs = getRangeLength({ type: 'relative', amount: 1, unit: 'month' });

/** In ms, rising. The first ones may lie before the range. */
export function computeTimeTicks(range: MeasurementRange, now = Date.now()): number[] {
  const { FromTimeMS: start, ToTimeMS: end } = toRangeWindow(range, now);
  const length = end - start;
  if (length < 6 * HourMs) return everyHours(start, end, 0.5);
  if (length < 2 * DayMs) return everyHours(start, end, 1);
  if (length < WeekMs) return everyHours(start, end, 12);
  if (length < MonthMs) return everyDays(start, end, 1);
  return everyDays(start, end, length < 2 * MonthMs ? 2 : 7);
}

function everyHours(start: number, end: number, hours: number): number[] {
  const ticks: number[] = [];
  for (let tick = roundUp(start, HourMs); tick < end; tick += hours * HourMs) ticks.push(tick);
  return ticks;
}

/** At local midnight, also after a change of the clocks. */
function everyDays(start: number, end: number, days: number): number[] {
  const first = toDate(roundUp(start, DayMs));
  const ticks: number[] = [];
  for (let day = first.getDate(); ; day += days) {
    const tick = toDate({ year: first.getFullYear(), monthIndex: first.getMonth(), day }).getTime();
    if (!(tick < end)) return ticks;
    ticks.push(tick);
  }
}

const roundUp = (time: number, step: number) => Math.ceil(time / step) * step;

/** The ticks within a window. One that is too short for any is labelled at its ends. */
export function selectTimeTicks(
  ticks: readonly number[],
  [from, to]: readonly [from: number, to: number],
): readonly number[] {
  const inside = ticks.filter((tick) => from <= tick && tick <= to);
  return inside.length > 0 ? inside : [from, to];
}

/**
 * As many ticks as there is room for. Those of hours stay at round times: people count by three or
 * four hours, not by five.
 */
export function thinTimeTicks(
  ticks: readonly number[],
  hasRoom: (ticks: readonly number[]) => boolean,
): readonly number[] {
  const [first = 0, second = first + DayMs] = ticks;
  const perDay = Math.max(1, Math.round(DayMs / (second - first)));
  const strides = [1, 2, 3, 4, 6, 8, 12, 24, 48].filter((stride) => perDay % stride === 0);
  const choices = strides.map((stride) =>
    ticks.filter((tick) => Math.floor(getDayPart(tick) * perDay) % stride === 0),
  );
  const daily = choices.at(-1) ?? ticks;
  for (let days = 2; days < daily.length; days++) {
    choices.push(daily.filter((_, index) => index % days === 0));
  }
  return choices.find((choice) => choice.length > 0 && hasRoom(choice)) ?? ticks.slice(0, 1);
}

/** How much of its day has passed by then, from 0 to 1. */
export function getDayPart(time: number): number {
  const date = toDate(time);
  return (date.getHours() * 60 + date.getMinutes()) / (24 * 60);
}
