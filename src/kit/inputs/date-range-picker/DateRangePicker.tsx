/*
 * A trigger button shows the current range as text and opens a dialog in which another one is put
 * together. The range belongs to the owner: `value` is normalized on each render for the text and
 * the dialog, and a new range goes out through `onChange`. The dialog hands its draft to `apply`,
 * which validates it, brings it into its final form, closes the dialog and then reports it. The
 * state kept here is whether the dialog is open and whether it was cut off. The dialog is mounted
 * anew for each opening, so an abandoned draft is lost with it.
 */
import clsx from 'clsx';
import { type KeyboardEvent, type Ref, useRef, useState } from 'react';
import { usePreviousValue } from '../../foundation/base/effects.ts';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import {
  type FieldAttributes,
  FieldAttributesContext,
  useFieldContextProps,
} from '../../foundation/base/field-context.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { combineRefs, type FocusHandle, useFocusForwarding } from '../../foundation/base/refs.ts';
import { useNarrowViewport } from '../../foundation/base/sizes.ts';
import { warnControlledWithoutHandler, warnOnce } from '../../foundation/base/warnings.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { AnchoredDropdown } from '../../layout/dropdown/AnchoredDropdown.tsx';
import { type DateTest, everyDay } from '../dates/calendar-days.ts';
import { useFocusTracker } from '../dates/focus-tracker.ts';
import { ButtonTrigger } from '../select/ButtonTrigger.tsx';
import type { TimeFormat } from '../time-input/TimeInput.tsx';
import type { AbsoluteRangeControl } from './AbsoluteRangePicker.tsx';
import { DateRangePickerDropdown } from './DateRangePickerDropdown.tsx';
import styles from './date-range-picker.module.css';
import { RangeTriggerText } from './RangeTriggerText.tsx';
import { type DateRangePickerTexts, useRangeTexts } from './range-texts.ts';
import {
  type DateRangePickerValue,
  formatRangeText,
  getRangeTimeOffsets,
  normalizeRangeForApply,
  normalizeRangeValue,
  type RangeSelectorMode,
  type RelativeRangeOption,
} from './range-values.ts';

/**
 * The message appears in the dialog after an attempt to apply has failed.
 */
export type ValidRangeResult = { valid: true } | { valid: false; errorMessage: string };

export interface DateRangePickerProps extends BaseComponentProps, FieldAttributes {
  /** It changes only when the owner answers `onChange`. */
  value?: DateRangePickerValue;
  /**
   * While there is no value, an empty list makes the dialog of the 'default' mode begin with the
   * absolute range.
   */
  relativeOptions?: readonly RelativeRangeOption[];
  /** Asked before a range is reported, also for one that isn't complete. */
  isValidRange?: (range: DateRangePickerValue) => ValidRangeResult | undefined;
  /** Days that can be picked in the calendar. */
  isDateEnabled?: DateTest;
  /** A language tag such as "de" or "en-GB"; the page's language when left out. */
  locale?: string;
  /** 0 is Sunday; as the language has it when left out. */
  startOfWeek?: number;
  i18nStrings?: DateRangePickerTexts;
  placeholder?: string;
  /**
   * Clearing reports null without asking `isValidRange`.
   */
  showClearButton?: boolean;
  /** Whole days: there are no times. */
  dateOnly?: boolean;
  /** The minutes by which the picker's clock is ahead of UTC; the device's own when left out. */
  timeOffset?: number;
  /** The same for a day, whose UTC fields are those of the picker's clock. */
  getTimeOffset?: (date: Date) => number;
  timeInputFormat?: TimeFormat;
  /**
   * Only 'default' shows the switch between relative and absolute ranges.
   */
  rangeSelectorMode?: RangeSelectorMode;
  customAbsoluteRangeControl?: AbsoluteRangeControl;
  /** The dialog may reach out of whatever would cut it off. */
  expandToViewport?: boolean;
  readOnly?: boolean;
  disabled?: boolean;
  /** A range was applied, or cleared: then it is null. */
  onChange?: ComponentEventHandler<{ value: DateRangePickerValue }>;
  /** The focus enters or leaves the picker with its dialog. */
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
  ref?: Ref<FocusHandle>;
}

