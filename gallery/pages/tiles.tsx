/*
 * Shows tiles with descriptions, with images in four columns, and with bare labels in a box of
 * fixed width. The first group follows the user through state; the others have a fixed value and
 * no handler.
 */
import { useState } from 'react';
import { Icon } from '../../src/kit/foundation/icon/Icon.tsx';
import { Tiles } from '../../src/kit/inputs/tiles/Tiles.tsx';
import styles from './states.module.css';

const connections = [
  { value: 'wifi', label: 'Wi-Fi', description: 'Needs the name and the password of the network.' },
  { value: 'ethernet', label: 'Ethernet', description: 'Needs a cable to the switch.' },
  { value: 'cellular', label: 'Cellular', description: 'Not for this gateway.', disabled: true },
];

/**
 * The value doubles as the label, and `window` alone is disabled. The last group copies just value
 * and label, so there it has neither image nor `disabled`.
 */
const places = ['bottom', 'side', 'top', 'window'].map((value) => ({
  value,
  label: value,
  image: <Icon name="view-full" size="large" />,
  disabled: value === 'window',
}));

export function Page() {
  // The start value must be one of the values in `connections`.
  const [value, setValue] = useState('wifi');
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <Tiles
        value={value}
        items={connections}
        ariaLabel="Connection"
        onChange={(event) => setValue(event.detail.value)}
      />
      <Tiles value="cellular" items={connections} ariaLabel="Chosen and disabled" />
      <Tiles value="side" items={places} columns={4} ariaLabel="Place" />
      <section style={{ width: '32rem' }}>
        <Tiles value="side" items={places.map(({ value, label }) => ({ value, label }))} />
      </section>
    </main>
  );
}
