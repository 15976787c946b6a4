/*
 * Offers to edit, move or delete one asset, each through a dialog that is handed the asset. The
 * right to write is not asked for here, so whoever renders the menu has to do that first. Whether
 * the asset can be moved is decided by a hook of its own, from the reach of the user and two
 * feature flags.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import { ActionsMenu, createDialogEntry } from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { useSiteAccess } from '../../widgets/locations/use-site-access.ts';

interface AssetActionsMenuProps {
  asset: AssetItem;
  /** Three dots, for the row of a list. */
  variant?: 'overflow';
}

/** What can be done with an asset itself. */
export function AssetActionsMenu({ asset, variant }: AssetActionsMenuProps) {
  const { t } = useTranslation();
  // Read twice below: it hides the option and leaves out its dialog. The two have to agree, or an
  // option would lead nowhere.
  const canMove = useCanMoveAssets();
  return (
    <ActionsMenu
      id={asset.Id}
      variant={variant}
      ariaLabel={t('mobile_options.asset')}
      options={[
        { value: 'edit', label: t('asset.edit') },
        { value: 'move', label: t('asset.move.label'), visible: canMove },
        { value: 'delete', label: t('asset.delete') },
      ]}
      actionModals={{
        edit: createDialogEntry('editAsset', { asset }),
        ...(canMove && { move: createDialogEntry('moveAsset', { asset }) }),
        delete: createDialogEntry('deleteAsset', { asset }),
      }}
    />
  );
}

/** There has to be somewhere else to go. */
export function useCanMoveAssets(): boolean {
  const { canAccessMultipleSites } = useSiteAccess();
  const { isFeatureFlagEnabled } = useAppContext();
  const isMovable =
    isFeatureFlagEnabled('listAssetsRework') && isFeatureFlagEnabled('assetMovement');
  return isMovable && canAccessMultipleSites;
}