/** Takes a range of time: from one day to another, or the last so many hours. */
export function DateRangePicker({
  ref,
  value: givenValue,
  relativeOptions = [],
  isValidRange = () => ({ valid: true }),
  isDateEnabled = everyDay,
  i18nStrings,
  placeholder = '',
  showClearButton = true,
  dateOnly = false,
  timeOffset,
  getTimeOffset,
  timeInputFormat = 'hh:mm:ss',
  rangeSelectorMode = 'default',
  expandToViewport = false,
  readOnly = false,
  disabled = false,
  onChange,
  onFocus,
  onBlur,
  ...props
}: DateRangePickerProps) {
  const { __internalRootRef } = usePublicComponent('DateRangePicker');
  warnControlledWithoutHandler('DateRangePicker', 'value', givenValue, 'onChange', onChange);
  warnChangedDateOnly(usePreviousValue(dateOnly), dateOnly);
  const texts = useRangeTexts(i18nStrings);
  // Without this function `renderValue` has no text for a relative range and leaves the trigger
  // empty. In 'absolute-only' mode it isn't asked for.
  if (!texts.formatRelativeRange && rangeSelectorMode !== 'absolute-only') {
    warnOnce(
      'DateRangePicker',
      'A function for i18nStrings.formatRelativeRange was not provided. Relative ranges will not be correctly rendered.',
    );
  }

  // These offsets belong to the two ends of the current value. They serve both to normalize it and
  // to write its text, so the two agree.
  const offsets = getRangeTimeOffsets(givenValue, getTimeOffset, timeOffset);
  const value = normalizeRangeValue(givenValue, offsets, rangeSelectorMode);
  const field = useFieldContextProps(props);
  // What the field supplies goes before the texts. The result names the trigger and is handed on
  // to the dialog too.
  const ariaLabelledby = field.ariaLabelledby ?? texts.ariaLabelledby;
  const ariaDescribedby = field.ariaDescribedby ?? texts.ariaDescribedby;
  const isNarrow = useNarrowViewport();
  // Set when the dropdown reports that its content is cut off; the calendar then makes do with one
  // month. It holds until the dialog is closed.
  const [isCut, setIsCut] = useState(false);
  const isSingleGrid = isNarrow || isCut;
  const dropdownId = useGeneratedId('date-range-picker-dropdown');
  const generatedId = useGeneratedId('date-range-picker-trigger');
  const triggerId = field.controlId ?? generatedId;
  const textId = useGeneratedId('date-range-picker-text');

  const root = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  useFocusForwarding(ref, button);
  useFocusTracker({ rootRef: root, onFocus, onBlur });

  const isEditable = !readOnly && !disabled;
  const [isOpen, setIsOpen] = useState(false);
  // Setting state while rendering makes React render again at once, before anything is committed.
  // So a picker that turns read-only or disabled while open loses its dialog without an effect.
  // The update makes its own condition false, so it can't loop.
  if (isOpen && !isEditable) setIsOpen(false);
  // The next opening tries two months again, unless the viewport is narrow.
  if (isCut && !isOpen) setIsCut(false);
  // The focus moves while the dialog is still mounted. If the dialog went away with the focus
  // inside, the focus would fall back to the page's body. When the dropdown closes by itself,
  // through its `onDropdownClose`, the focus is left where it is.
  const closeToTrigger = () => {
    button.current?.focus();
    setIsOpen(false);
  };
  const closeOnEscape = (press: KeyboardEvent) => {
    if (press.keyCode !== KeyboardKeyCodes.escape) return;
    // An Escape that closes the dialog goes no further, so that something around the picker, such
    // as a modal, doesn't close with it. With no dialog open the key travels on.
    if (isOpen) press.stopPropagation();
    closeToTrigger();
  };

  // The dialog calls this through `onApply` and needs the result: an invalid range comes back with
  // its message, and nothing is closed or reported. An `isValidRange` that returns undefined
  // counts as agreeing.
  const apply = (range: DateRangePickerValue): ValidRangeResult => {
    const result = isValidRange(range) ?? { valid: true };
    if (!result.valid) return result;
    warnMissingDate(range);
    // The new range may lie on other days than the current value, and `getTimeOffset` may answer
    // differently for them, for instance across a change to summer time. So `offsets` can't be
    // used again here.
    const candidateOffsets = getRangeTimeOffsets(range, getTimeOffset, timeOffset);
    const applied = normalizeRangeForApply(range, { dateOnly, timeOffset: candidateOffsets });
    // First: in answer to the range the owner may send the focus on.
    closeToTrigger();
    emitEvent(onChange, { value: applied });
    return result;
  };

  // Works on the normalized value: null gives the placeholder, a relative range the text of the
  // owner's function, an absolute one its two ends.
  const renderValue = () => {
    if (!value) {
      return (
        <span className={styles['label-text']} aria-disabled="true">
          {placeholder}
        </span>
      );
    }
    if (value.type === 'relative') return texts.formatRelativeRange?.(value);
    return (
      <BoxCore variant="span" fontWeight="normal" display="inline" color="inherit">
        <RangeTriggerText text={formatRangeText(value.startDate, value.endDate, offsets)} />
      </BoxCore>
    );
  };

  // The key handler sits on the root, so it hears Escape from the trigger as well as from the
  // dialog. The empty `FieldAttributesContext` keeps the controls in the dialog from picking up
  // attributes that are meant for the trigger, such as its id. `contentKey` changes with the
  // number of months, which changes the size of the content.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of all that is inside
    <div
      {...pickRootAttributes(props)}
      ref={combineRefs(__internalRootRef, root)}
      className={clsx(props.className, styles.root)}
      onKeyDown={closeOnEscape}
    >
      <AnchoredDropdown
        {...{ dropdownId, expandToViewport }}
        open={isOpen}
        onDropdownClose={() => setIsOpen(false)}
        stretchWidth
        stretchHeight
        stretchToTriggerWidth={false}
        scrollable={false}
        onCut={() => setIsCut(true)}
        contentKey={isSingleGrid}
        trigger={
          <div className={styles['trigger-wrapper']}>
            <ButtonTrigger
              ref={button}
              id={triggerId}
              className={clsx(styles.label, isEditable && styles['label-enabled'])}
              invalid={field.invalid}
              ariaLabel={texts.ariaLabel}
              // Its own id stands for its label: the text alone would say a range, and not of what.
              ariaLabelledby={joinTexts([ariaLabelledby ?? (texts.ariaLabel && triggerId), textId])}
              ariaDescribedby={ariaDescribedby}
              ariaHasPopup="dialog"
              pressed={isOpen}
              hideCaret
              {...{ disabled, readOnly }}
              onClick={() => isEditable && setIsOpen(true)}
            >
              <span className={styles['trigger-flexbox']}>
                <span className={styles['icon-wrapper']}>
                  <IconCore name="calendar" variant={isEditable ? 'normal' : 'disabled'} />
                </span>
                <span id={textId}>{renderValue()}</span>
              </span>
            </ButtonTrigger>
          </div>
        }
      >
        <FieldAttributesContext value={{}}>
          {isOpen && (
            <DateRangePickerDropdown
              {...{ value, relativeOptions, isValidRange, isDateEnabled, showClearButton }}
              {...{ dateOnly, timeInputFormat, rangeSelectorMode, isSingleGrid }}
              {...{ ariaLabelledby, ariaDescribedby }}
              locale={props.locale}
              startOfWeek={props.startOfWeek}
              i18nStrings={texts}
              customAbsoluteRangeControl={props.customAbsoluteRangeControl}
              onDropdownClose={closeToTrigger}
              onClear={() => emitEvent(onChange, { value: null })}
              onApply={apply}
            />
          )}
        </FieldAttributesContext>
      </AnchoredDropdown>
    </div>
  );
}

function warnChangedDateOnly(previous: boolean | undefined, current: boolean) {
  // On the first render there is no earlier flag to compare with.
  if (previous === undefined || previous === current) return;
  warnOnce(
    'DateRangePicker',
    `The provided \`dateOnly\` flag has been changed from "${previous}" to "${current}" which can lead to unexpected value format. Consider using separate components.`,
  );
}

function warnMissingDate(range: DateRangePickerValue) {
  if (range?.type !== 'absolute') return;
  // Date and time are joined by a "T", so a text that begins with it has a time but no date:
  // "T10:00:00" warns, "2024-05-01T10:00:00" doesn't. It is only a warning; `apply` goes on and
  // reports the range.
  if (range.startDate.startsWith('T') || range.endDate.startsWith('T')) {
    warnOnce(
      'DateRangePicker',
      'You have provided an `isValidRange` prop that did not catch a missing start or end date.',
    );
  }
}
