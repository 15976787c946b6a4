/*
 * Shows buttons and menus that open dialogs, with one simple question in place of each real
 * dialog. The context offers that question for editing and for deleting a site, while the menus
 * carry it in their own action entries.
 */
import { ConfirmModal } from '../../src/widgets/dialogs/ConfirmModal.tsx';
import { ActionsMenu, createActionEntry } from '../../src/widgets/hash-dialogs/ActionsMenu.tsx';
import {
  deleteSiteModalDefinition,
  editSiteModalDefinition,
} from '../../src/widgets/hash-dialogs/definitions.ts';
import { ModalButton } from '../../src/widgets/hash-dialogs/ModalButton.tsx';
import { HashDialogsContext } from '../../src/widgets/hash-dialogs/registered-dialogs.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './states.module.css';

/**
 * Takes nothing but onDismiss, which is why the buttons and the menu entries can pass empty props.
 */
function Question({ onDismiss }: { onDismiss: () => void }) {
  return (
    <ConfirmModal header="Hall 2" cancelText="Cancel" confirmText="Yes" onDismiss={onDismiss}>
      The address names this dialog while it is open.
    </ConfirmModal>
  );
}

/**
 * The value of an option and the key of its dialog must be the same word: "move" in the options
 * belongs to actionModals.move. An option renamed in one place only would lose its dialog.
 */
const menu = {
  options: [
    { value: 'rename', label: 'Rename' },
    { value: 'move', label: 'Move', description: 'To another site' },
  ],
  actionModals: {
    rename: createActionEntry({ ActionModal: Question, props: {} }),
    move: createActionEntry({ ActionModal: Question, props: {} }),
  },
};

/**
 * The three menus share their options and differ in id, so each id may occur only once here.
 */
export function Page() {
  return (
    <WidgetPage>
      <HashDialogsContext value={{ editSite: Question, deleteSite: Question }}>
        <div className={styles.row}>
          <h2>Buttons with a dialog</h2>
          <ModalButton modalDefinition={editSiteModalDefinition} modalProps={{}} />
          <ModalButton
            modalDefinition={deleteSiteModalDefinition}
            modalProps={{}}
            buttonProps={{ disabled: true }}
          />
          <h2>What can be done with a record: on phones a sheet</h2>
          <ActionsMenu {...menu} id="1" />
          <h2>The same in a row of a list, and not now</h2>
          <ActionsMenu {...menu} id="2" variant="overflow" />
          <ActionsMenu {...menu} id="3" variant="overflow" disabled />
        </div>
      </HashDialogsContext>
    </WidgetPage>
  );
}
