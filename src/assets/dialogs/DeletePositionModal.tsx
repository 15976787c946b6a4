/*
 * Deletes a position of an asset after checking that it is not in use. Opening the dialog requests
 * the sensors of the position, but the list itself is taken from the store, where it is filed
 * under the page path of the position. That list and the state of the position together decide on
 * the text and the confirm button. After a success the asset's details page is the place to go,
 * and the record leaves the store.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getAssetStateInfo } from '../../core/domain/asset-states.ts';
import { type AssetItem, fromPositionItem, type PositionItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath } from '../../core/domain/ids.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { requestDeleteAsset } from '../../core/service/assets.ts';
import { requestListSensors } from '../../core/service/sensors.ts';
import { isRequestPending, useRequest } from '../../core/service/use-request.ts';
import { useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { deleteAsset } from '../../core/store/slices/asset-lists.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { DeleteSensorsButton } from '../sensor-removal/DeleteSensorsButton.tsx';
import { CentredSpinner } from './CentredSpinner.tsx';
import { useLeavePage } from './use-leave-page.ts';

interface DeletePositionModalProps {
  /** That the position belongs to. */
  asset: AssetItem;
  position: PositionItem;
  /**
   * Blocks the deletion in addition to the write right; the button that removes sensors does not
   * depend on it.
   */
  disabled?: boolean;
  onDismiss: () => void;
}

/** Deletes a position, once it has no sensor left. */
export function DeletePositionModal({
  asset,
  position,
  onDismiss = () => {},
  ...props
}: Partial<DeletePositionModalProps>) {
  // Both records are needed: the position is what gets deleted, the asset supplies the page to
  // return to. The key starts the state afresh for another position.
  return (
    asset &&
    position && <CheckedDeletion key={position.Id} {...props} {...{ asset, position, onDismiss }} />
  );
}

function CheckedDeletion({
  asset,
  position,
  disabled = false,
  onDismiss,
}: DeletePositionModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const leavePage = useLeavePage();
  const isOwnPage = useStoreSelector(({ pathContext }) => pathContext.PositionId === position.Id);
  const dispatch = useStoreDispatch();
  const record = fromPositionItem(position);
  const { SitePath, AssetPath } = record;
  // Only the status is used from the request. Its data is read through the selector below, so
  // later changes to the stored list show up here too.
  const { status } = useRequest(requestListSensors, { SitePath, AssetPath });
  const isReading = isRequestPending(status);
  // Undefined as long as the store has no list under this path, hence the optional access in
  // isInUse.
  const sensors = useStoreSelector((state) => state.sensors[getAssetsPagePath(record)]);
  const [hadSensor, setHadSensor] = useState(false);

  const name = position.DisplayName;
  const { loading, onConfirm } = useConfirmRequest({
    request: requestDeleteAsset(record),
    successPhrase: 'position.removed',
    successArgs: { count: 1 },
    onSuccess: () => {
      // The store still holds the position when leavePage is called. DeleteAssetModal does these
      // two steps in the opposite order.
      leavePage(PagePaths.assetDetails(asset), isOwnPage);
      dispatch(deleteAsset({ asset: record }));
    },
    onDismiss,
  });
  // Either sign is enough: a listed sensor, or a state other than UNKNOWN. A position without a
  // State counts as UNKNOWN. So an empty list with State undefined gives false and allows the
  // deletion, while an empty list with another state still gives true.
  const isInUse = Boolean(sensors?.length) || (position.State ?? 'UNKNOWN') !== 'UNKNOWN';
  return (
    <ConfirmModal
      data-cy="delete-position-modal"
      header={t('position.delete_modal_header', { name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={disabled || isWriteDisabled || isInUse}
      confirmLoading={loading || isReading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      {hadSensor || isInUse
        ? t('position.delete_modal_body_with_sensor')
        : t('position.delete_modal_body', { name })}
      {isReading ? (
        <CentredSpinner />
      ) : (
        <DeleteSensorsButton
          sensors={sensors}
          setHadSensor={setHadSensor}
          disabled={!getAssetStateInfo(position.State).canDeleteSensor}
        />
      )}
    </ConfirmModal>
  );
}
