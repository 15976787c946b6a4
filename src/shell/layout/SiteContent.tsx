/*
 * Loads what the pages depend on and shows them once there is a current location; until then
 * NoLocationPage stands in their place. The hooks work through the store: the loader brings the
 * locations, the next hook sees to a current one that is open to the user, and the rights are then
 * fetched for it. Messages about failed requests and the dialogs for support and settings are
 * there in either case.
 */
import { useAppContext } from '../../core/context/app-context.tsx';
import { useLocation } from '../../core/router/router.tsx';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import { ErrorBoundary } from '../../widgets/crash/ErrorBoundary.tsx';
import { ApiErrorPresenter } from '../api-errors/ApiErrorPresenter.tsx';
import { GettingStartedChecklist } from '../getting-started/GettingStartedChecklist.tsx';
import { ContentRoutes } from '../pages/ContentRoutes.tsx';
import { SettingsModal } from '../settings/SettingsModal.tsx';
import { SupportModal } from '../support/SupportModal.tsx';
import { NoLocationPage } from './NoLocationPage.tsx';
import { useAccessRights } from './use-access-rights.ts';
import { useLocationsLoader, useProjectRefresh } from './use-project-refresh.ts';
import { useUnrestrictedCurrentLocation } from './use-unrestricted-current-location.ts';

/** What depends on the project and on the location that the user works in. */
export function SiteContent() {
  useProjectRefresh();
  // The count ties the rights to the locations: when it changes, useAccessRights asks for them
  // again, even if the location is still the same.
  const { isLoading, reload, refreshCount } = useLocationsLoader();
  useUnrestrictedCurrentLocation();
  useAccessRights(refreshCount);
  // Also holds back the checklist, which needs a location as well as the user's preference.
  const hasLocation = useCurrentLocation() !== undefined;
  const { showGettingStarted } = useAppContext();
  const { pathname } = useLocation();
  return (
    <>
      <ErrorBoundary retryOn={pathname}>
        <ApiErrorPresenter />
      </ErrorBoundary>
      {hasLocation ? (
        <ContentRoutes isLoadingLocations={isLoading} />
      ) : (
        <NoLocationPage isLoading={isLoading} reload={reload} />
      )}
      <ErrorBoundary retryOn={pathname}>
        {showGettingStarted && hasLocation && <GettingStartedChecklist />}
      </ErrorBoundary>
      <ErrorBoundary retryOn={pathname}>
        <SupportModal />
        <SettingsModal />
      </ErrorBoundary>
    </>
  );
}
