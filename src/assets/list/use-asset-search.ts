import { useEffect, useState } from 'react';
import { useStore } from 'react-redux';
import { useAppContext } from '../../core/context/app-context.tsx';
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
  return {
    searchText,
    setSearchText,
    isServiceSearch,
    /** Nothing while the location's own list is to be shown. */
    found: isShown ? (assetLists[SearchListKey] ?? noAssets) : undefined,
    coverage: coverage[SearchListKey],
  };
}
