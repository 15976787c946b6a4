/*
 * Joins a date field, a button and a calendar into one control that reports typing and picking
 * through the same onChange. The date belongs to the owner and is not stored here, so an event
 * left unanswered changes nothing in the field. The state kept here is whether the calendar is
 * open. Focus on the field, Escape, a pick, a request from the dropdown or the loss of editability
 * closes it. A pick first puts the focus on the button and is then reported, while typed text is
 * passed straight on.
 */
import clsx from 'clsx';
import { type KeyboardEvent, type Ref, useContext, useRef, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { type FieldAttributes, useFieldContextProps } from '../../foundation/base/field-context.ts';
import { FocusTrap } from '../../foundation/base/focus.tsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { combineRefs, type FocusHandle, useFocusForwarding } from '../../foundation/base/refs.ts';
import { KitI18nContext } from '../../foundation/base/strings.ts';
import { warnControlledWithoutHandler } from '../../foundation/base/warnings.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { AnchoredDropdown } from '../../layout/dropdown/AnchoredDropdown.tsx';
import type { CalendarProps } from '../calendar/Calendar.tsx';
import { CalendarCore } from '../calendar/CalendarCore.tsx';
import { DateInputCore } from '../date-input/DateInputCore.tsx';
import { localToday } from '../dates/calendar-days.ts';
import { resolveLocale } from '../dates/calendar-locale.ts';
import { formatMonthYear, getDateLabel } from '../dates/date-labels.ts';
import { useFocusTracker } from '../dates/focus-tracker.ts';
import { parseChosenDay } from '../dates/iso-dates.ts';
import styles from './date-picker.module.css';

export interface DatePickerProps
  extends BaseComponentProps,
    FieldAttributes,
    Pick<
      CalendarProps,
      | 'locale'
      | 'startOfWeek'
      | 'isDateEnabled'
      | 'nextMonthAriaLabel'
      | 'previousMonthAriaLabel'
      | 'todayAriaLabel'
      | 'ariaLabel'
    > {
  /** YYYY-MM-DD, or as much of it as has been typed. It changes only when the owner answers. */
  value?: string;
  name?: string;
  placeholder?: string;
  /** Names the button beside the field; receives the chosen day, if there is one. */
  openCalendarAriaLabel?: (selectedDate: string | null) => string;
  ariaRequired?: boolean;
  autoFocus?: boolean;
  /**
   * This and readOnly both disable the button and close a calendar that is open.
   */
  disabled?: boolean;
  readOnly?: boolean;
  /** The calendar may reach out of whatever would cut it off. */
  expandToViewport?: boolean;
  /**
   * Hears unfinished text such as 2024-05- as well as whole dates, with dashes in either case.
   */
  onChange?: ComponentEventHandler<{ value: string }>;
  /** The focus enters or leaves the field with its button and calendar. */
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
  /** Its `focus` goes to the field. */
  ref?: Ref<FocusHandle>;
}

/** Takes a date that is typed, or chosen in a calendar. */
export function DatePicker({
  ref,
  value = '',
  onChange,
  openCalendarAriaLabel,
  disabled = false,
  readOnly = false,
  expandToViewport = false,
  onFocus,
  onBlur,
  ...props
}: DatePickerProps) {
  const { __internalRootRef } = usePublicComponent('DatePicker');
  // The default empty text is handed over as undefined, so that it does not pass for a value the
  // caller gave.
  warnControlledWithoutHandler('DatePicker', 'value', value || undefined, 'onChange', onChange);
  const i18n = useContext(KitI18nContext);
  // The picker's own locale goes before the one from the context. CalendarCore gets this
  // unresolved one, while the labels made here use the resolved one.
  const givenLocale = props.locale || i18n.locale || '';
  const locale = resolveLocale('DatePicker', givenLocale);
  const { ariaLabelledby, ariaDescribedby } = useFieldContextProps(props);
  const dropdownId = useGeneratedId('calendar');
  // Ties the calendar to the live text with the month, which serves as its description.
  const monthId = useGeneratedId('calendar-description');

  // The root bounds what counts as focus inside the picker, the field takes the focus for the
  // owner, and the button gets it back when the calendar closes.
  const root = useRef<HTMLDivElement>(null);
  const field = useRef<FocusHandle>(null);
  const button = useRef<FocusHandle>(null);
  useFocusForwarding(ref, field);
  useFocusTracker({ rootRef: root, onFocus, onBlur });

  const isEditable = !disabled && !readOnly;
  const [isOpen, setIsOpen] = useState(false);
  // Setting state during render makes React start over before it commits anything, so no calendar
  // is drawn for a picker that cannot be edited. Since the state itself is reset, the calendar
  // stays closed when the picker becomes editable again.
  if (isOpen && !isEditable) setIsOpen(false);
  const closeToButton = () => {
    // The focus moves while the calendar is still mounted. If the calendar were removed with the
    // focus inside, the focus would fall back to the page's body.
    button.current?.focus();
    setIsOpen(false);
  };
  const closeOnEscape = (press: KeyboardEvent) => {
    // With the calendar closed the key travels on, so that a dialog around the picker can use it.
    // With it open one press closes the calendar alone.
    if (!isOpen || press.keyCode !== KeyboardKeyCodes.escape) return;
    press.stopPropagation();
    closeToButton();
  };

  const selectedDay = parseChosenDay(value);
  // An unfinished value can already yield a day: 2024-05- gives May 1, which the calendar marks.
  // The length keeps such a day out of the button's name, so openCalendarAriaLabel gets null until
  // all ten characters are there.
  const isWholeDate = selectedDay && value.length === 'YYYY-MM-DD'.length;
  // Placed inside the dropdown while the picker is editable and bare otherwise. A switch between
  // the two makes React mount field and button anew, so neither may hold state that has to last.
  const trigger = (
    <div className={styles['date-picker-trigger']}>
      <DateInputCore
        ref={field}
        className={styles['date-picker-input']}
        {...{ value, disabled, readOnly, ariaLabelledby, ariaDescribedby }}
        name={props.name}
        placeholder={props.placeholder}
        controlId={props.controlId}
        invalid={props.invalid}
        ariaLabel={props.ariaLabel}
        ariaRequired={props.ariaRequired}
        autoFocus={props.autoFocus}
        onChange={(event) => emitEvent(onChange, { value: event.detail.value })}
        onFocus={() => setIsOpen(false)}
      />
      <ButtonCore
        ref={button}
        className={styles['open-calendar-button']}
        iconName="calendar"
        formAction="none"
        disabled={!isEditable}
        ariaLabel={openCalendarAriaLabel?.(
          isWholeDate ? getDateLabel(locale, selectedDay, 'full') : null,
        )}
        onClick={() => setIsOpen(true)}
      />
    </div>
  );

  // React events bubble along the component tree, so the key handler on the root also hears the
  // calendar if the dropdown is drawn elsewhere in the page.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of all that is inside
    <div
      {...pickRootAttributes(props)}
      ref={combineRefs(__internalRootRef, root)}
      className={clsx(props.className, styles.root, styles['date-picker-container'])}
      onKeyDown={closeOnEscape}
    >
      {isEditable ? (
        <AnchoredDropdown
          {...{ trigger, dropdownId, expandToViewport }}
          open={isOpen}
          onDropdownClose={() => setIsOpen(false)}
          // A press in the calendar leaves the focus where it is.
          onMouseDown={(event) => event.preventDefault()}
          stretchWidth
          stretchHeight
          scrollable={false}
        >
          {isOpen && (
            <FocusTrap className={styles['focus-lock']} autoFocus>
              <div
                className={styles.calendar}
                // biome-ignore lint/a11y/noNoninteractiveTabindex: the first stop inside
                tabIndex={0}
                role="dialog"
                aria-modal="true"
                aria-label={props.ariaLabel}
                aria-labelledby={ariaLabelledby}
              >
                <CalendarCore
                  {...{ value, ariaLabelledby }}
                  locale={givenLocale}
                  startOfWeek={props.startOfWeek}
                  isDateEnabled={props.isDateEnabled}
                  previousMonthAriaLabel={props.previousMonthAriaLabel}
                  nextMonthAriaLabel={props.nextMonthAriaLabel}
                  todayAriaLabel={props.todayAriaLabel}
                  ariaLabel={props.ariaLabel}
                  ariaDescribedby={monthId}
                  onChange={(event) => {
                    // First: in answer to the date the owner may send the focus on.
                    closeToButton();
                    // The detail is passed on as it came; the new day shows in the field once the
                    // owner sends it back as the value.
                    emitEvent(onChange, event.detail);
                  }}
                />
                <AriaLiveAnnouncer id={monthId}>
                  {formatMonthYear(locale, selectedDay ?? localToday())}
                </AriaLiveAnnouncer>
              </div>
            </FocusTrap>
          )}
        </AnchoredDropdown>
      ) : (
        trigger
      )}
    </div>
  );
}
