/*
 * Shows a DatePicker in five states, each under a FormField that carries its name and error. The
 * table gives starting values only: OwnedDatePicker keeps the current value in state.
 */
import { useState } from 'react';
import { DatePicker, type DatePickerProps } from '../../src/kit/inputs/date-picker/DatePicker.tsx';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import styles from './states.module.css';

/**
 * errorText is meant for the FormField, so Page takes it out before the other props go to the
 * picker.
 */
const states: [name: string, props: DatePickerProps & { errorText?: string }][] = [
  ['Empty', { placeholder: 'YYYY/MM/DD' }],
  ['Chosen', { value: '2024-05-17' }],
  ['Invalid', { value: '2024-05-17', errorText: 'No measurements on this day.' }],
  ['Read-only', { value: '2024-05-17', readOnly: true }],
  ['Disabled', { value: '2024-05-17', disabled: true }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, { errorText, ...props }]) => (
        <FormField key={name} label={name} errorText={errorText}>
          <OwnedDatePicker {...props} />
        </FormField>
      ))}
    </main>
  );
}

/**
 * The labels stand before the spread, so an entry could replace them; value and onChange stand
 * after it, so the state wins.
 */
function OwnedDatePicker({ value: initialValue = '', ...props }: DatePickerProps) {
  const [value, setValue] = useState(initialValue);
  return (
    <DatePicker
      previousMonthAriaLabel="Previous month"
      nextMonthAriaLabel="Next month"
      todayAriaLabel="Today"
      openCalendarAriaLabel={(day) => (day ? `Choose a date, chosen: ${day}` : 'Choose a date')}
      {...props}
      value={value}
      onChange={(event) => setValue(event.detail.value)}
    />
  );
}
