import { useMemo } from 'react';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { byAggregatedAssetState } from '../../core/domain/asset-order.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import {
  getAssetsPagePath,
  isPathOrBelow,
  toLocationId,
  toSitePath,
} from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { getListedSite } from '../../core/store/slices/asset-lists.ts';
import { AllAssetsListKey } from '../../core/store/slices/assets.ts';

export const noAssets: AssetItem[] = [];

/** The assets of the current location, the worst first. None until the service has listed them. */
export function useSiteAssetList(): AssetItem[] {
  const { assetsSlice, isFeatureFlagEnabled } = useAppContext();
  const { assetLists, positionLists } = assetsSlice;
  const isReworked = isFeatureFlagEnabled('listAssetsRework');
  const locationsById = useStoreSelector(({ locations }) => locations.locationsById);
  const key = useSiteListKey();
  const coverage = useSiteListCoverage();
  return useMemo(() => {
    if (!coverage) return noAssets;
    // The service keeps the order of its reworked lists.
    if (isReworked) return assetLists[key] ?? noAssets;
    // An answer that was cut off doesn't tell that a site has gone.
    const isThere = (sitePath: string) =>
      coverage === 'whole' || locationsById[toLocationId(sitePath)] !== undefined;
    return Object.keys(assetLists)
      .filter((listKey) => {
        const sitePath = getListedSite(listKey);
        return isPathOrBelow(sitePath, getListedSite(key)) && isThere(sitePath);
      })
      .flatMap((listKey) => assetLists[listKey] ?? noAssets)
      .sort(byAggregatedAssetState(positionLists));
  }, [coverage, isReworked, key, locationsById, assetLists, positionLists]);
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
