/*
 * Holds the draft of a range while the dialog is open: which kind it is, a relative range and an
 * absolute selection. The `range` is derived from these on each render, and both the validity
 * check and `onApply` receive it. Apply hands the draft to the picker, Clear asks for no range at
 * all, and Cancel just closes. The drafts are filled from `value` on mounting, so a later change
 * of `value` doesn't reach an open dialog.
 */
import clsx from 'clsx';
import { useState } from 'react';
import { AlertCore } from '../../foundation/alert/AlertCore.tsx';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { FocusTrap } from '../../foundation/base/focus.tsx';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import type { DateTest } from '../dates/calendar-days.ts';
import { keepFormUnsent } from '../panel-fields.ts';
import type { TimeFormat } from '../time-input/TimeInput.tsx';
import { type AbsoluteRangeControl, AbsoluteRangePicker } from './AbsoluteRangePicker.tsx';
import type { DateRangePickerProps, ValidRangeResult } from './DateRangePicker.tsx';
import styles from './date-range-picker.module.css';
import { type RangeMode, RangeModeSwitch } from './RangeModeSwitch.tsx';
import { RelativeRangePicker } from './RelativeRangePicker.tsx';
import type { DateRangePickerTexts } from './range-texts.ts';
import {
  type AbsoluteRangeSelection,
  buildAbsoluteRange,
  type DateRangePickerValue,
  type RangeSelectorMode,
  type RelativeRangeOption,
  splitDateTime,
} from './range-values.ts';

interface DateRangePickerDropdownProps {
  value: DateRangePickerValue;
  locale?: string;
  startOfWeek?: number;
  isDateEnabled: DateTest;
  /**
   * Asked here only for the message on show; `onApply` makes its own check.
   */
  isValidRange: NonNullable<DateRangePickerProps['isValidRange']>;
  relativeOptions: readonly RelativeRangeOption[];
  showClearButton: boolean;
  /**
   * Can change while the dialog is open, when the viewport narrows or the dropdown is cut off.
   */
  isSingleGrid: boolean;
  i18nStrings: DateRangePickerTexts;
  dateOnly: boolean;
  timeInputFormat: TimeFormat;
  rangeSelectorMode: RangeSelectorMode;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  customAbsoluteRangeControl?: AbsoluteRangeControl;
  onClear: () => void;
  /** Closes the dialog and reports the range, unless that is invalid. */
  onApply: (range: DateRangePickerValue) => ValidRangeResult;
  onDropdownClose: () => void;
}

