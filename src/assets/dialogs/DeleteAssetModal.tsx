/*
 * Reads what an asset still contains and allows its deletion only when that reading is complete
 * and shows no sensors and no positions. Sensors can be removed from within the dialog, after
 * which the same check decides again. A successful deletion takes the record out of the store and
 * then passes the asset list to the hook that leaves the page. The dialog body follows the
 * reading: a spinner, a failure with a retry, or the button for the sensors.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type AssetItem, fromAssetItem } from '../../core/domain/assets.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { requestDeleteAsset } from '../../core/service/assets.ts';
import { useCurrentLocation, useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { deleteAsset } from '../../core/store/slices/asset-lists.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { LoadFailure } from '../../widgets/tables/LoadFailure.tsx';
import { DeleteSensorsButton } from '../sensor-removal/DeleteSensorsButton.tsx';
import { CentredSpinner } from './CentredSpinner.tsx';
import { useAssetContents } from './use-asset-contents.ts';
import { useLeavePage } from './use-leave-page.ts';

interface DeleteAssetModalProps {
  asset: AssetItem;
  onDismiss: () => void;
}

/** Deletes an asset, once it has neither sensors nor positions left. */
export function DeleteAssetModal({ asset, onDismiss }: Partial<DeleteAssetModalProps>) {
  // The key gives another asset a fresh dialog, so hadSensor and a running request's state do not
  // carry over.
  return (
    asset && <CheckedDeletion key={asset.Id} asset={asset} onDismiss={onDismiss ?? (() => {})} />
  );
}

function CheckedDeletion({ asset, onDismiss }: DeleteAssetModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const locationId = useCurrentLocation()?.Id ?? '';
  const leavePage = useLeavePage();
  // Tells leavePage whether the page shown is the one of this asset, as the dialog may be opened
  // from elsewhere.
  const isOwnPage = useStoreSelector(({ pathContext }) => pathContext.AssetId === asset.Id);
  const dispatch = useStoreDispatch();
  const { positions, sensors, isRead, hasFailed, retry } = useAssetContents(asset);
  // Keeps the text about sensors in place once the list has become empty; sensors.length alone
  // would switch it in the middle of the task.
  const [hadSensor, setHadSensor] = useState(false);

  const name = asset.DisplayName;
  // The same record goes into the request and into the store action, so both mean the same asset.
  const record = fromAssetItem(asset);
  const { loading, onConfirm } = useConfirmRequest({
    request: requestDeleteAsset(record),
    successPhrase: 'asset.removed',
    successArgs: { name },
    onSuccess: () => {
      // isOwnPage is a constant of the render that made this callback, so removing the record
      // first does not change what leavePage is told.
      dispatch(deleteAsset({ asset: record }));
      leavePage(PagePaths.assetList({ Id: locationId }), isOwnPage);
    },
    onDismiss,
  });
  // isRead matters here: lists that are empty because nothing has arrived yet must not enable the
  // deletion.
  const isEmpty = isRead && sensors.length === 0 && positions.length === 0;
  return (
    <ConfirmModal
      data-cy="delete-asset-modal"
      header={t('common.delete_modal_header', { name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={isWriteDisabled || !isEmpty}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      {hadSensor || sensors.length > 0
        ? t('asset.delete_modal_body_with_sensor')
        : t('asset.delete_modal_body', { name })}
      {isRead && (
        <DeleteSensorsButton
          asset={asset}
          sensors={sensors}
          positions={positions}
          setHadSensor={setHadSensor}
        />
      )}
      {!isRead && (hasFailed ? <LoadFailure onRetry={retry} /> : <CentredSpinner />)}
    </ConfirmModal>
  );
}
