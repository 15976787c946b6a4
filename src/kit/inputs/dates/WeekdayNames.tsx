import { memo } from 'react';
import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import { getWeekdayName } from './date-labels.ts';

interface WeekdayNamesProps {
  className?: string;
  locale: string;
  startOfWeek: number;
}

/** The head of a month's grid. Its names are looked up once, not at every step of the focus. */
export const WeekdayNames = memo(function WeekdayNames(props: WeekdayNamesProps) {
  const { className, locale, startOfWeek } = props;
  const weekdays = Array.from({ length: 7 }, (_, index) => (startOfWeek + index) % 7);
  return (
    <thead>
      <tr>
        {weekdays.map((weekday) => (
          <th key={weekday} scope="col" className={className}>
            <span aria-hidden="true">{getWeekdayName(locale, weekday, 'short')}</span>
            <ScreenReaderText>{getWeekdayName(locale, weekday, 'long')}</ScreenReaderText>
          </th>
        ))}
      </tr>
    </thead>
  );
});
