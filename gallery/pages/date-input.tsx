/*
 * Hands DateInput and a table of named prop sets to FieldStates, from an empty field over a half
 * typed date to a disabled one.
 */
import { DateInput, type DateInputProps } from '../../src/kit/inputs/date-input/DateInput.tsx';
import { FieldStates } from '../FieldStates.tsx';
import styles from './states.module.css';

/**
 * Values are written with dashes, year first; '2024-05' still lacks its day.
 */
const states: [name: string, props: DateInputProps][] = [
  ['empty', { placeholder: 'YYYY/MM/DD' }],
  ['half typed', { value: '2024-05' }],
  ['whole', { value: '2024-05-31' }],
  ['invalid', { value: '2024-05-31', invalid: true }],
  ['read-only', { value: '2024-05-31', readOnly: true }],
  ['disabled', { value: '2024-05-31', disabled: true }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <FieldStates Field={DateInput} states={states} />
    </main>
  );
}
