/*
 * Shows Flashbar as a list and as a stack, with messages that can be added and closed, and two
 * fixed samples. The messages get ids and close labels in dismissible, and each ChangingFlashbar
 * starts from that array with its own state. Flashbar gets its items from outside, so closing one
 * means that the owner drops it from the list.
 */
import { useState } from 'react';
import { Button } from '../../src/kit/foundation/button/Button.tsx';
import { Link } from '../../src/kit/foundation/link/Link.tsx';
import {
  Flashbar,
  type FlashbarItem,
  type FlashbarProps,
} from '../../src/kit/layout/flashbar/Flashbar.tsx';
import styles from './states.module.css';

const i18nStrings: FlashbarProps['i18nStrings'] = {
  ariaLabel: 'Messages',
  notificationBarText: 'Messages',
  notificationBarAriaLabel: 'Show all messages',
  errorIconAriaLabel: 'Error',
  warningIconAriaLabel: 'Warning',
  successIconAriaLabel: 'Success',
  infoIconAriaLabel: 'Information',
  inProgressIconAriaLabel: 'In progress',
};

const messages: FlashbarItem[] = [
  {
    type: 'error',
    header: 'Gateway in hall 2 is offline',
    content: 'Its sensors keep their measurements until it is back.',
    buttonText: 'Show gateway',
  },
  {
    type: 'warning',
    content: (
      <>
        Two sensors have weak batteries. <Link href="#flashbar">Show them</Link>
      </>
    ),
  },
  { type: 'success', content: 'Threshold saved' },
  { type: 'info', header: 'Maintenance on Sunday, 2:00 to 4:00', content: 'No alarms are sent.' },
  { loading: true, content: 'Updating 14 sensors' },
];

/**
 * The index can serve as an id because the array is built once. These ids run from 0 to 4 and the
 * later ones begin with "added-", so the two kinds cannot collide.
 */
const dismissible = messages.map(
  (item, index): FlashbarItem => ({
    ...item,
    id: `${index}`,
    dismissible: true,
    dismissLabel: 'Close',
  }),
);

function ChangingFlashbar({ stackItems }: { stackItems?: boolean }) {
  const [items, setItems] = useState(dismissible);
  // Counts all messages added so far and does not go down when one is closed, so no id comes back
  // while the component lives.
  const [added, setAdded] = useState(0);
  const add = () => {
    // This takes effect with the next render; added keeps its old value in this call. The first
    // click therefore gives the id added-0 and the text "Sensor 1 has joined".
    setAdded(added + 1);
    const id = `added-${added}`;
    const content = `Sensor ${added + 1} has joined`;
    setItems([
      { id, content, type: 'success', dismissible: true, dismissLabel: 'Close' },
      ...items,
    ]);
  };
  return (
    <>
      <Flashbar
        stackItems={stackItems}
        i18nStrings={i18nStrings}
        items={items.map((item) => ({
          ...item,
          // item is the object from the state, not the copy made by the spread, so comparing by
          // identity removes exactly this one.
          onDismiss: () => setItems(items.filter((it) => it !== item)),
        }))}
      />
      <div>
        <Button onClick={add}>Add a message</Button>
      </div>
    </>
  );
}

export function Page() {
  return (
    <main className={styles.column} style={{ padding: '3.2rem' }}>
      <ChangingFlashbar />
      <ChangingFlashbar stackItems />
      <Flashbar stackItems items={dismissible.slice(0, 2)} i18nStrings={i18nStrings} />
      <section style={{ width: '32rem' }}>
        <Flashbar
          items={[
            {
              type: 'error',
              header: 'Schwingungsgrenzwertüberschreitung',
              content:
                'Die Position hat den Grenzwert für die Schwinggeschwindigkeit überschritten.',
              buttonText: 'Bestätigen',
              dismissible: true,
              dismissLabel: 'Schließen',
            },
          ]}
        />
      </section>
    </main>
  );
}
