/*
 * Shows the modal in several sizes, with a row of buttons to open each one. The dialogs stay
 * rendered all the time, and `visible` depends on whether the name is in the `open` list. That
 * list works as a stack, so one dialog can open over another and closing goes back to the one
 * before.
 */
import { useState } from 'react';
import { BoxCore } from '../../src/kit/foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../src/kit/foundation/button/ButtonCore.tsx';
import { SpaceBetween } from '../../src/kit/foundation/space-between/SpaceBetween.tsx';
import { Modal, type ModalProps } from '../../src/kit/layout/modal/Modal.tsx';
import styles from './states.module.css';

/**
 * Each key is the text of a button, the React key and the name kept in `open`. Confirm opens
 * 'small' by name, so that entry must keep its key.
 */
const dialogs: { [name: string]: ModalProps } = {
  medium: {
    header: 'Rename gateway',
    children: 'The new name shows in all lists within a minute.',
  },
  'long text': {
    size: 'small',
    header: 'Schwingungsüberwachungsgerätebenachrichtigungen zurücksetzen',
    children: 'Alle Benachrichtigungseinstellungen gelten danach wieder wie am ersten Tag.',
  },
  tall: {
    size: 'large',
    header: 'Measurements of pump 4',
    children: Array.from({ length: 60 }, (_, hour) => `${hour}:00`).map((time) => (
      <p key={time}>{time}: 2.4 mm/s</p>
    )),
  },
  max: { size: 'max', header: 'Choose an asset', children: 'No asset has a free position.' },
  small: { size: 'small', header: 'Delete gateway?', children: 'Its sensors stay paired.' },
};

export function Page() {
  // The last name is the dialog opened last. Confirm in 'medium' turns ['medium'] into ['medium',
  // 'small'], whereas a button of the page replaces the whole list.
  const [open, setOpen] = useState<string[]>(['medium']);
  // Drops the last name only: ['medium', 'small'] becomes ['medium']. An empty list stays empty.
  const close = () => setOpen(open.slice(0, -1));
  return (
    <main className={`${styles.page} ${styles.row}`}>
      {Object.keys(dialogs).map((name) => (
        <ButtonCore key={name} onClick={() => setOpen([name])}>
          {name}
        </ButtonCore>
      ))}
      {Object.entries(dialogs).map(([name, props]) => (
        <Modal
          key={name}
          visible={open.includes(name)}
          onDismiss={close}
          closeAriaLabel="Close"
          footer={
            <BoxCore float="right">
              <SpaceBetween direction="horizontal" size="xs">
                <ButtonCore variant="link" onClick={close}>
                  Cancel
                </ButtonCore>
                <ButtonCore variant="primary" onClick={() => setOpen([...open, 'small'])}>
                  Confirm
                </ButtonCore>
              </SpaceBetween>
            </BoxCore>
          }
          {...props}
        />
      ))}
    </main>
  );
}
