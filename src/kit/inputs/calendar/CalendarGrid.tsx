import clsx from 'clsx';
import { useMemo, useRef } from 'react';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import { containsNode } from '../../foundation/base/elements.ts';
import {
  buildMonthWeeks,
  type DateTest,
  isSameDay,
  isSameMonth,
  isToday,
} from '../dates/calendar-days.ts';
import { DayText } from '../dates/DayText.tsx';
import { handleDayKey } from '../dates/day-keys.ts';
import { WeekdayNames } from '../dates/WeekdayNames.tsx';
import styles from './calendar.module.css';

interface CalendarGridProps {
  locale: string;
  /** A day of the month to show. */
  baseDate: Date;
  isDateEnabled: DateTest;
  /** Where the keyboard has moved to. */
  focusedDate: Date | null;
  /** Where the keyboard enters the grid. */
  focusableDate: Date | null;
  onSelectDate: (date: Date) => void;
  onFocusDate: (date: Date) => void;
  onChangeMonth: (date: Date) => void;
  startOfWeek: number;
  todayAriaLabel?: string;
  selectedDate: Date | null;
  ariaLabelledby: string;
}

export function CalendarGrid({
  locale,
  baseDate,
  isDateEnabled,
  focusedDate,
  focusableDate,
  onSelectDate,
  onFocusDate,
  onChangeMonth,
  startOfWeek,
  todayAriaLabel,
  selectedDate,
  ariaLabelledby,
}: CalendarGridProps) {
  const baseTime = baseDate.getTime();
  const weeks = useMemo(
    () => buildMonthWeeks(new Date(baseTime), { firstDayOfWeek: startOfWeek }),
    [baseTime, startOfWeek],
  );
  const focusableCell = useRef<HTMLTableCellElement>(null);
  useEffectOnUpdate(() => {
    if (focusedDate) focusableCell.current?.focus();
  }, [focusedDate]);
  useEffectOnUpdate(() => {
    // After a press on a day of the next month, the cell under the focus shows another day.
    const cell = focusableCell.current;
    if (containsNode(cell?.closest('tbody'), document.activeElement)) cell?.focus();
  }, [baseTime]);

  const moveTo = (date: Date) => {
    if (!isSameMonth(date, baseDate)) onChangeMonth(date);
    onFocusDate(date);
  };

  // Keyed by their place: so the cell that has the focus stays when the month changes.
  const renderWeek = (days: Date[], place: number) => (
    <tr key={place} className={styles['calendar-week']}>
      {days.map(renderDay)}
    </tr>
  );
  const renderDay = (date: Date, place: number) => {
    const isEnabled = isDateEnabled(date);
    const isFocusable = isEnabled && isSameDay(date, focusableDate);
    const isSelected = isSameDay(date, selectedDate);
    return (
      // biome-ignore lint/a11y: a cell of a grid, whose body hears the keys
      <td
        key={place}
        ref={isFocusable ? focusableCell : undefined}
        className={clsx(
          styles['calendar-grid-cell'],
          styles['calendar-day'],
          isEnabled && styles['calendar-day-enabled'],
          isSameMonth(date, baseDate) && styles['calendar-day-current-month'],
          isToday(date) && styles['calendar-day-today'],
          isSelected && styles['calendar-day-selected'],
        )}
        tabIndex={isEnabled ? (isFocusable ? 0 : -1) : undefined}
        aria-current={isToday(date) ? 'date' : undefined}
        aria-selected={isEnabled ? isSelected : undefined}
        aria-disabled={isEnabled ? undefined : true}
        onClick={isEnabled ? () => onSelectDate(date) : undefined}
      >
        <DayText className={styles['day-inner']} {...{ locale, date, todayAriaLabel }} />
      </td>
    );
  };

  return (
    // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: a table that keys move in
    <table role="grid" className={styles['calendar-grid']} aria-labelledby={ariaLabelledby}>
      <WeekdayNames className={styles['calendar-day-header']} {...{ locale, startOfWeek }} />
      <tbody
        onKeyDown={(press) =>
          handleDayKey(press, {
            date: focusableDate,
            isDateEnabled,
            onSelect: onSelectDate,
            onMove: moveTo,
          })
        }
      >
        {weeks.map(renderWeek)}
      </tbody>
    </table>
  );
}
