// The reworked asset lists grow page by page wherever assets are shown. So their loaders live here, and
// survive the way from the list to an asset and back.
import { useEffect } from 'react';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { type AppContext, useAppContext } from '../../core/context/app-context.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import { isAssetNavigationPath } from '../../core/router/page-paths.ts';
import { useLocation } from '../../core/router/router.tsx';
import { type ListAssetsBody, requestListAssets } from '../../core/service/assets.ts';
import { useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import * as assetCacheSlice from '../../core/store/slices/asset-cache.ts';
import * as assetsSlice from '../../core/store/slices/assets.ts';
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
  const list = useAssetPages({ isDisabled: !isShown || Boolean(DisplayNamePrefix) });
  const search = useAssetPages({ isDisabled: !isShown || !DisplayNamePrefix, DisplayNamePrefix });
  usePublishedLoader(list, setListAssetsV2);
  usePublishedLoader(search, setListAssetsSearch);
  useSearchReset(pathname);
}

/** One list of the current location, or of the whole project at its top. */
function useAssetPages({
  isDisabled,
  DisplayNamePrefix,
}: {
  isDisabled: boolean;
  DisplayNamePrefix?: string;
}) {
  const dispatch = useStoreDispatch();
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  const isSearch = Boolean(DisplayNamePrefix);
  const rootId = useProjectRootLocation()?.Id;
  const SitePath = toSitePath(locationId);

  return usePagedListLoader({
    api: (body: ListAssetsBody) => requestListAssets(body),
    body: { SitePath, Recursive: false, ...(isSearch && { DisplayNamePrefix }) },
    isDisabled,
    defaultIsLoading: !isSearch,
    onRequestFinished: ({ NextToken }, answer, isAutoRefresh) => {
      if (!answer) return;
      const page = {
        SitePath: locationId === rootId ? undefined : SitePath,
        AssetList: answer.AssetList,
        hasNextToken: Boolean(answer.NextToken),
        isSearch,
      };
      if (NextToken) {
        dispatch(assetCacheSlice.addAssets(page));
        dispatch(assetsSlice.addAssets(page));
      } else {
        const firstPage = { ...page, Recursive: false, isAutoRefresh };
        dispatch(assetCacheSlice.setAssets(firstPage));
        dispatch(assetsSlice.setAssets(firstPage));
      }
    },
  });
}

function usePublishedLoader(
  { listLoader, forceReload }: ReturnType<typeof usePagedListLoader>,
  publish: (pages: AppContext['listAssetsV2']) => void,
): void {
  useEffect(() => publish({ listLoader, reload: forceReload }), [listLoader, forceReload, publish]);
}

/** Who leaves the assets begins anew when he comes back. */
function useSearchReset(pathname: string): void {
  const dispatch = useStoreDispatch();
  const isElsewhere = pathname !== '/' && !isAssetNavigationPath(pathname);
  useEffect(() => {
    if (isElsewhere) dispatch(assetsSlice.setAssetFilter({ assetFilter: '' }));
  }, [isElsewhere, dispatch]);
}
