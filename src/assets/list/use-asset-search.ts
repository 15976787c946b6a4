import { useEffect, useMemo, useState } from 'react';
import { useStore } from 'react-redux';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import { isPathOrBelow, parseAssetId, toSitePath } from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { setAssetFilter } from '../../core/store/slices/asset-lists.ts';
import { SearchListKey } from '../../core/store/slices/assets.ts';
import type { StoreState } from '../../core/store/state.ts';
import { noAssets } from './use-site-asset-list.ts';

/** In ms: the service is asked once the user pauses. */
const SearchDelay = 500;

/** What the user searches for, and what the service has found where it does the searching. */
export function useAssetSearch() {
  const { assetsSlice, isFeatureFlagEnabled } = useAppContext();
  const { assetFilter = '', assetLists, coverage } = assetsSlice;
  const isServiceSearch =
    isFeatureFlagEnabled('listAssetsRework') && isFeatureFlagEnabled('assetSearch');
  const [searchText, setSearchText] = useState(assetFilter);
  const { dispatch, getState } = useStore<StoreState>();

  useEffect(() => {
    if (!isServiceSearch) return;
    const timer = setTimeout(() => {
      const isNew = searchText !== (getState().assets.assetFilter ?? '');
      if (isNew) dispatch(setAssetFilter({ assetFilter: searchText }));
    }, SearchDelay);
    return () => clearTimeout(timer);
  }, [searchText, isServiceSearch, dispatch, getState]);

  const isShown = isServiceSearch && assetFilter !== '' && searchText !== '';
  const found = useAssetsHere(assetLists[SearchListKey] ?? noAssets);
  return {
    searchText,
    setSearchText,
    isServiceSearch,
    /** Nothing while the location's own list is to be shown. */
    found: isShown ? found : undefined,
    coverage: coverage[SearchListKey],
  };
}

/** Without those that were moved away since the service has found them. */
function useAssetsHere(assets: AssetItem[]): AssetItem[] {
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  return useMemo(() => {
    const sitePath = toSitePath(locationId);
    return assets.filter(({ Id, ParentId }) =>
      isPathOrBelow(toSitePath(ParentId) || (parseAssetId(Id)?.SitePath ?? ''), sitePath),
    );
  }, [assets, locationId]);
}
