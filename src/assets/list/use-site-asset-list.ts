import { useMemo } from 'react';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { byAggregatedAssetState } from '../../core/domain/asset-order.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, toSitePath } from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AllAssetsListKey } from '../../core/store/slices/assets.ts';

const none: AssetItem[] = [];

/** The assets of the current location, the worst first. */
export function useSiteAssetList(includeChildSites: boolean): AssetItem[] {
  const { assetsSlice, isFeatureFlagEnabled } = useAppContext();
  const { assetLists, positionLists } = assetsSlice;
  const isReworked = isFeatureFlagEnabled('listAssetsRework');
  const keys = useSiteListKeys(includeChildSites);
  return useMemo(() => {
    // The service keeps the order of its reworked lists.
    if (isReworked) return assetLists[keys[0]] ?? none;
    return keys
      .flatMap((key) => assetLists[key] ?? none)
      .sort(byAggregatedAssetState(positionLists));
  }, [isReworked, keys, assetLists, positionLists]);
}

/** How many assets the current location has, once the service has said so. */
export function useSiteAssetCount(): number | undefined {
  const { assetLists } = useAppContext().assetsSlice;
  const keys = useSiteListKeys(true);
  if (!assetLists[keys[0]]) return undefined;
  return keys.reduce((count, key) => count + (assetLists[key]?.length ?? 0), 0);
}

type ListKeys = [own: string, ...childSites: string[]];

/** The lists that make up that of the current location. */
function useSiteListKeys(includeChildSites: boolean): ListKeys {
  const isReworked = useAppContext().isFeatureFlagEnabled('listAssetsRework');
  const { currentLocationId = '', locationsById } = useStoreSelector(({ locations }) => locations);
  const rootId = useProjectRootLocation()?.Id;
  return useMemo<ListKeys>(() => {
    const isWholeProject = isReworked && (!currentLocationId || currentLocationId === rootId);
    const own = isWholeProject ? AllAssetsListKey : toListKey(currentLocationId);
    if (isReworked || !includeChildSites) return [own];
    const childSites = Object.values(locationsById).filter(
      ({ ParentId }) => ParentId !== '' && ParentId === currentLocationId,
    );
    return [own, ...childSites.map(({ Id }) => toListKey(Id))];
  }, [isReworked, includeChildSites, currentLocationId, locationsById, rootId]);
}

const toListKey = (locationId: string) => getAssetsPagePath({ SitePath: toSitePath(locationId) });
