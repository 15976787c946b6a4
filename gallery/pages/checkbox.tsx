/*
 * Shows the checkbox off, on and undecided, each plain, disabled, with a description and without a
 * visible label, followed by one that can be ticked. The first group is drawn from a table of
 * fixed props, and only the last checkbox is tied to the page's state.
 */
import { useState } from 'react';
import { Checkbox, type CheckboxProps } from '../../src/kit/inputs/checkbox/Checkbox.tsx';
import { CheckboxCore } from '../../src/kit/inputs/checkbox/CheckboxCore.tsx';
import styles from './states.module.css';

/**
 * These props hold no change handler, so nothing in the page updates the samples when they are
 * pressed.
 */
const states: [name: string, props: CheckboxProps][] = [
  ['off', {}],
  ['on', { checked: true }],
  ['some', { indeterminate: true }],
];

const description = 'Everybody near you can read it then.';

export function Page() {
  // Belongs to the long-labelled checkbox alone, whose handler feeds the new value back into it.
  const [checked, setChecked] = useState(false);
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <section key={name} className={styles.row}>
          <h2>{name}</h2>
          <Checkbox {...props}>Show password</Checkbox>
          <Checkbox {...props} disabled>
            Show password
          </Checkbox>
          <Checkbox {...props} description={description}>
            Show password
          </Checkbox>
          <Checkbox {...props} description={description} disabled>
            Show password
          </Checkbox>
          <CheckboxCore {...props} ariaLabel="Show password" showOutline />
        </section>
      ))}
      <section className={styles.narrow}>
        <h2>to try, with a long label</h2>
        <Checkbox checked={checked} onChange={(event) => setChecked(event.detail.checked)}>
          Benachrichtigungen über Schwingungsgrenzwertüberschreitungen empfangen
        </Checkbox>
      </section>
    </main>
  );
}
