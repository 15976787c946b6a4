/*
 * Joins a button to a dialog of the registry: useHashModal supplies the dialog and the function
 * that opens it, and the definition supplies the label. With noModal the button still opens the
 * dialog but does not render it.
 */
import { useTranslation } from 'react-i18next';
import { AppButton, type AppButtonProps } from '../buttons/AppButton.tsx';
import type { ModalActionDefinition } from './definitions.ts';
import type { HashDialogId, HashDialogProps } from './dialog-props.ts';
import { useHashModal } from './use-hash-modal.tsx';

interface ModalButtonProps<Id extends HashDialogId> {
  modalDefinition: ModalActionDefinition<Id>;
  /**
   * The type follows from the definition's id, so the props of another dialog do not compile.
   */
  modalProps: HashDialogProps[Id];
  buttonProps?: AppButtonProps;
  /** The page shows the dialog elsewhere. */
  noModal?: boolean;
}

/** A button that opens a dialog, and is labelled with its title. */
export function ModalButton<Id extends HashDialogId>({
  modalDefinition,
  modalProps,
  buttonProps,
  noModal = false,
}: ModalButtonProps<Id>) {
  const { t } = useTranslation();
  const { modal, showModal } = useHashModal({ modalDefinition, props: modalProps });
  // The click handler comes after the spread, so one in buttonProps is replaced.
  return (
    <>
      <AppButton {...buttonProps} onClick={showModal}>
        {t(modalDefinition.text)}
      </AppButton>
      {!noModal && modal}
    </>
  );
}
