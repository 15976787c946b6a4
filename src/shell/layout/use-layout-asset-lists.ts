// The reworked asset lists grow page by page wherever assets are shown. So their loaders live here, and
// survive the way from the list to an asset and back.
import { useEffect, useLayoutEffect } from 'react';
import { useStore } from 'react-redux';
import { useSiteListCoverage } from '../../assets/list/use-site-asset-list.ts';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { type ListLoader, useAppContext } from '../../core/context/app-context.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import { isAssetNavigationPath } from '../../core/router/page-paths.ts';
import { useLocation } from '../../core/router/router.tsx';
import { requestListAssetPage } from '../../core/service/assets.ts';
import { useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { setAssetFilter } from '../../core/store/slices/asset-lists.ts';
import type { StoreState } from '../../core/store/state.ts';
import { usePagedListLoader } from '../../widgets/list-loader/use-paged-list-loader.ts';

export function useLayoutAssetLists(): void {
  const { isFeatureFlagEnabled, assetsSlice, setListAssetsV2, setListAssetsSearch } =
    useAppContext();
  const { pathname } = useLocation();
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId);
  const isReworked = isFeatureFlagEnabled('listAssetsRework');
  const DisplayNamePrefix = isFeatureFlagEnabled('assetSearch')
    ? assetsSlice.assetFilter
    : undefined;

  const rootId = useProjectRootLocation()?.Id;
  const isShown = isReworked && Boolean(locationId && rootId) && isAssetNavigationPath(pathname);
  // The page beside the search shows an asset of this list.
  const isListed = useSiteListCoverage() !== undefined;
  const isListEnough = Boolean(DisplayNamePrefix) && isListed;
  const list = useAssetPages({ isDisabled: !isShown || isListEnough });
  const search = useAssetPages({ isDisabled: !isShown || !DisplayNamePrefix, DisplayNamePrefix });
  useEffect(() => setListAssetsV2(list), [list, setListAssetsV2]);
  useEffect(() => setListAssetsSearch(search), [search, setListAssetsSearch]);
  useSearchReset(pathname);
  useSearchOfLocation(locationId);
}

/** One list of the current location, or of the whole project at its top. */
function useAssetPages({
  isDisabled,
  DisplayNamePrefix,
}: {
  isDisabled: boolean;
  DisplayNamePrefix?: string;
}): ListLoader {
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  const rootId = useProjectRootLocation()?.Id;
  const { listLoader } = usePagedListLoader({
    api: requestListAssetPage,
    body: {
      SitePath: toSitePath(locationId),
      isRoot: locationId === rootId,
      ...(DisplayNamePrefix && { DisplayNamePrefix }),
    },
    isDisabled,
    defaultIsLoading: !DisplayNamePrefix,
  });
  return listLoader;
}

/** Who leaves the assets begins anew when he comes back. */
function useSearchReset(pathname: string): void {
  const dispatch = useStoreDispatch();
  const isElsewhere = pathname !== '/' && !isAssetNavigationPath(pathname);
  useEffect(() => {
    if (isElsewhere) dispatch(setAssetFilter({ assetFilter: '' }));
  }, [isElsewhere, dispatch]);
}

/** What was found at one location is no answer for another. */
function useSearchOfLocation(locationId: string | undefined): void {
  const { dispatch, getState } = useStore<StoreState>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the user goes elsewhere
  useLayoutEffect(() => {
    const { assetFilter } = getState().assets;
    if (assetFilter) dispatch(setAssetFilter({ assetFilter }));
  }, [locationId, dispatch, getState]);
}
