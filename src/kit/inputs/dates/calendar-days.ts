// Steps from day to day by the calendar: a day has 23 or 25 hours where the clocks change.
import { localDay } from './iso-dates.ts';

/** Whether a day can be chosen. */
export type DateTest = (date: Date) => boolean;

export const everyDay: DateTest = () => true;

export function addDays(date: Date, count: number): Date {
  return localDay(date.getFullYear(), date.getMonth(), date.getDate() + count);
}

/** The same day of another month, or its last one when it is shorter. */
export function addMonths(date: Date, count: number): Date {
  const year = date.getFullYear();
  const month = date.getMonth() + count;
  return localDay(year, month, Math.min(date.getDate(), daysInMonth(localDay(year, month, 1))));
}

export function startOfMonth(date: Date): Date {
  return localDay(date.getFullYear(), date.getMonth(), 1);
}

export function daysInMonth(date: Date): number {
  return localDay(date.getFullYear(), date.getMonth() + 1, 0).getDate();
}

export function isSameMonth(one: Date, other: Date): boolean {
  return one.getMonth() === other.getMonth() && one.getFullYear() === other.getFullYear();
}

export function isSameDay(one: Date | null | undefined, other: Date | null | undefined): boolean {
  return !!one && !!other && one.getDate() === other.getDate() && isSameMonth(one, other);
}

export function isToday(date: Date): boolean {
  return isSameDay(date, new Date());
}

/** The next day at this distance that can be chosen. Without one in two years it stays where it is. */
function stepToEnabledDate(date: Date, test: DateTest, step: number): Date {
  const years = step > 0 ? 2 : -2;
  const limit = localDay(date.getFullYear() + years, date.getMonth(), date.getDate());
  let candidate = addDays(date, step);
  while (!test(candidate)) {
    if (step > 0 ? candidate >= limit : candidate <= limit) return date;
    candidate = addDays(candidate, step);
  }
  return candidate;
}

export const nextEnabledDate = (date: Date, test: DateTest) => stepToEnabledDate(date, test, 1);
export const previousEnabledDate = (date: Date, test: DateTest) =>
  stepToEnabledDate(date, test, -1);
export const nextEnabledDateByWeek = (date: Date, test: DateTest) =>
  stepToEnabledDate(date, test, 7);
export const previousEnabledDateByWeek = (date: Date, test: DateTest) =>
  stepToEnabledDate(date, test, -7);

/** The first day itself when none of the month can be chosen. */
export function getFirstEnabledDayOfMonth(date: Date, test: DateTest): Date {
  const first = startOfMonth(date);
  const days = Array.from({ length: daysInMonth(first) }, (_, index) => addDays(first, index));
  return days.find(test) ?? first;
}

/** Where the keyboard enters a month: at the chosen day, at today, or at the base date. */
export function pickFocusableDate(
  chosen: Date | null,
  baseDate: Date,
  test: DateTest,
): Date | null {
  const today = localToday();
  const candidates = [chosen, today].filter((it) => it && isSameMonth(it, baseDate));
  return [...candidates, baseDate].find((it) => it && test(it)) ?? null;
}

export function localToday(): Date {
  return addDays(new Date(), 0);
}

/**
 * The weeks that a month is drawn in, with the days of its neighbours at both ends. Always six: so
 * nothing moves while the user goes from month to month.
 */
export function buildMonthWeeks(
  date: Date,
  { firstDayOfWeek }: { firstDayOfWeek: number },
): Date[][] {
  const first = startOfMonth(date);
  const start = addDays(first, -((first.getDay() - firstDayOfWeek + 7) % 7));
  return Array.from({ length: 6 }, (_, week) =>
    Array.from({ length: 7 }, (_, day) => addDays(start, 7 * week + day)),
  );
}
