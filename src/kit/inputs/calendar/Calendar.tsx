import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { type DateTest, everyDay } from '../dates/calendar-days.ts';
import { CalendarCore } from './CalendarCore.tsx';

export interface CalendarProps extends BaseComponentProps {
  /** The chosen day, YYYY-MM-DD. It changes only when the owner answers `onChange`. */
  value?: string;
  /** A language tag such as "de" or "en-GB"; the page's language when left out. */
  locale?: string;
  /** 0 is Sunday; as the language has it when left out. */
  startOfWeek?: number;
  /** Days that can be chosen. */
  isDateEnabled?: DateTest;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  nextMonthAriaLabel?: string;
  previousMonthAriaLabel?: string;
  /** Read out after today's date. */
  todayAriaLabel?: string;
  onChange?: ComponentEventHandler<{ value: string }>;
}

/** A month in which the user chooses one day. */
export function Calendar({ locale = '', isDateEnabled = everyDay, ...props }: CalendarProps) {
  const base = usePublicComponent('Calendar');
  return <CalendarCore {...{ locale, isDateEnabled }} {...props} {...base} />;
}