/** The dialog in which a range is put together. Nobody hears of it before it is applied. */
export function DateRangePickerDropdown({
  value,
  isValidRange,
  relativeOptions,
  showClearButton,
  isSingleGrid,
  i18nStrings: texts,
  dateOnly,
  rangeSelectorMode,
  ariaLabelledby,
  ariaDescribedby,
  onClear,
  onApply,
  onDropdownClose,
  ...props
}: DateRangePickerDropdownProps) {
  const [mode, setMode] = useState(() => initialMode(value, rangeSelectorMode, relativeOptions));
  // The relative and the absolute draft are kept side by side, so switching to the other kind and
  // back loses nothing.
  const [relativeRange, setRelativeRange] = useState(value?.type === 'relative' ? value : null);
  // Split into date and time because the two are edited apart; `buildAbsoluteRange` joins them
  // again.
  const [selection, setSelection] = useState<AbsoluteRangeSelection>(() => ({
    start: splitDateTime(value?.type === 'absolute' ? value.startDate : ''),
    end: splitDateTime(value?.type === 'absolute' ? value.endDate : ''),
  }));
  // The draft of the other mode is left out but not cleared. In relative mode this is null until a
  // range is chosen.
  const range = mode === 'relative' ? relativeRange : buildAbsoluteRange(selection);

  // After an attempt to apply, the message follows each change until the range is right.
  const [isValidationShown, setIsValidationShown] = useState(false);
  // An undefined answer means the range is valid, as it does in the picker's `apply`, so no
  // message is shown.
  const result = isValidationShown ? isValidRange(range) : undefined;
  const errorMessage = result && !result.valid ? result.errorMessage : undefined;

  // The other kind of range hasn't been tried yet, so a message about the former one would
  // mislead. It can come back only after the next failed attempt.
  const switchMode = (newMode: RangeMode) => {
    setMode(newMode);
    setIsValidationShown(false);
  };
  // When the range is valid, `onApply` has already asked for the dialog to close and reported the
  // range, so nothing is left to do. After a failure the flag stays set: the message goes when the
  // range becomes right and returns if it turns wrong again.
  const apply = () => {
    if (!onApply(range).valid) setIsValidationShown(true);
  };
  // Closing comes first because it sends the focus to the trigger. The other way round, it would
  // take back a focus that the owner had moved in answer to the change.
  const clear = () => {
    onDropdownClose();
    onClear();
  };

  const oneGrid = isSingleGrid && styles['one-grid'];
  // The selection lives in this component and not in the absolute picker, so it survives when the
  // changed key mounts that picker anew. Where `aria-label` and `aria-labelledby` are both set,
  // the latter gives the dialog its name. The error text is rendered twice, once to be seen in the
  // alert and once for the live announcer.
  return (
    <FocusTrap className={styles['focus-lock']} autoFocus>
      <div
        className={styles.dropdown}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the first stop inside
        tabIndex={0}
        role="dialog"
        aria-modal="true"
        aria-label={texts.ariaLabel}
        aria-labelledby={ariaLabelledby}
        aria-describedby={ariaDescribedby}
        onKeyDown={keepFormUnsent}
      >
        <div className={clsx(styles['dropdown-content'], oneGrid)}>
          <BoxCore padding={{ top: 'm', horizontal: 'l' }}>
            <SpaceBetweenCore direction="vertical" size="s">
              {rangeSelectorMode === 'default' && (
                <RangeModeSwitch {...{ mode }} i18nStrings={texts} onChange={switchMode} />
              )}
              {mode === 'absolute' ? (
                <AbsoluteRangePicker
                  // With another number of months it begins anew where the range does.
                  key={String(isSingleGrid)}
                  {...{ ...props, dateOnly, isSingleGrid }}
                  i18nStrings={texts}
                  value={selection}
                  setValue={setSelection}
                />
              ) : (
                <RelativeRangePicker
                  {...{ dateOnly, isSingleGrid }}
                  i18nStrings={texts}
                  options={relativeOptions}
                  initialSelection={relativeRange}
                  onChange={setRelativeRange}
                />
              )}
            </SpaceBetweenCore>
          </BoxCore>
          <div className={styles.outcome}>
            {errorMessage !== undefined && (
              <div className={styles['validation-section']}>
                <AlertCore type="error" statusIconAriaLabel={texts.errorIconAriaLabel}>
                  <span className={styles['validation-error']}>{errorMessage}</span>
                </AlertCore>
                <AriaLiveAnnouncer>{errorMessage}</AriaLiveAnnouncer>
              </div>
            )}
            <div
              className={clsx(
                styles.footer,
                oneGrid,
                showClearButton && styles['has-clear-button'],
              )}
            >
              {showClearButton && (
                <ButtonCore
                  className={styles['clear-button']}
                  variant="link"
                  formAction="none"
                  onClick={clear}
                >
                  {texts.clearButtonLabel}
                </ButtonCore>
              )}
              <div className={styles['footer-button-wrapper']}>
                <SpaceBetweenCore direction="horizontal" size="xs">
                  <ButtonCore
                    className={styles['cancel-button']}
                    variant="link"
                    formAction="none"
                    onClick={onDropdownClose}
                  >
                    {texts.cancelButtonLabel}
                  </ButtonCore>
                  <ButtonCore className={styles['apply-button']} formAction="none" onClick={apply}>
                    {texts.applyButtonLabel}
                  </ButtonCore>
                </SpaceBetweenCore>
              </div>
            </div>
          </div>
        </div>
      </div>
    </FocusTrap>
  );
}

/**
 * A value decides first, then a fixed mode, then whether there are relative options. With null and
 * 'default', three options give 'relative' and an empty list gives 'absolute'. A value is not
 * compared with the mode here; the picker has passed it through `normalizeRangeValue` together
 * with that mode before.
 */
function initialMode(
  value: DateRangePickerValue,
  rangeSelectorMode: RangeSelectorMode,
  relativeOptions: readonly RelativeRangeOption[],
): RangeMode {
  if (value) return value.type;
  if (rangeSelectorMode !== 'default') {
    return rangeSelectorMode === 'relative-only' ? 'relative' : 'absolute';
  }
  return relativeOptions.length > 0 ? 'relative' : 'absolute';
}
