/*
 * Offers a button that opens the pairing dialog for a given position, starting at the step
 * PAIR_SENSOR. The hook supplies both the dialog and the function that shows it, and the component
 * renders the two independently.
 */
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { AppButton, type AppButtonProps } from '../../widgets/buttons/AppButton.tsx';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { useAddPositionPairSensorModal } from '../../widgets/sensor-buttons/use-add-position-pair-sensor-modal.ts';

interface PairSensorButtonProps {
  position: PositionItem;
  /** The position is known to have no sensor. */
  isFree: boolean;
  /**
   * Stays unset as long as the button is not rendered.
   */
  buttonRef?: AppButtonProps['ref'];
}

/** For the phone app. The dialog can also be opened by the address, as for a new position. */
export function PairSensorButton({ position, isFree, buttonRef }: PairSensorButtonProps) {
  const { t } = useTranslation();
  const canPair = useHasAccess('WRITE', 'SENSOR');
  // A missing right to sensors hides the button, whereas this only disables it.
  const isWriteDisabled = useWriteDisabled('ASSET');
  const { addPositionPairSensorModal, showAddPositionPairSensorModal } =
    useAddPositionPairSensorModal({
      initialPairingPosition: position,
      initialStep: 'PAIR_SENSOR',
    });
  // The dialog stands outside the condition: losing the right, or isFree turning false, removes
  // the button but does not close a dialog in use.
  return (
    <>
      {isNativeApp() && canPair && isFree && (
        <AppButton
          ref={buttonRef}
          data-cy="pair-sensor"
          variant="primary"
          disabled={isWriteDisabled}
          onClick={showAddPositionPairSensorModal}
        >
          {t('sensor.add_sensor')}
        </AppButton>
      )}
      {addPositionPairSensorModal}
    </>
  );
}
