import { useStore } from 'react-redux';
import { isFeatureFlagEnabled } from '../../core/domain/flags.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import type { Location } from '../../core/domain/locations.ts';
import { useStableHandler } from '../../core/hooks.ts';
import { toPath } from '../../core/router/hash-history.ts';
import { PagePaths, PagePathTests } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { setCurrentLocationId } from '../../core/store/slices/locations.ts';
import type { StoreState } from '../../core/store/state.ts';
import { PageTable } from '../pages/page-table.ts';

/** Goes over to another location, and there to the same kind of page. */
export function useSelectLocation(): { selectLocation: (locationId: string) => void } {
  const history = useHistory();
  const { dispatch, getState } = useStore<StoreState>();

  const selectLocation = useStableHandler((locationId: string) => {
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
  if (isFeatureFlagEnabled('apiv2')) {
    return PagePathTests.isGatewayList(pathname) ? PagePaths.gatewayList({ Id }) : undefined;
  }
  const page = Object.values(PageTable).find((it) => it.checkPathMatchesPage(pathname));
  // Only the top of the project has a page of its sites.
  const isMissing = !page || (page.name === 'sites' && ParentId !== '');
  return isMissing ? '/' : page.path({ SitePath: toSitePath(Id) });
}
