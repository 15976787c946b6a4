/*
 * Shows a DateRangePicker in seven states, each in a labelled FormField. The texts, the presets
 * and the validity rule are common to all and set in OwnedPicker, which also keeps the chosen
 * range in state; the table adds only what differs.
 */
import { useState } from 'react';
import {
  DateRangePicker,
  type DateRangePickerProps,
} from '../../src/kit/inputs/date-range-picker/DateRangePicker.tsx';
import type { RelativeRangeOption } from '../../src/kit/inputs/date-range-picker/range-values.ts';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import styles from './states.module.css';

const relativeOptions: RelativeRangeOption[] = [
  { key: 'day', amount: 1, unit: 'day', type: 'relative' },
  { key: 'week', amount: 1, unit: 'week', type: 'relative' },
  { key: 'month', amount: 6, unit: 'month', type: 'relative' },
];

const texts: DateRangePickerProps['i18nStrings'] = {
  todayAriaLabel: 'Today',
  previousMonthAriaLabel: 'Previous month',
  nextMonthAriaLabel: 'Next month',
  relativeModeTitle: 'Relative range',
  absoluteModeTitle: 'Absolute range',
  relativeRangeSelectionHeading: 'Choose a range',
  customRelativeRangeOptionLabel: 'Custom range',
  customRelativeRangeOptionDescription: 'Set how far back the range goes.',
  customRelativeRangeDurationLabel: 'Duration',
  customRelativeRangeDurationPlaceholder: 'Enter duration',
  customRelativeRangeUnitLabel: 'Unit of time',
  startDateLabel: 'Start date',
  startTimeLabel: 'Start time',
  endDateLabel: 'End date',
  endTimeLabel: 'End time',
  dateTimeConstraintText: 'Range must be less than or equal to 6 months. Use 24 hour format.',
  clearButtonLabel: 'Clear',
  cancelButtonLabel: 'Cancel',
  applyButtonLabel: 'Apply',
  errorIconAriaLabel: 'Error',
  // The plural is made by adding an s: 1 and day give "Last 1 day", 6 and month give "Last 6
  // months". A unit with an irregular plural would need its own case.
  formatRelativeRange: ({ amount, unit }) => `Last ${amount} ${unit}${amount === 1 ? '' : 's'}`,
  formatUnit: (unit, amount) => (amount === 1 ? unit : `${unit}s`),
};

/**
 * Without as const the type field would widen to string and no longer tell an absolute range from
 * a relative one.
 */
const absolute = {
  type: 'absolute',
  startDate: '2024-05-08T00:00:00Z',
  endDate: '2024-06-04T23:59:59Z',
} as const;

/**
 * The relative value of 4 hours equals none of the presets in relativeOptions. The days-only entry
 * leaves the times out of its dates, in line with dateOnly.
 */
const states: [name: string, props: DateRangePickerProps][] = [
  ['Empty', {}],
  ['Relative', { value: { amount: 4, unit: 'hour', type: 'relative' } }],
  ['Absolute', { value: absolute }],
  [
    'Days only',
    {
      value: { type: 'absolute', startDate: '2024-05-08', endDate: '2024-05-17' },
      dateOnly: true,
      rangeSelectorMode: 'absolute-only',
      locale: 'de',
    },
  ],
  ['Invalid', { value: absolute, invalid: true }],
  ['Read-only', { value: absolute, readOnly: true }],
  ['Disabled', { value: absolute, disabled: true }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <FormField key={name} label={name}>
          <OwnedPicker {...props} />
        </FormField>
      ))}
    </main>
  );
}

/**
 * A missing value becomes null, which stands for no range. The defaults come before the spread so
 * that an entry can replace them.
 */
function OwnedPicker({ value: initialValue = null, ...props }: DateRangePickerProps) {
  const [value, setValue] = useState(initialValue);
  // The ends are compared as strings, which gives the order in time because both are written alike
  // with the largest unit first: '2024-05-08' sorts before '2024-06-04'. Equal ends pass, and so
  // do null and relative ranges, which have no two dates to compare.
  return (
    <DateRangePicker
      i18nStrings={texts}
      placeholder="Choose a date range"
      isValidRange={(range) =>
        range?.type === 'absolute' && range.startDate > range.endDate
          ? { valid: false, errorMessage: 'The range ends before it begins.' }
          : { valid: true }
      }
      relativeOptions={relativeOptions}
      {...props}
      value={value}
      onChange={(event) => setValue(event.detail.value)}
    />
  );
}
