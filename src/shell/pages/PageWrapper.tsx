import { Suspense, useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useLocation } from '../../core/router/router.tsx';
import { useMobileView, useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { setCurrentLocationId } from '../../core/store/slices/locations.ts';
import { type PathContext, setPathContext } from '../../core/store/slices/path-context.ts';
import { useRecordPageView } from '../../core/telemetry.ts';
import { AutoAddProject } from '../../signin/projects/AutoAddProject.tsx';
import { ErrorBoundary } from '../../widgets/crash/ErrorBoundary.tsx';
import { useFocusOnArrival } from '../../widgets/focus-page.ts';
import { VisuallyHidden } from '../../widgets/VisuallyHidden.tsx';
import { Waiting } from '../../widgets/Waiting.tsx';
import type { PageRoute } from './find-route.ts';
import { PageComponents } from './page-components.ts';
import { evaluateMenuFlag, type PageDefinition } from './page-table.ts';
import { Redirect } from './Redirect.tsx';

interface PageWrapperProps extends PageRoute {
  /** A location that is not known yet may be among those that come. */
  isLoadingLocations: boolean;
}

/** Shows a page to those who may open it. Others, and whoever loses the right to, are led home. */
export function PageWrapper({ page, context, isLoadingLocations }: PageWrapperProps) {
  const routeLocation = useLocationOfRoute(context);
  const isClosed = useStoreSelector((state) => evaluateMenuFlag(page.disabled, state));
  const isRouteKnown = useRoutePathContext(context);
  const { pathname } = useLocation();
  useRecordPageView(routeLocation === 'current' && !isClosed ? page.name : '');

  // The page and the user's rights would be those of the location before.
  if (routeLocation === 'elsewhere') return null;
  if (routeLocation === 'unknown' && isLoadingLocations) return <Waiting isPage />;
  if (routeLocation !== 'current' || isClosed) return <Redirect to="/" />;
  // Its record would count as not found.
  if (!isRouteKnown) return null;

  const Page = PageComponents[page.name];
  return (
    <>
      <ErrorBoundary showErrorPage retryOn={pathname}>
        <HiddenTitle page={page} />
        <Suspense fallback={<Waiting isPage />}>
          <Page />
        </Suspense>
      </ErrorBoundary>
      {isNativeApp() && <AutoAddProject />}
    </>
  );
}

/** For pages whose design has no room for a title of the first level. */
function HiddenTitle({ page: { name, text } }: { page: PageDefinition }) {
  const { t } = useTranslation();
  useFocusOnArrival(useLocation().pathname);
  const isMobile = useMobileView();
  const isShown =
    name === 'settings' ||
    name === 'hierarchy' ||
    name === 'positionDetails' ||
    (name === 'assetDetails' && !isMobile);
  if (isShown) return null;
  return <VisuallyHidden as="h1">{t(text, { count: PluralTitleCount })}</VisuallyHidden>;
}

type RouteLocationState = 'current' | 'elsewhere' | 'closed' | 'unknown';

/** Takes the user to the location that the route names, also after Back and a typed address. */
function useLocationOfRoute({ LocationId: locationId }: PathContext): RouteLocationState {
  const dispatch = useStoreDispatch();
  const state = useStoreSelector(({ locations }): RouteLocationState => {
    if (!locationId) return 'current';
    const location = locations.locationsById[locationId];
    if (!location) return 'unknown';
    if (location.Restricted) return 'closed';
    return locationId === locations.currentLocationId ? 'current' : 'elsewhere';
  });
  useLayoutEffect(() => {
    if (state === 'elsewhere') dispatch(setCurrentLocationId({ locationId }));
  }, [state, locationId, dispatch]);
  return state;
}

/** Tells the rest of the program which records the route names. True once it knows. */
function useRoutePathContext({ LocationId, AssetId, PositionId }: PathContext): boolean {
  const dispatch = useStoreDispatch();
  const isKnown = useStoreSelector(
    ({ pathContext }) =>
      pathContext.LocationId === LocationId &&
      pathContext.AssetId === AssetId &&
      pathContext.PositionId === PositionId,
  );
  useLayoutEffect(() => {
    dispatch(setPathContext({ LocationId, AssetId, PositionId }));
  }, [LocationId, AssetId, PositionId, dispatch]);
  return isKnown;
}
