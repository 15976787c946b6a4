/*
 * Holds the state of a calendar and joins its header to its grid. The chosen day belongs to the
 * owner and comes in as text; the month on show and the day the keyboard has reached are kept
 * here. The header and the grid both turn the page through showMonth, while a choice goes out as
 * an event and returns as a new value. The heading's id is made here because the header carries it
 * and the grid is labelled by it.
 */
import clsx from 'clsx';
import { type FocusEvent, useState } from 'react';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import { containsNode } from '../../foundation/base/elements.ts';
import { emitEvent } from '../../foundation/base/events.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { warnControlledWithoutHandler } from '../../foundation/base/warnings.ts';
import {
  everyDay,
  getFirstEnabledDayOfMonth,
  localToday,
  pickFocusableDate,
} from '../dates/calendar-days.ts';
import { resolveLocale, resolveStartOfWeek } from '../dates/calendar-locale.ts';
import { useDateCache } from '../dates/date-cache.ts';
import { formatIsoDate, parseChosenDay } from '../dates/iso-dates.ts';
import type { CalendarProps } from './Calendar.tsx';
import { CalendarGrid } from './CalendarGrid.tsx';
import { CalendarHeader } from './CalendarHeader.tsx';
import styles from './calendar.module.css';

export function CalendarCore({
  __internalRootRef,
  value,
  isDateEnabled = everyDay,
  onChange,
  ...props
}: CalendarProps & InternalProps) {
  warnControlledWithoutHandler('Calendar', 'value', value, 'onChange', onChange);
  const strings = useComponentStrings('calendar');
  const headingId = useGeneratedId('calendar-heading');
  const locale = resolveLocale('Calendar', props.locale);
  const cacheDate = useDateCache();

  const chosenDay = parseChosenDay(value);
  // The effect below compares this date by identity, so it has to stay the same object while the
  // day is the same. A new Date on each render would pull the calendar back from a month the user
  // has turned to.
  const selectedDate = chosenDay && cacheDate(chosenDay);
  const [shownMonth, setShownMonth] = useState(() => selectedDate ?? localToday());
  // The page follows a newly chosen day, as after a press on June 1 in the grid of May. When the
  // value is cleared, the month stays where it is.
  useEffectOnUpdate(() => {
    if (selectedDate) setShownMonth(selectedDate);
  }, [selectedDate]);

  const [focusedDate, setFocusedDate] = useState<Date | null>(null);
  const baseDate = getFirstEnabledDayOfMonth(shownMonth, isDateEnabled);
  // Forgetting the keyboard's day lets the focusable date fall back to one picked for the new
  // month. When a key crosses into another month, the grid calls this first and reports the
  // focused day second, so that the day outlives the reset.
  const showMonth = (date: Date) => {
    setShownMonth(date);
    setFocusedDate(null);
  };
  const forgetFocus = ({ currentTarget, relatedTarget }: FocusEvent) => {
    // A move from one cell to another blurs too, but its target is still inside, so the keyboard's
    // day is kept.
    if (!containsNode(currentTarget, relatedTarget)) setFocusedDate(null);
  };

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would need a legend of its own
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root, styles.calendar)}
      role="group"
      aria-label={props.ariaLabel}
      aria-labelledby={props.ariaLabelledby}
      aria-describedby={props.ariaDescribedby}
    >
      <div className={styles['calendar-inner']}>
        <CalendarHeader
          {...{ baseDate, locale, headingId }}
          onChangeMonth={showMonth}
          previousMonthLabel={strings('previousMonthAriaLabel', props.previousMonthAriaLabel)}
          nextMonthLabel={strings('nextMonthAriaLabel', props.nextMonthAriaLabel)}
        />
        {/* biome-ignore lint/a11y/noStaticElementInteractions: it only hears of the focus leaving */}
        <div onBlur={forgetFocus}>
          <CalendarGrid
            {...{ locale, baseDate, isDateEnabled, selectedDate, focusedDate }}
            focusableDate={focusedDate ?? pickFocusableDate(selectedDate, baseDate, isDateEnabled)}
            startOfWeek={resolveStartOfWeek(props.startOfWeek, locale)}
            todayAriaLabel={strings('todayAriaLabel', props.todayAriaLabel)}
            ariaLabelledby={headingId}
            onChangeMonth={showMonth}
            onFocusDate={(date) => setFocusedDate(cacheDate(date))}
            onSelectDate={(date) => {
              // Nothing is marked as selected here: the mark moves once the owner passes the new
              // value back.
              emitEvent(onChange, { value: formatIsoDate(date) });
              setFocusedDate(null);
            }}
          />
        </div>
      </div>
    </div>
  );
}
