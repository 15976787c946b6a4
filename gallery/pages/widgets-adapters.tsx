/*
 * Shows the adapters for messages, icons, a status text, a menu and a dialog inside a
 * `WidgetPage`. Two pieces of state drive it: whether the dialog is open, and which messages
 * remain in the lower bar. The upper bar has a fixed warning that depends on neither.
 */
import { useState } from 'react';
import type { FlashbarItem } from '../../src/kit/index.ts';
import { AdapterButtonDropdown } from '../../src/widgets/adapters/AdapterButtonDropdown.tsx';
import { AdapterFlashbar } from '../../src/widgets/adapters/AdapterFlashbar.tsx';
import { AdapterIcon } from '../../src/widgets/adapters/AdapterIcon.tsx';
import { AdapterModal } from '../../src/widgets/adapters/AdapterModal.tsx';
import { AdapterStatusIndicator } from '../../src/widgets/adapters/AdapterStatusIndicator.tsx';
import { AppButton } from '../../src/widgets/buttons/AppButton.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './states.module.css';

/**
 * Stands outside the component because it needs no handler: it is not marked as dismissible, and
 * nothing on the page takes it away.
 */
const warning: FlashbarItem = {
  id: 'offline',
  type: 'warning',
  content: 'You are offline. What you see may be out of date.',
};

export function Page() {
  const [isOpen, setIsOpen] = useState(false);
  // Holds the messages without their handlers; the label and `onDismiss` are added at each render.
  // Nothing puts a message back, so once dismissed it is gone until the page is mounted again.
  const [added, setAdded] = useState<FlashbarItem[]>([
    { id: 'added', type: 'success', content: 'Gateway added.', dismissible: true },
  ]);
  // Shared by the dialog's own dismissal and both footer buttons, so "Delete" closes the dialog
  // just as "Cancel" does and deletes nothing.
  const close = () => setIsOpen(false);
  return (
    <WidgetPage>
      <div className={styles.column}>
        <AdapterFlashbar items={[warning]} />
        <AdapterFlashbar
          position="bottom"
          items={added.map((item) => ({
            ...item,
            dismissLabel: 'Close',
            // Empties the whole list instead of taking out one id. That is the same thing with a
            // single message, but a second one would disappear along with it.
            onDismiss: () => setAdded([]),
          }))}
        />
        <div className={styles.row}>
          <AdapterIcon name="settings" />
          <AdapterIcon name="settings" size="medium" />
          <AdapterIcon name="settings" size="big" />
        </div>
        <div>
          The sensor does not answer.
          <AdapterStatusIndicator type="error" addLineBreak="before">
            Hold the phone to the sensor again.
          </AdapterStatusIndicator>
        </div>
        <div className={styles.row}>
          <AdapterButtonDropdown items={[{ id: 'rename', text: 'Rename' }]}>
            Actions
          </AdapterButtonDropdown>
          <AppButton onClick={() => setIsOpen(true)}>Open the dialog</AppButton>
        </div>
      </div>
      <AdapterModal
        visible={isOpen}
        header="Delete the gateway?"
        closeAriaLabel="Close"
        onDismiss={close}
        footer={
          <>
            <AppButton variant="link" onClick={close}>
              Cancel
            </AppButton>
            <AppButton variant="primary" onClick={close}>
              Delete
            </AppButton>
          </>
        }
      >
        <h3>Hall 2</h3>
        <p>Its sensors report through the other gateways of the site.</p>
      </AdapterModal>
    </WidgetPage>
  );
}
