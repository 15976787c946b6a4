/*
 * Shows the toggle off and on, each time plain, disabled, with a description and without visible
 * text, and then one toggle that can be switched.
 */
import { useState } from 'react';
import { Toggle, type ToggleProps } from '../../src/kit/inputs/toggle/Toggle.tsx';
import styles from './states.module.css';

/**
 * The props are spread first, and each toggle of a row adds its own difference to them.
 */
const states: [name: string, props: ToggleProps][] = [
  ['off', {}],
  ['on', { checked: true }],
];

const description = 'Sent by mail, at once.';

export function Page() {
  // Used by the last toggle alone, which stores the reported value. The one with no children above
  // gets its name from `ariaLabel`.
  const [checked, setChecked] = useState(false);
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <section key={name} className={styles.row}>
          <h2>{name}</h2>
          <Toggle {...props}>Alarms</Toggle>
          <Toggle {...props} disabled>
            Alarms
          </Toggle>
          <Toggle {...props} description={description}>
            Alarms
          </Toggle>
          <Toggle {...props} ariaLabel="Alarms" />
        </section>
      ))}
      <section className={styles.narrow}>
        <h2>to try, with a long label</h2>
        <Toggle checked={checked} onChange={({ detail }) => setChecked(detail.checked)}>
          Benachrichtigungen über Schwingungsgrenzwertüberschreitungen empfangen
        </Toggle>
      </section>
    </main>
  );
}
