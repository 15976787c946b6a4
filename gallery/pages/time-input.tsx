/*
 * Hands `TimeInput` and a list of named props to `FieldStates`, to show the field empty, filled,
 * in shorter formats, invalid, read-only and disabled.
 */
import { TimeInput, type TimeInputProps } from '../../src/kit/inputs/time-input/TimeInput.tsx';
import { FieldStates } from '../FieldStates.tsx';
import styles from './states.module.css';

/**
 * Each value has the parts its `format` names: "08:30" goes with `hh:mm`, and "12" with `hh`.
 */
const states: [name: string, props: TimeInputProps][] = [
  ['empty', { placeholder: 'hh:mm:ss' }],
  ['with seconds', { value: '08:30:00' }],
  ['hours and minutes', { value: '08:30', format: 'hh:mm' }],
  ['hours from 1 to 12', { value: '12', format: 'hh', use24Hour: false }],
  ['invalid', { value: '08:30:00', invalid: true }],
  ['read-only', { value: '08:30:00', readOnly: true }],
  ['disabled', { value: '08:30:00', disabled: true }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <FieldStates Field={TimeInput} states={states} />
    </main>
  );
}
