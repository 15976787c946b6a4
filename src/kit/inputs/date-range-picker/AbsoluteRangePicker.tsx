/*
 * Lets the user set a start and an end, by picking days in a calendar of one or two months or by
 * typing into date and time fields below it. The range belongs to the caller and comes in with its
 * setter; kept here are the month in view, the day meant for the focus and the text announced
 * after a pick. Picks, fields and the custom control all end in setValue, but a typed start and
 * the custom control go through a wrapper that also brings the start's month into view.
 */
import clsx from 'clsx';
import { type Dispatch, type ReactNode, type SetStateAction, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import {
  addMonths,
  type DateTest,
  everyDay,
  getFirstEnabledDayOfMonth,
  localToday,
  startOfMonth,
} from '../dates/calendar-days.ts';
import { resolveLocale, resolveStartOfWeek } from '../dates/calendar-locale.ts';
import { parseChosenDay, parseIsoDate } from '../dates/iso-dates.ts';
import type { TimeFormat } from '../time-input/TimeInput.tsx';
import { DateTimeRangeInputs } from './DateTimeRangeInputs.tsx';
import styles from './date-range-picker.module.css';
import { announceRangePick, pickRangeDay } from './pick-range-day.ts';
import { RangeCalendar } from './RangeCalendar.tsx';
import { RangeCalendarHeader } from './RangeCalendarHeader.tsx';
import type { DateRangePickerTexts } from './range-texts.ts';
import type { AbsoluteRangeSelection } from './range-values.ts';
import { baseDateFrom, focusableShownDate } from './shown-months.ts';

/**
 * Takes a new selection or a function of the current one. The fields use the function, so that a
 * change to a date keeps a time that was set just before.
 */
type SetSelection = Dispatch<SetStateAction<AbsoluteRangeSelection>>;

/** Draws further controls below the fields of a range. */
export type AbsoluteRangeControl = (
  selection: AbsoluteRangeSelection,
  setSelection: SetSelection,
) => ReactNode;

interface AbsoluteRangePickerProps {
  value: AbsoluteRangeSelection;
  setValue: SetSelection;
  locale?: string;
  startOfWeek?: number;
  /**
   * Without it every day can be picked.
   */
  isDateEnabled?: DateTest;
  i18nStrings: DateRangePickerTexts;
  dateOnly?: boolean;
  /** One month at a time, for want of room. */
  isSingleGrid: boolean;
  timeInputFormat?: TimeFormat;
  /**
   * Its setter also moves the calendar to the new start, so a range set from outside the calendar
   * comes into view.
   */
  customAbsoluteRangeControl?: AbsoluteRangeControl;
}

/** Takes a range from one day to another, picked in a calendar or typed. */
export function AbsoluteRangePicker({
  value,
  setValue,
  isDateEnabled = everyDay,
  i18nStrings: texts,
  dateOnly = false,
  isSingleGrid,
  timeInputFormat = 'hh:mm:ss',
  customAbsoluteRangeControl,
  ...props
}: AbsoluteRangePickerProps) {
  const locale = resolveLocale('DateRangePicker', props.locale);
  // Rests on the resolved locale, so it has to come after it.
  const startOfWeek = resolveStartOfWeek(props.startOfWeek, locale);
  const headingIdPrefix = useGeneratedId('date-range-picker-heading');
  const [announcement, setAnnouncement] = useState('');

  /** The month on the right, or the only one. */
  const [baseDate, setBaseDate] = useState(() => {
    const start = parseChosenDay(value.start.date);
    if (start) return baseDateFrom(start, isSingleGrid);
    // With only an end, its month becomes the base: an end on 2024-05-17 shows May, with April to
    // its left where there is room for two. With neither date the month of today is taken.
    return startOfMonth(parseChosenDay(value.end.date) ?? localToday());
  });
  // Not used as it stands: at each render focusableShownDate gets it together with the months in
  // view and the test for enabled days.
  const [focusedDate, setFocusedDate] = useState(() => parseChosenDay(value.start.date));

  // A start that was typed is brought into view; a day that was picked already is.
  const [startChanges, setStartChanges] = useState(0);
  // Depends on the counter alone. The effect runs after the render that brought the new value, so
  // it reads the start as the owner has stored it and not the text from the event.
  useEffectOnUpdate(() => {
    const { date } = value.start;
    // Eight characters mean that year and month are complete. 2024-05- moves the calendar, while
    // 2024-0, with six, leaves it where it is.
    if (date.length < 'YYYY-MM-'.length) return;
    setBaseDate(baseDateFrom(parseIsoDate(date), isSingleGrid));
  }, [startChanges]);
  const setValueAndShowStart: SetSelection = (selection) => {
    setValue(selection);
    // A count rather than a flag, since each further change has to set off the effect again.
    setStartChanges((count) => count + 1);
  };

  return (
    <>
      <div className={clsx(styles['calendar-container'], isSingleGrid && styles['one-grid'])}>
        <SpaceBetweenCore size="s">
          <div className={styles.calendar}>
            <RangeCalendarHeader
              {...{ baseDate, locale, isSingleGrid, headingIdPrefix }}
              previousMonthLabel={texts.previousMonthAriaLabel}
              nextMonthLabel={texts.nextMonthAriaLabel}
              onChangeMonth={(date) => {
                setBaseDate(date);
                // The base month is the right one of two, so the month before it comes first: with
                // June as the base, the focus goes to the first enabled day of May. With a single
                // month it is the base itself.
                const firstMonth = isSingleGrid ? date : addMonths(date, -1);
                setFocusedDate(getFirstEnabledDayOfMonth(firstMonth, isDateEnabled));
              }}
            />
            <RangeCalendar
              {...{ baseDate, locale, startOfWeek, isDateEnabled, isSingleGrid, headingIdPrefix }}
              selectedStartDate={parseIsoDate(value.start.date, true)}
              selectedEndDate={parseIsoDate(value.end.date, true)}
              focusedDate={focusableShownDate(focusedDate, {
                baseDate,
                isSingleGrid,
                isDateEnabled,
              })}
              onFocusedDateChange={setFocusedDate}
              onChangeMonth={setBaseDate}
              onSelectDate={(date) => {
                // The pick is worked out from the range of this render and holds the whole new
                // selection. The announcement is made from the same result, so what is heard
                // matches what is set.
                const pick = pickRangeDay(value, date);
                setValue(pick.selection);
                setAnnouncement(
                  announceRangePick(pick, { locale, texts, dateOnly, timeInputFormat }),
                );
              }}
              todayAriaLabel={texts.todayAriaLabel}
            />
          </div>
          <DateTimeRangeInputs
            {...{ dateOnly, timeInputFormat }}
            i18nStrings={texts}
            startDate={value.start.date}
            startTime={value.start.time}
            endDate={value.end.date}
            endTime={value.end.time}
            onChangeStartDate={(date) =>
              setValueAndShowStart((current) => ({ ...current, start: { ...current.start, date } }))
            }
            onChangeStartTime={(time) =>
              setValue((current) => ({ ...current, start: { ...current.start, time } }))
            }
            onChangeEndDate={(date) =>
              setValue((current) => ({ ...current, end: { ...current.end, date } }))
            }
            onChangeEndTime={(time) =>
              setValue((current) => ({ ...current, end: { ...current.end, time } }))
            }
          />
          {customAbsoluteRangeControl?.(value, setValueAndShowStart)}
        </SpaceBetweenCore>
      </div>
      <AriaLiveAnnouncer className={styles['calendar-aria-live']}>{announcement}</AriaLiveAnnouncer>
    </>
  );
}
