import { useEffect } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import { PagePaths, PagePathTests } from '../../core/router/page-paths.ts';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** Beside the list there is room for an asset: the first one opens at once. */
export function useFirstAssetOpening([first]: AssetItem[]): void {
  const history = useHistory();
  const { hash } = useLocation();
  const isListPage = useIsListOfCurrentLocation();
  const path = isListPage && first ? PagePaths.assetDetails(first) : undefined;

  useEffect(() => {
    // Back leads past the list, which would only lead here again. A dialog stays open.
    if (path) history.replace(path + hash);
  }, [path, hash, history]);
}

/** The address is the first to change: until the rest follows, the assets are those of another location. */
function useIsListOfCurrentLocation(): boolean {
  const usesIds = useAppContext().isFeatureFlagEnabled('apiv2');
  const { pathname, search } = useLocation();
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  if (!PagePathTests.isAssetList(pathname)) return false;
  if (!usesIds) return pathname.startsWith(PagePaths.assetList({ Id: locationId }));
  return [null, locationId].includes(new URLSearchParams(search).get('location-id'));
}
