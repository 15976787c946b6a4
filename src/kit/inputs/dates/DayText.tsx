import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import { isToday } from './calendar-days.ts';
import { getDateLabel } from './date-labels.ts';

interface DayTextProps {
  className?: string;
  locale: string;
  date: Date;
  todayAriaLabel?: string;
}

/** A day in a month's grid: seen as a number, read out as a date. */
export function DayText({ className, locale, date, todayAriaLabel }: DayTextProps) {
  const label = getDateLabel(locale, date, 'short');
  return (
    <>
      <span className={className} aria-hidden="true">
        {date.getDate()}
      </span>
      <ScreenReaderText>
        {todayAriaLabel && isToday(date) ? `${label}. ${todayAriaLabel}` : label}
      </ScreenReaderText>
    </>
  );
}
