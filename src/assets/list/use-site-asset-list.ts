import { useMemo } from 'react';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { byAggregatedAssetState } from '../../core/domain/asset-order.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, isPathOrBelow, toSitePath } from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { getListedSite } from '../../core/store/slices/asset-lists.ts';
import { AllAssetsListKey } from '../../core/store/slices/assets.ts';

export const noAssets: AssetItem[] = [];

/** The assets of the current location, the worst first. None until the service has listed them. */
export function useSiteAssetList(): AssetItem[] {
  const { assetsSlice, isFeatureFlagEnabled } = useAppContext();
  const { assetLists, positionLists } = assetsSlice;
  const isReworked = isFeatureFlagEnabled('listAssetsRework');
  const key = useSiteListKey();
  const isKnown = useSiteListCoverage() !== undefined;
  return useMemo(() => {
    if (!isKnown) return noAssets;
    // The service keeps the order of its reworked lists.
    if (isReworked) return assetLists[key] ?? noAssets;
    return Object.keys(assetLists)
      .filter((listKey) => isPathOrBelow(getListedSite(listKey), getListedSite(key)))
      .flatMap((listKey) => assetLists[listKey] ?? noAssets)
      .sort(byAggregatedAssetState(positionLists));
  }, [isKnown, isReworked, key, assetLists, positionLists]);
}

/** How far the list of the current location is known. Nothing until the service has told it. */
export function useSiteListCoverage() {
  return useAppContext().assetsSlice.coverage[useSiteListKey()];
}

/** Whether there are more assets and positions here than the older lists have room for. */
export function useIsSiteListCutShort(): boolean {
  const isReworked = useAppContext().isFeatureFlagEnabled('listAssetsRework');
  const isPart = useSiteListCoverage() === 'part';
  return isPart && !isReworked;
}

function useSiteListKey(): string {
  const isReworked = useAppContext().isFeatureFlagEnabled('listAssetsRework');
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  const rootId = useProjectRootLocation()?.Id;
  const isWholeProject = isReworked && (!locationId || locationId === rootId);
  return isWholeProject ? AllAssetsListKey : toListKey(locationId);
}

const toListKey = (locationId: string) => getAssetsPagePath({ SitePath: toSitePath(locationId) });
