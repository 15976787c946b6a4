import clsx from 'clsx';
import { type KeyboardEvent, type RefObject, useMemo } from 'react';
import { buildMonthWeeks, type DateTest } from '../dates/calendar-days.ts';
import { WeekdayNames } from '../dates/WeekdayNames.tsx';
import { RangeDay } from './RangeDay.tsx';
import styles from './range-calendar-grid.module.css';

export interface RangeCalendarGridProps {
  /** A day of the month to show. */
  baseDate: Date;
  selectedStartDate: Date | null;
  selectedEndDate: Date | null;
  /** The range to draw. */
  rangeStartDate: Date | null;
  rangeEndDate: Date | null;
  focusedDate: Date | null;
  /** Receives the cell of the focused day. */
  focusedDateRef: RefObject<HTMLTableCellElement | null>;
  onSelectDate: (date: Date) => void;
  onGridKeyDownHandler: (press: KeyboardEvent) => void;
  onFocusedDateChange: (date: Date) => void;
  isDateEnabled: DateTest;
  locale: string;
  startOfWeek: number;
  todayAriaLabel?: string;
  ariaLabelledby: string;
  className?: string;
}

/** One month of the range calendar. */
export function RangeCalendarGrid({
  className,
  ariaLabelledby,
  onGridKeyDownHandler,
  ...props
}: RangeCalendarGridProps) {
  const { baseDate, startOfWeek, locale } = props;
  const baseTime = baseDate.getTime();
  const weeks = useMemo(
    () => buildMonthWeeks(new Date(baseTime), { firstDayOfWeek: startOfWeek }),
    [baseTime, startOfWeek],
  );

  // Keyed by their place: so the cell that has the focus stays when the month changes.
  const renderWeek = (days: Date[], row: number) => (
    <tr key={row} className={styles.week}>
      {days.map((date, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: see above
        <RangeDay key={column} {...props} {...{ date, row, column }} />
      ))}
    </tr>
  );

  return (
    // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: a table that keys move in
    <table role="grid" className={clsx(className, styles.grid)} aria-labelledby={ariaLabelledby}>
      <WeekdayNames className={styles['day-header']} {...{ locale, startOfWeek }} />
      <tbody onKeyDown={onGridKeyDownHandler}>{weeks.map(renderWeek)}</tbody>
    </table>
  );
}
