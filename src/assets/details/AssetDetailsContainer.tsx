/*
 * Renders a titled container with the path to the location of an asset and the menu of its
 * actions. The location is derived from the asset itself; where there is none, the list of details
 * is left out and the title stays. The menu depends on the right to write, which it does not check
 * itself.
 */
import { useTranslation } from 'react-i18next';
import { getAssetParentLocationId } from '../../core/domain/asset-location.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { DetailList } from '../../widgets/containers/DetailList.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { LocationPath } from '../../widgets/locations/LocationPath.tsx';
import { AssetActionsMenu } from './AssetActionsMenu.tsx';
import { useScrollToTop } from './use-scroll-to-top.ts';

/** Says where an asset belongs, and what can be done with it. */
export function AssetDetailsContainer({ asset }: { asset: AssetItem }) {
  const { t } = useTranslation();
  const canWrite = useOffersChanges('ASSET');
  const locationId = getAssetParentLocationId(asset);
  // The id is passed, not the asset, so a refreshed object of the same machine does not count as
  // another one.
  useScrollToTop([asset.Id]);
  return (
    <AppContainer
      title={t('asset.details')}
      actions={canWrite && <AssetActionsMenu asset={asset} />}
      data-cy="asset-details"
    >
      {locationId && (
        <DetailList details={{ 'site.label': <LocationPath locationId={locationId} /> }} />
      )}
    </AppContainer>
  );
}
