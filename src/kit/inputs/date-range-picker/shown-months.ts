// The range calendar shows the month of its base date and, where there is room, the one before it.
import {
  addMonths,
  type DateTest,
  getFirstEnabledDayOfMonth,
  isSameMonth,
  pickFocusableDate,
  startOfMonth,
} from '../dates/calendar-days.ts';

/** The base date with which the month of this day is the first one shown. */
export function baseDateFrom(date: Date, isSingleGrid: boolean): Date {
  return addMonths(startOfMonth(date), isSingleGrid ? 0 : 1);
}

export function isInShownMonths(date: Date, baseDate: Date, isSingleGrid: boolean): boolean {
  return (
    isSameMonth(date, baseDate) || (!isSingleGrid && isSameMonth(date, addMonths(baseDate, -1)))
  );
}

interface FocusableDateOptions {
  baseDate: Date;
  isSingleGrid: boolean;
  isDateEnabled: DateTest;
}

/** Where the keyboard enters the shown months: at this day, or else where a day can be chosen. */
export function focusableShownDate(
  date: Date | null,
  { baseDate, isSingleGrid, isDateEnabled }: FocusableDateOptions,
): Date | null {
  if (date && isInShownMonths(date, baseDate, isSingleGrid) && isDateEnabled(date)) return date;
  const previousMonth = addMonths(startOfMonth(baseDate), -1);
  const months = isSingleGrid ? [baseDate] : [baseDate, previousMonth];
  if (date && date >= previousMonth) months.reverse();
  for (const month of months) {
    const firstDay = getFirstEnabledDayOfMonth(month, isDateEnabled);
    const focusable = pickFocusableDate(date, firstDay, isDateEnabled);
    if (focusable) return focusable;
  }
  return null;
}
