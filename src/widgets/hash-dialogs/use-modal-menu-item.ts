import { useTranslation } from 'react-i18next';
import type { ComponentEvent } from '../../kit/index.ts';
import type { ModalActionDefinition } from './definitions.ts';
import type { HashDialogId, HashDialogProps } from './dialog-props.ts';
import { type HashModalOptions, useHashModal } from './use-hash-modal.tsx';

/** An item of a button dropdown that opens a dialog. Tell it of every click on the menu. */
export function useModalMenuItem<Id extends HashDialogId>(
  modalDefinition: ModalActionDefinition<Id>,
  props: HashDialogProps[Id],
  { isStray }: Pick<HashModalOptions<Id>, 'isStray'> = {},
) {
  const { t } = useTranslation();
  const { modal, showModal } = useHashModal({ modalDefinition, props, isStray });
  const { id, text } = modalDefinition;
  return {
    modal,
    item: { id, text: t(text) },
    onClick: ({ detail }: ComponentEvent<{ id: string }>) => {
      if (detail.id === id) showModal();
    },
  };
}
