/*
 * Fills the header strip for the open asset with its name, its location and its actions. The asset
 * comes from the app context and the location's name from the store. The actions need both an
 * asset and the right to change assets; the strip itself is there without them.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetParentLocationId } from '../../core/domain/asset-location.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { AssetActionsDropdown } from './AssetActionsDropdown.tsx';
import { HeaderStrip } from './HeaderStrip.tsx';

interface AssetHeaderDesktopProps {
  /**
   * Without this callback the header leaves out the button for adding a position, and the other
   * actions remain.
   */
  showAddPositionPairSensorModal?: () => void;
}

/** Names the open asset, and what can be done with it. */
export function AssetHeaderDesktop({ showAddPositionPairSensorModal }: AssetHeaderDesktopProps) {
  const { t } = useTranslation();
  const { asset } = useAppContext().currentVirtualAsset;
  const canWrite = useOffersChanges('ASSET');
  // Stays undefined while no asset is known or its location is not in the store, and the strip
  // then shows no details.
  const locationName = useStoreSelector(
    ({ locations }) =>
      asset && locations.locationsById[getAssetParentLocationId(asset) ?? '']?.DisplayName,
  );
  return (
    <HeaderStrip
      data-cy="asset-header"
      name={asset?.DisplayName}
      details={locationName}
      actions={
        canWrite &&
        asset && (
          <>
            {showAddPositionPairSensorModal && (
              <AppButton
                variant="primary"
                data-cy="add-position"
                onClick={showAddPositionPairSensorModal}
              >
                {t('position.add')}
              </AppButton>
            )}
            <AssetActionsDropdown asset={asset} />
          </>
        )
      }
    />
  );
}
