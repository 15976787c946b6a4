/*
 * Draws one cell of a month and works out from the dates it is given how the cell looks and
 * whether it can be used. An enabled day reports a click as a selection and a focus as the new
 * focused day; a disabled one has neither handler. The selected ends and the range to draw come in
 * separately, because the drawn range can follow the focus before both ends are chosen.
 */
import clsx from 'clsx';
import { addDays, daysInMonth, isSameDay, isSameMonth, isToday } from '../dates/calendar-days.ts';
import { DayText } from '../dates/DayText.tsx';
import { formatIsoDate } from '../dates/iso-dates.ts';
import type { RangeCalendarGridProps } from './RangeCalendarGrid.tsx';
import styles from './range-calendar-grid.module.css';

interface RangeDayProps
  extends Omit<
    RangeCalendarGridProps,
    'className' | 'ariaLabelledby' | 'onGridKeyDownHandler' | 'startOfWeek'
  > {
  date: Date;
  /** Its place in the grid, from 0 on. */
  row: number;
  /**
   * Runs from 0 to 6, counted from the day on which the shown week begins.
   */
  column: number;
}

/** A cell of the range calendar; empty for the days of other months. */
export function RangeDay({
  date,
  row,
  column,
  baseDate,
  selectedStartDate,
  selectedEndDate,
  rangeStartDate,
  rangeEndDate,
  focusedDate,
  focusedDateRef,
  onSelectDate,
  onFocusedDateChange,
  isDateEnabled,
  locale,
  todayAriaLabel,
}: RangeDayProps) {
  const place = clsx(
    styles['grid-cell'],
    row === 0 && styles['in-first-row'],
    column === 0 && styles['in-first-column'],
    date.getDate() === daysInMonth(date) && styles['last-day-of-month'],
  );
  if (!isSameMonth(date, baseDate)) {
    // The day is known to be of another month, so it lies before or after whichever day `baseDate`
    // is.
    const month = date < baseDate ? 'in-previous-month' : 'in-next-month';
    return <td className={clsx(place, styles[month])} />;
  }

  const isEnabled = isDateEnabled(date);
  // One cell takes the tab stop and the ref; other enabled days get -1, which Tab skips but a
  // click or a script can focus. A day belongs to one month and is an empty cell elsewhere, so two
  // grids side by side don't compete for the ref.
  const isFocusable = isEnabled && isSameDay(date, focusedDate);
  const isStart = isSameDay(date, selectedStartDate);
  const isEnd = isSameDay(date, selectedEndDate);
  const isSelected = isStart || isEnd;
  const isDrawn = isInRange(date, rangeStartDate, rangeEndDate);
  // Two ends on the same day count as no range, and the day is then styled as a single one.
  const hasRange = selectedStartDate && selectedEndDate && !isSameDay(rangeStartDate, rangeEndDate);
  // A disabled day within the range is drawn as part of it but carries no `aria-selected`. An
  // undefined attribute is left out of the element.
  return (
    // biome-ignore lint/a11y: a cell of a grid, whose body hears the keys
    <td
      ref={isFocusable ? focusedDateRef : undefined}
      className={clsx(
        place,
        styles.day,
        styles['in-current-month'],
        isEnabled && styles.enabled,
        isToday(date) && styles.today,
        isSelected && [styles.selected, !hasRange && styles['no-range']],
        isStart && styles['start-date'],
        isEnd && styles['end-date'],
        isSameDay(date, rangeStartDate) && styles['range-start-date'],
        isSameDay(date, rangeEndDate) && styles['range-end-date'],
        isDrawn && styles['in-range'],
        isDrawn && rangeBorders(date, column, rangeStartDate, rangeEndDate),
      )}
      data-date={formatIsoDate(date)}
      tabIndex={isEnabled ? (isFocusable ? 0 : -1) : undefined}
      aria-current={isToday(date) ? 'date' : undefined}
      aria-selected={isEnabled ? isSelected || isDrawn : undefined}
      aria-disabled={isEnabled ? undefined : true}
      onClick={isEnabled ? () => onSelectDate(date) : undefined}
      onFocus={isEnabled ? () => onFocusedDateChange(date) : undefined}
    >
      <DayText className={styles['day-inner']} {...{ locale, date, todayAriaLabel }} />
    </td>
  );
}

/** Whether the day lies between the two, or is one of them. A single day is no range. */
function isInRange(date: Date, one: Date | null, other: Date | null): boolean {
  if (!one || !other || isSameDay(one, other)) return false;
  // The ends may come in either order. These comparisons include the time of day, so the
  // `isSameDay` tests below are needed to take in both end days. For 10 and 14 May, the 10th, 12th
  // and 14th are in and the 15th is out.
  const isBetween = one < other ? one < date && date < other : other < date && date < one;
  return isBetween || isSameDay(date, one) || isSameDay(date, other);
}

/** The sides on which no other day of the range, or of the month, lies next to this one. */
function rangeBorders(date: Date, column: number, start: Date | null, end: Date | null) {
  const lastDay = daysInMonth(date);
  // There is a border above if the day a week earlier is outside the month or the range. With a
  // start on 10 May, the 16th has one and the 17th doesn't, as the 10th lies above it.
  const isFirstWeek = date.getDate() <= 7 || (start && date < addDays(start, 7));
  // The same downwards: with an end on 20 May, the 14th has a border below and the 13th doesn't.
  // In a month of 31 days, the 25th and later have one in any case.
  const isLastWeek = date.getDate() > lastDay - 7 || (end && date > addDays(end, -7));
  const isLeftmost = column === 0 || date.getDate() === 1 || isSameDay(date, start);
  const isRightmost = column === 6 || date.getDate() === lastDay || isSameDay(date, end);
  return [
    isFirstWeek && styles['in-range-border-top'],
    isLastWeek && styles['in-range-border-bottom'],
    isLeftmost && styles['in-range-border-left'],
    isRightmost && styles['in-range-border-right'],
  ];
}
