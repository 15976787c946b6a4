/*
 * Brings together the loaded assets, the user's rights and the rules for adding assets, and hands
 * them to the mobile list. Who can't write gets no add button at all, while one who can may still
 * find it disabled.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { addAssetModalDefinition } from '../../widgets/hash-dialogs/definitions.ts';
import { ModalButton } from '../../widgets/hash-dialogs/ModalButton.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { AssetListMobile } from './AssetListMobile.tsx';
import { useAssetCreation, useAssetList } from './use-asset-list.ts';

/** The assets of the current location on a phone. */
export function AssetListScreen() {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const canWrite = useOffersChanges('ASSET');
  const list = useAssetList();
  const creation = useAssetCreation();

  // Shared by the button above the list and the one in the empty state, so that both open the same
  // dialog with the same props.
  const addButton = {
    modalDefinition: addAssetModalDefinition,
    modalProps: creation.dialogProps,
  };
  // Applies to both buttons. Being offline is enough, whatever the creation rules say.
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
        <EmptyState title={t('asset.empty-title')} description={t('asset.empty-description')}>
          {canWrite && <ModalButton {...addButton} buttonProps={{ disabled }} noModal />}
        </EmptyState>
      }
    />
  );
}
