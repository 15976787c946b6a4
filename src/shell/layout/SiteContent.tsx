import { useCurrentLocation } from '../../core/store/hooks.ts';
import { ErrorBoundary } from '../../widgets/crash/ErrorBoundary.tsx';
import { ApiErrorPresenter } from '../api-errors/ApiErrorPresenter.tsx';
import { ContentRoutes } from '../pages/ContentRoutes.tsx';
import { SettingsModal } from '../settings/SettingsModal.tsx';
import { SupportModal } from '../support/SupportModal.tsx';
import { NoLocationPage } from './NoLocationPage.tsx';
import { useAccessRights } from './use-access-rights.ts';
import { useOpenLocation } from './use-open-location.ts';
import { useProjectRefresh } from './use-project-refresh.ts';

/** What depends on the project and on the location that the user works in. */
export function SiteContent() {
  const { isLoading, reload } = useProjectRefresh();
  useOpenLocation();
  useAccessRights();
  const hasLocation = useCurrentLocation() !== undefined;
  return (
    <>
      <ErrorBoundary>
        <ApiErrorPresenter />
      </ErrorBoundary>
      {hasLocation ? <ContentRoutes /> : <NoLocationPage {...{ isLoading, reload }} />}
      <ErrorBoundary>
        <SupportModal />
        <SettingsModal />
      </ErrorBoundary>
    </>
  );
}
