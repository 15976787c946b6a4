import { Suspense, useEffect, useLayoutEffect } from 'react';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useAppDispatch, useAppSelector } from '../../core/store/hooks.ts';
import { setCurrentLocationId } from '../../core/store/slices/locations.ts';
import { type PathContext, setPathContext } from '../../core/store/slices/path-context.ts';
import { AutoAddProject } from '../../signin/projects/AutoAddProject.tsx';
import { ErrorBoundary } from '../../widgets/crash/ErrorBoundary.tsx';
import type { PageRoute } from './find-route.ts';
import { PageComponents } from './page-components.ts';
import { evaluateMenuFlag } from './page-table.ts';
import { Redirect } from './Redirect.tsx';

/** Shows a page to those who may open it. Others, and whoever loses the right to, are led home. */
export function PageWrapper({ page, context }: PageRoute) {
  const isArriving = useLocationOfRoute(context);
  const isClosed = useAppSelector(
    (state) =>
      evaluateMenuFlag(page.disabled, state) ||
      state.locations.locationsById[context.LocationId ?? '']?.Restricted,
  );
  usePathContext(context);

  const Page = PageComponents[page.name];
  if (isArriving) return null;
  if (isClosed || !Page) return <Redirect to="/" />;
  return (
    <>
      <ErrorBoundary showErrorPage>
        <Suspense>
          <Page />
        </Suspense>
      </ErrorBoundary>
      {isNativeApp() && <AutoAddProject />}
    </>
  );
}

/**
 * Takes the user to the location that the route names, also after Back and a typed address. True until
 * he is there: the page and his rights would be those of the location before.
 */
function useLocationOfRoute({ LocationId: locationId = '' }: PathContext): boolean {
  const dispatch = useAppDispatch();
  const isElsewhere = useAppSelector(({ locations }) => {
    const location = locations.locationsById[locationId];
    return location && !location.Restricted && locationId !== locations.currentLocationId;
  });
  useLayoutEffect(() => {
    if (isElsewhere) dispatch(setCurrentLocationId({ locationId }));
  }, [isElsewhere, locationId, dispatch]);
  return isElsewhere ?? false;
}

function usePathContext({ LocationId }: PathContext) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(setPathContext({ LocationId }));
  }, [LocationId, dispatch]);
}
