/*
 * Lets the user take one of the owner's options from a radio group, or enter an amount and a unit.
 * A choice of either kind passes through choose or enter, which set the local state and report to
 * the owner at once, so there is no step of confirming here. The state is seeded from
 * initialSelection on the first render and goes its own way afterwards.
 */
import clsx from 'clsx';
import { useState } from 'react';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { FormFieldCore } from '../form-field/FormFieldCore.tsx';
import { InputCore } from '../input/InputCore.tsx';
import { RadioGroupCore } from '../radio-group/RadioGroupCore.tsx';
import { SelectCore } from '../select/SelectCore.tsx';
import type { DateRangePickerTexts } from './range-texts.ts';
import {
  AllRelativeUnits,
  DayAndLongerUnits,
  type RelativeRange,
  type RelativeRangeOption,
  type RelativeRangeUnit,
} from './range-values.ts';
import styles from './relative-range-picker.module.css';

/** The key of the choice that is none of the owner's options. */
const CustomDurationKey = 'qorui-internal-custom-duration-key';

interface RelativeRangePickerProps {
  /**
   * Offers DayAndLongerUnits in place of AllRelativeUnits, and makes a custom range start out in
   * days instead of minutes.
   */
  dateOnly: boolean;
  options: readonly RelativeRangeOption[];
  /**
   * Read on mounting only; null leaves every radio button unchosen.
   */
  initialSelection: RelativeRange | null;
  /** Receives the owner's own option, or an amount and a unit that the user has entered. */
  onChange: (range: RelativeRange) => void;
  i18nStrings: DateRangePickerTexts;
  isSingleGrid: boolean;
}

/** Takes a range such as the last 4 hours: one of the owner's options, or any other. */
export function RelativeRangePicker({
  dateOnly,
  options,
  initialSelection,
  onChange,
  i18nStrings: texts,
  isSingleGrid,
}: RelativeRangePickerProps) {
  const defaultUnit = dateOnly ? 'day' : 'minute';
  // A selection without a key counts as the custom one: an amount of 3 with the unit 'day' opens
  // the custom fields, while null stays null.
  const [chosenKey, setChosenKey] = useState(
    initialSelection && (initialSelection.key ?? CustomDurationKey),
  );
  // Kept as it is typed: on the way to 0.05 there is 0.0, which is not to become 0.
  const [amountText, setAmountText] = useState(
    initialSelection?.amount ? `${initialSelection.amount}` : undefined,
  );
  // Without any text this is NaN, whereas an empty string would give 0. The unit labels below are
  // therefore also asked for with NaN until an amount is there.
  const amount = Number(amountText);
  const [unit, setUnit] = useState<RelativeRangeUnit>(initialSelection?.unit ?? defaultUnit);

  // Both values come in as arguments because amountText and unit still hold those of the last
  // render here, even after the setters have run. The text is stored as it is and only the report
  // is turned into a number, so "0.0" is reported as 0 but stays "0.0" in the field.
  const enter = (newAmountText: string | undefined, newUnit: RelativeRangeUnit) => {
    setAmountText(newAmountText);
    setUnit(newUnit);
    onChange({ type: 'relative', amount: Number(newAmountText), unit: newUnit });
  };
  const choose = (key: string) => {
    setChosenKey(key);
    // CustomDurationKey belongs to no option, so it ends in the else branch: the amount is emptied
    // and NaN is reported in the default unit until the user types.
    const option = options.find((it) => it.key === key);
    // The option is handed over as the same object, so its key and whatever else the owner put on
    // it are kept.
    if (option) onChange(option);
    else enter(undefined, defaultUnit);
  };

  // Built on each render, since a label may depend on the amount, as "hour" and "hours" do.
  const units = (dateOnly ? DayAndLongerUnits : AllRelativeUnits).map((it) => ({
    value: it,
    label: texts.formatUnit?.(it, amount),
  }));
  // Without options there is nothing to choose between, so the radio group is dropped and the
  // custom fields show whatever chosenKey is.
  const hasOptions = options.length > 0;
  return (
    <div>
      {hasOptions && (
        <FormFieldCore label={texts.relativeRangeSelectionHeading}>
          <RadioGroupCore
            className={styles['relative-range-radio-group']}
            value={chosenKey}
            items={[
              ...options.map((option) => ({
                value: option.key,
                label: texts.formatRelativeRange?.(option),
              })),
              {
                value: CustomDurationKey,
                label: texts.customRelativeRangeOptionLabel,
                description: texts.customRelativeRangeOptionDescription,
              },
            ]}
            onChange={(event) => choose(event.detail.value)}
          />
        </FormFieldCore>
      )}
      {(!hasOptions || chosenKey === CustomDurationKey) && (
        <div
          className={clsx(
            styles['custom-range'],
            !hasOptions && styles['custom-range--no-padding'],
          )}
        >
          {!hasOptions && (
            <BoxCore fontSize="body-m" color="text-body-secondary">
              {texts.customRelativeRangeOptionDescription}
            </BoxCore>
          )}
          <div
            className={clsx(styles['custom-range-form-controls'], isSingleGrid && styles.vertical)}
          >
            <FormFieldCore
              className={styles['custom-range-duration']}
              label={texts.customRelativeRangeDurationLabel}
              stretch
            >
              <InputCore
                className={styles['custom-range-duration-input']}
                type="number"
                placeholder={texts.customRelativeRangeDurationPlaceholder}
                value={amountText}
                onChange={(event) => enter(event.detail.value, unit)}
                __inheritFormFieldProps
              />
            </FormFieldCore>
            <FormFieldCore
              className={styles['custom-range-unit']}
              label={texts.customRelativeRangeUnitLabel}
              stretch
            >
              <SelectCore
                className={styles['custom-range-unit-select']}
                options={units}
                expandToViewport
                selectedOption={units.find((it) => it.value === unit)}
                renderHighlightedAriaLive={(option) => option.label || option.value || ''}
                onChange={(event) =>
                  enter(amountText, event.detail.selectedOption.value as RelativeRangeUnit)
                }
              />
            </FormFieldCore>
          </div>
        </div>
      )}
    </div>
  );
}
