import { ModalActionRegistry } from '../hash-dialogs/definitions.ts';
import type { HashDialogProps } from '../hash-dialogs/dialog-props.ts';
import { useHashModal } from '../hash-dialogs/use-hash-modal.tsx';

/**
 * The dialog that adds a position to an asset or pairs a sensor with a position. Put the modal
 * anywhere into the page.
 */
export function useAddPositionPairSensorModal({
  initialStep = 'ADD_POSITION',
  ...props
}: HashDialogProps['addPosition']) {
  const modalDefinition =
    initialStep === 'ADD_POSITION'
      ? ModalActionRegistry.addPositionPairSensor_addPositionStep
      : ModalActionRegistry.addPositionPairSensor_pairSensorStep;
  const { modal, showModal, hideModal } = useHashModal<'addPosition' | 'pairSensor'>({
    modalDefinition,
    props: { ...props, initialStep },
  });
  return {
    addPositionPairSensorModal: modal,
    showAddPositionPairSensorModal: showModal,
    hideAddPositionPairSensorModal: hideModal,
  };
}
