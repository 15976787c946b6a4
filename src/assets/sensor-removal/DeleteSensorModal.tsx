/*
 * Asks for confirmation and then removes the sensor from its position, on the server first and in
 * the store after that. Confirming is disabled, with a warning shown, while writing is disabled or
 * the position's state forbids the removal. useConfirmRequest runs the removal and supplies the
 * loading state and the handler for the button.
 */
import { useTranslation } from 'react-i18next';
import { showSuccessAlert } from '../../core/alerts.ts';
import { getAssetStateInfo } from '../../core/domain/asset-states.ts';
import { fromPositionItem, type PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { requestGetProject } from '../../core/service/projects.ts';
import { requestDeleteSensor } from '../../core/service/sensors.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import { updatePositionDeleteSensor } from '../../core/store/slices/asset-lists.ts';
import { AdapterStatusIndicator } from '../../widgets/adapters/AdapterStatusIndicator.tsx';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';

interface DeleteSensorModalProps {
  sensor?: Sensor;
  /** That the sensor is paired with. */
  position: PositionItem;
  onDismiss: () => void;
}

/** Takes the sensor away from a position that has no open anomaly. */
export function DeleteSensorModal({ sensor, position, onDismiss }: DeleteSensorModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('SENSOR');
  const dispatch = useStoreDispatch();
  // Either reason is enough to block, and both lead to the same warning text.
  const isBlocked = isWriteDisabled || !getAssetStateInfo(position.State).canDeleteSensor;

  async function removeSensor(physicalId: string) {
    // Comes first and is awaited: if it rejects, neither the success message nor the change in the
    // store happens, and the position keeps its sensor on screen.
    await requestDeleteSensor({ PhysicalId: physicalId }).doRequest();
    void showSuccessAlert('sensor.delete.success', { physicalId });
    // Updates the lists already loaded, so the position loses its sensor there without fetching
    // them again.
    dispatch(updatePositionDeleteSensor({ position: fromPositionItem(position) }));
    // A recall may have been for this sensor.
    await requestGetProject().doRequest();
  }
  // Without a sensor or its PhysicalId there is no request to run. The promise given here also
  // covers fetching the project, so it settles after that and not right after the deletion.
  const { loading, onConfirm } = useConfirmRequest({
    request: sensor?.PhysicalId ? { doRequest: () => removeSensor(sensor.PhysicalId) } : undefined,
    onDismiss,
  });
  return (
    <ConfirmModal
      data-cy="delete-sensor-modal"
      header={t('sensor.delete.modal_header', { name: position.DisplayName })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={isBlocked}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      {t('sensor.delete.modal_body')}
      {isBlocked && (
        <AdapterStatusIndicator type="warning" addLineBreak="before">
          {t('sensor.delete.disabled')}
        </AdapterStatusIndicator>
      )}
    </ConfirmModal>
  );
}
