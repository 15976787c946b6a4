import { useMemo } from 'react';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { byAggregatedAssetState } from '../../core/domain/asset-order.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, toSitePath } from '../../core/domain/ids.ts';
import type { Location } from '../../core/domain/locations.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AllAssetsListKey } from '../../core/store/slices/assets.ts';

const none: AssetItem[] = [];

/** The assets of the current location, the worst first. */
export function useSiteAssetList(includeChildSites: boolean): AssetItem[] {
  const { assetsSlice, isFeatureFlagEnabled } = useAppContext();
  const { assetLists, positionLists } = assetsSlice;
  const isReworked = isFeatureFlagEnabled('listAssetsRework');
  const { currentLocationId, locationsById } = useStoreSelector(({ locations }) => locations);
  const key = useSiteListKey();

  const sorted = useMemo(() => {
    if (isReworked || !currentLocationId) return none;
    const siteIds = includeChildSites
      ? [currentLocationId, ...getChildIds(locationsById, currentLocationId)]
      : [currentLocationId];
    return siteIds
      .flatMap((id) => assetLists[toListKey(id)] ?? none)
      .sort(byAggregatedAssetState(positionLists));
  }, [isReworked, includeChildSites, currentLocationId, locationsById, assetLists, positionLists]);

  // The service keeps the order of its reworked lists.
  return isReworked ? (assetLists[key] ?? none) : sorted;
}

/** Whether the service has said which assets the current location has. */
export function useIsSiteAssetListKnown(): boolean {
  return useAppContext().assetsSlice.assetLists[useSiteListKey()] !== undefined;
}

function useSiteListKey(): string {
  const isReworked = useAppContext().isFeatureFlagEnabled('listAssetsRework');
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId);
  const rootId = useProjectRootLocation()?.Id;
  const isWholeProject = isReworked && (!locationId || locationId === rootId);
  return isWholeProject ? AllAssetsListKey : toListKey(locationId ?? '');
}

const toListKey = (locationId: string) => getAssetsPagePath({ SitePath: toSitePath(locationId) });

function getChildIds(locationsById: Record<string, Location>, parentId: string): string[] {
  return Object.values(locationsById)
    .filter(({ ParentId }) => ParentId === parentId)
    .map(({ Id }) => Id);
}
