/*
 * Shows the name of the month between the buttons that turn to the month before and the month
 * after. It keeps no state: both buttons count from baseDate and report through the same callback,
 * and the new month arrives as a new baseDate.
 */
import { formatMonthYear } from '../dates/date-labels.ts';
import styles from './calendar.module.css';
import { CalendarNextMonthButton, CalendarPreviousMonthButton } from './MonthButtons.tsx';

interface CalendarHeaderProps {
  baseDate: Date;
  locale: string;
  onChangeMonth: (date: Date) => void;
  previousMonthLabel?: string;
  nextMonthLabel?: string;
  /**
   * Comes from the parent because the grid uses this heading as its label.
   */
  headingId: string;
}

export function CalendarHeader({
  baseDate,
  locale,
  onChangeMonth,
  previousMonthLabel,
  nextMonthLabel,
  headingId,
}: CalendarHeaderProps) {
  return (
    <div className={styles['calendar-header']}>
      <CalendarPreviousMonthButton
        {...{ baseDate, onChangeMonth }}
        className={styles['calendar-prev-month-btn']}
        ariaLabel={previousMonthLabel}
      />
      <h2 id={headingId} className={styles['calendar-header-month']}>
        {formatMonthYear(locale, baseDate)}
      </h2>
      <CalendarNextMonthButton
        {...{ baseDate, onChangeMonth }}
        className={styles['calendar-next-month-btn']}
        ariaLabel={nextMonthLabel}
      />
    </div>
  );
}
