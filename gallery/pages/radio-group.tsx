/*
 * Shows a radio group in three settings over one shared list of items: the first keeps its choice
 * in page state, while the other two get a fixed value and no change handler.
 */
import { useState } from 'react';
import { RadioGroup } from '../../src/kit/inputs/radio-group/RadioGroup.tsx';
import styles from './states.module.css';

const items = [
  { value: 'celsius', label: 'Celsius' },
  { value: 'fahrenheit', label: 'Fahrenheit', description: 'Used in the United States.' },
  { value: 'kelvin', label: 'Kelvin', disabled: true },
];

export function Page() {
  // Starts as null, which matches no item's value; from then on the state follows the event's
  // detail.
  const [value, setValue] = useState<string | null>(null);
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <RadioGroup
        {...{ value, items }}
        ariaLabel="Temperature unit"
        onChange={(event) => setValue(event.detail.value)}
      />
      <RadioGroup value="fahrenheit" items={items} ariaLabel="Chosen" />
      <RadioGroup value="kelvin" items={items} ariaLabel="Chosen and disabled" />
    </main>
  );
}
