/*
 * Opens the dialogs of the app from a row of buttons, and adds flash messages from a second row.
 * The dialogs come from one table of components and props, and the name of the open one is local
 * state, so no more than one is open at a time. The messages take another path: a button
 * dispatches an alert to the store, and AlertFlashbar stands below the buttons to show them.
 */
import { type ComponentType, useState } from 'react';
import { useStoreDispatch } from '../../src/core/store/hooks.ts';
import { type AlertType, addAlert } from '../../src/core/store/slices/alerts.ts';
import { AppButton } from '../../src/widgets/buttons/AppButton.tsx';
import { LabeledField } from '../../src/widgets/containers/LabeledField.tsx';
import { AlertFlashbar } from '../../src/widgets/dialogs/AlertFlashbar.tsx';
import { ConfirmModal } from '../../src/widgets/dialogs/ConfirmModal.tsx';
import { FullscreenModal } from '../../src/widgets/dialogs/FullscreenModal.tsx';
import {
  ResponsiveModal,
  type ResponsiveModalProps,
} from '../../src/widgets/dialogs/ResponsiveModal.tsx';
import { AppInput } from '../../src/widgets/forms/AppInput.tsx';
import { ResponsiveSelect } from '../../src/widgets/selects/ResponsiveSelect.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './states.module.css';

/**
 * Most dialogs in the table spread these props and change one or two of them. The input's change
 * handler does nothing, so its text stays "Hall 2" whatever one types.
 */
const rename: ResponsiveModalProps = {
  header: 'Rename gateway',
  cancelText: 'Cancel',
  confirmText: 'Save',
  children: (
    <LabeledField label="The new name shows in all lists." hintTextAbove="Name">
      <AppInput value="Hall 2" onChange={() => {}} />
    </LabeledField>
  ),
};
const roles = ['Administrator', 'Technician', 'Viewer'].map((label) => ({ value: label, label }));

/**
 * The key of an entry is both the text of its button and the value that opens it, so keys must
 * differ and none may be empty. No entry has an onDismiss, since Dialogs adds it.
 */
const dialogs: Record<string, [ComponentType<ResponsiveModalProps>, ResponsiveModalProps]> = {
  responsive: [ResponsiveModal, rename],
  'with a title': [ResponsiveModal, { ...rename, containerTitle: 'Pump 4, hall 2' }],
  loading: [ConfirmModal, { ...rename, confirmLoading: true }],
  disabled: [ResponsiveModal, { ...rename, confirmDisabled: true }],
  'select in a dialog': [
    ConfirmModal,
    { ...rename, children: <ResponsiveSelect options={roles} placeholder="Choose a role" /> },
  ],
  'long title': [
    FullscreenModal,
    {
      header: 'Measurements of the old pump 4 (hall 2)',
      cancelText: 'Back',
      noBackground: true,
      children: <p>2.4 mm/s</p>,
    },
  ],
};

export function Page() {
  return (
    <WidgetPage>
      <Dialogs />
      <Alerts />
    </WidgetPage>
  );
}

function Dialogs() {
  const [open, setOpen] = useState('');
  // At first the name is empty and finds no entry, so the empty array leaves both parts undefined
  // and no dialog renders. The capital letter in Dialog matters: JSX takes a lowercase name for an
  // HTML tag.
  const [Dialog, props] = dialogs[open] ?? [];
  return (
    <div className={styles.row}>
      {Object.keys(dialogs).map((name) => (
        <AppButton key={name} onClick={() => setOpen(name)}>
          {name}
        </AppButton>
      ))}
      {Dialog && <Dialog {...props} onDismiss={() => setOpen('')} />}
    </div>
  );
}

const alertTypes: AlertType[] = ['info', 'success', 'warning', 'error'];

function Alerts() {
  const dispatch = useStoreDispatch();
  const [count, setCount] = useState(1);
  // Setting the count does not change the variable in this call, so the first click still adds
  // "Message 1" with key "1", and the next render counts from 2. That gives each alert a key of
  // its own while the component stays mounted.
  const add = (alertType: AlertType, dismissible = true) => {
    setCount(count + 1);
    const content = [`Message ${count}`];
    dispatch(addAlert({ key: `${count}`, content, alertType, dismissible, onUserDismiss() {} }));
  };
  return (
    <>
      <h2>Flash messages</h2>
      <div className={styles.row}>
        {alertTypes.map((type) => (
          <AppButton key={type} onClick={() => add(type)}>
            {type}
          </AppButton>
        ))}
        <AppButton onClick={() => add('warning', false)}>lasting</AppButton>
      </div>
      <AlertFlashbar />
    </>
  );
}
