/*
 * Two icon buttons that step one month back or forward from baseDate. They only report the date
 * they arrive at; the month changes when the parent passes a new baseDate.
 */
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { addMonths } from '../dates/calendar-days.ts';

interface MonthButtonProps {
  className?: string;
  ariaLabel?: string;
  baseDate: Date;
  /**
   * Receives a date in the neighbouring month, not a number of months to move.
   */
  onChangeMonth: (date: Date) => void;
}

export function CalendarPreviousMonthButton({
  baseDate,
  onChangeMonth,
  ...props
}: MonthButtonProps) {
  return (
    <ButtonCore
      {...props}
      variant="icon"
      iconName="angle-left"
      formAction="none"
      onClick={() => onChangeMonth(addMonths(baseDate, -1))}
    />
  );
}

export function CalendarNextMonthButton({ baseDate, onChangeMonth, ...props }: MonthButtonProps) {
  return (
    <ButtonCore
      {...props}
      variant="icon"
      iconName="angle-right"
      formAction="none"
      onClick={() => onChangeMonth(addMonths(baseDate, 1))}
    />
  );
}
