import { useTranslation } from 'react-i18next';
import { showSuccessAlert } from '../../core/alerts.ts';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { addAssetModalDefinition } from '../../widgets/hash-dialogs/definitions.ts';
import { ModalButton } from '../../widgets/hash-dialogs/ModalButton.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { LoadFailure } from '../../widgets/tables/LoadFailure.tsx';
import { AssetListMobile } from './AssetListMobile.tsx';
import { useAssetCreation, useAssetList } from './use-asset-list.ts';

/** The assets of the current location on a phone. */
export function AssetListScreen() {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const canWrite = useHasAccess('WRITE', 'ASSET');
  const list = useAssetList();
  const creation = useAssetCreation();
  const onSuccess = useGuidedSuccess();

  const addButton = {
    modalDefinition: addAssetModalDefinition,
    modalProps: { ...creation.dialogProps, onSuccess },
  };
  const disabled = !online || creation.disallowAssetCreation;
  return (
    <AssetListMobile
      {...list}
      disallowAssetCreationPopover={creation.isSiteMissing}
      actions={
        canWrite && (
          <ModalButton
            {...addButton}
            buttonProps={{ variant: 'primary', disabled, 'data-cy': 'add-asset' }}
          />
        )
      }
      empty={
        list.status === 'failed' ? (
          <LoadFailure onRetry={list.reload} />
        ) : (
          <EmptyState title={t('asset.empty-title')} description={t('asset.empty-description')}>
            {canWrite && <ModalButton {...addButton} buttonProps={{ disabled }} noModal />}
          </EmptyState>
        )
      }
    />
  );
}

/** Who follows the guide is told, for as long as he wants to read it, that this step is done. */
function useGuidedSuccess() {
  const isGuided = useStoreSelector(
    ({ userSettings }) => userSettings.gettingStartedState === 'EXECUTE_STEP2',
  );
  if (!isGuided) return undefined;
  return (asset: AssetItem) => {
    void showSuccessAlert('asset.addSuccess', { name: asset.DisplayName, Asset: asset }, 0);
  };
}
