import { useStore } from 'react-redux';
import { isFeatureFlagEnabled } from '../../core/domain/flags.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import type { Location } from '../../core/domain/locations.ts';
import { toPath } from '../../core/router/hash-history.ts';
import { isAssetNavigationPath, PagePaths, PagePathTests } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { setCurrentLocationId } from '../../core/store/slices/locations.ts';
import type { StoreState } from '../../core/store/state.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { findRoute } from '../pages/find-route.ts';

/** Goes over to another location, and there to the same kind of page. */
export function useSelectLocation(): { selectLocation: (locationId: string) => void } {
  const history = useHistory();
  const { dispatch, getState } = useStore<StoreState>();

  const selectLocation = useLatestCallback((locationId: string) => {
    const { locationsById, currentLocationId } = getState().locations;
    const location = locationsById[locationId];
    if (!location || location.Restricted || locationId === currentLocationId) return;

    const path = findSamePage(history.location.pathname, location);
    if (path) history.push(path);
    // A page with unsaved changes may hold the user back. If he leaves it after all, the route tells
    // where he is.
    const hasArrived = !path || toPath(history.location) === path;
    if (hasArrived) dispatch(setCurrentLocationId({ locationId }));
  });
  return { selectLocation };
}

/** Nothing when the page has the same address for every location. */
function findSamePage(
  pathname: string,
  { Id, ParentId }: Pick<Location, 'Id' | 'ParentId'>,
): string | undefined {
  // A machine belongs to one location only.
  if (isAssetNavigationPath(pathname)) return PagePaths.assetList({ Id });
  const spellsOutSite = pathname.includes('/@');
  if (isFeatureFlagEnabled('apiv2') && !spellsOutSite) {
    return PagePathTests.isGatewayList(pathname) ? PagePaths.gatewayList({ Id }) : undefined;
  }
  const page = findRoute({ pathname, search: '' })?.page;
  // Only the top of the project has a page of its sites.
  if (page?.name === 'sites' && ParentId !== '') return PagePaths.assetList({ Id });
  return page ? page.path({ SitePath: toSitePath(Id) }) : '/';
}
