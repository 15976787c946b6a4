import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { AssetHeaderHeight } from '../../core/context/layout-heights.ts';
import { getAssetParentLocationId } from '../../core/domain/asset-location.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { AssetActionsDropdown } from './AssetActionsDropdown.tsx';
import styles from './asset-header.module.css';

interface AssetHeaderDesktopProps {
  showAddPositionPairSensorModal?: () => void;
}

/** Names the open asset, and what can be done with it. */
export function AssetHeaderDesktop({ showAddPositionPairSensorModal }: AssetHeaderDesktopProps) {
  const { t } = useTranslation();
  const { asset } = useAppContext().currentVirtualAsset;
  const canWrite = useHasAccess('WRITE', 'ASSET');
  const locationName = useStoreSelector(
    ({ locations }) =>
      asset && locations.locationsById[getAssetParentLocationId(asset) ?? '']?.DisplayName,
  );
  return (
    <header className={styles.strip} style={{ height: AssetHeaderHeight }} data-cy="asset-header">
      {asset && (
        <>
          <h1 className={styles.name} title={asset.DisplayName}>
            {asset.DisplayName}
          </h1>
          {canWrite && (
            <div className={styles.actions}>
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
            </div>
          )}
          {locationName && <div className={styles.details}>{locationName}</div>}
        </>
      )}
    </header>
  );
}
