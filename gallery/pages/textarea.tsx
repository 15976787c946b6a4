/*
 * Lists the states of a text area under a heading each, with fixed values and no handler for
 * changes.
 */
import { Textarea, type TextareaProps } from '../../src/kit/inputs/textarea/Textarea.tsx';
import styles from './states.module.css';

const note = 'Coupling was noisy on Monday.\nGreased it and took a measurement.';

/**
 * The name is heading, React key and `ariaLabel` at once, so names must differ. Props are spread
 * after the label, so an entry could bring its own.
 */
const states: [name: string, props: TextareaProps][] = [
  ['empty', { placeholder: 'What did you find?' }],
  ['text', { value: note }],
  ['invalid', { value: note, invalid: true }],
  ['read-only', { value: note, readOnly: true }],
  ['disabled', { value: note, disabled: true }],
  ['five lines', { value: note, rows: 5 }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <section key={name}>
          <h2>{name}</h2>
          <Textarea ariaLabel={name} {...props} />
        </section>
      ))}
    </main>
  );
}
