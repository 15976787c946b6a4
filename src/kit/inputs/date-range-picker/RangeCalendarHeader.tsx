/*
 * Shows the names of the visible months between two buttons that change them. `baseDate` is the
 * right-hand or only month, and a button reports another one through `onChangeMonth`. When the
 * owner passes that back, the heading and the announced text change together.
 */
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { CalendarNextMonthButton, CalendarPreviousMonthButton } from '../calendar/MonthButtons.tsx';
import { addMonths } from '../dates/calendar-days.ts';
import { formatMonthYear } from '../dates/date-labels.ts';
import styles from './date-range-picker.module.css';

interface RangeCalendarHeaderProps {
  baseDate: Date;
  locale: string;
  onChangeMonth: (date: Date) => void;
  previousMonthLabel?: string;
  nextMonthLabel?: string;
  isSingleGrid: boolean;
  /**
   * The ids built from it are what the grids of `RangeCalendar` refer to in `aria-labelledby`, so
   * they exist only if both get the same prefix.
   */
  headingIdPrefix: string;
}

export function RangeCalendarHeader({
  baseDate,
  locale,
  onChangeMonth,
  previousMonthLabel,
  nextMonthLabel,
  isSingleGrid,
  headingIdPrefix,
}: RangeCalendarHeaderProps) {
  // A base in January 2025 gives December 2024, so the year is written with each month.
  const previousMonth = formatMonthYear(locale, addMonths(baseDate, -1));
  const currentMonth = formatMonthYear(locale, baseDate);
  // The announcer gets one text for both months, such as "December 2024, January 2025", or the
  // base month alone.
  return (
    <>
      <div className={styles['calendar-header']}>
        <CalendarPreviousMonthButton
          {...{ baseDate, onChangeMonth }}
          className={styles['calendar-prev-month-btn']}
          ariaLabel={previousMonthLabel}
        />
        <h2 className={styles['calendar-header-months-wrapper']}>
          {!isSingleGrid && (
            <span id={`${headingIdPrefix}-prevmonth`} className={styles['calendar-header-month']}>
              {previousMonth}
            </span>
          )}{' '}
          <span id={`${headingIdPrefix}-currentmonth`} className={styles['calendar-header-month']}>
            {currentMonth}
          </span>
        </h2>
        <CalendarNextMonthButton
          {...{ baseDate, onChangeMonth }}
          className={styles['calendar-next-month-btn']}
          ariaLabel={nextMonthLabel}
        />
      </div>
      <AriaLiveAnnouncer>
        {isSingleGrid ? currentMonth : `${previousMonth}, ${currentMonth}`}
      </AriaLiveAnnouncer>
    </>
  );
}
