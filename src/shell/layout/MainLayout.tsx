import clsx from 'clsx';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AssetHeaderArea } from '../../assets/navigation/AssetHeaderArea.tsx';
import { useAppContext } from '../../core/context/app-context.tsx';
import { MainLayoutId } from '../../core/domain/app-config.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { fetchLanguages } from '../../i18n/translations.ts';
import { useNfcListening } from '../../sensor_commissioning/tag/use-nfc-listening.ts';
import { AutoAddProject } from '../../signin/projects/AutoAddProject.tsx';
import { SkipLink } from '../../widgets/buttons/SkipLink.tsx';
import { ErrorBoundary } from '../../widgets/crash/ErrorBoundary.tsx';
import { HashDialogsContext } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { dialogs } from '../dialogs.ts';
import { DesktopGettingStartedTutorial } from '../getting-started/DesktopGettingStartedTutorial.tsx';
import { useIsTourDue } from '../getting-started/use-is-tour-due.ts';
import { fetchLazyComponents } from '../lazy-component.ts';
import { AppHeader } from '../navigation/AppHeader.tsx';
import { DesktopSideNavigation } from '../navigation/DesktopSideNavigation.tsx';
import { MobileNavigationDrawer } from '../navigation/MobileNavigationDrawer.tsx';
import { usePushSubscription } from '../notifications/use-push-notifications.ts';
import styles from './main-layout.module.css';
import { RootFlashbarArea } from './RootFlashbarArea.tsx';
import { SiteContent } from './SiteContent.tsx';
import { useDemoProjectBanner } from './use-demo-project-banner.ts';
import { useLayoutAssetLists } from './use-layout-asset-lists.ts';

/** So long, in ms, the first page has the connection to itself. */
const firstPageTime = 2000;

/** The frame of the signed-in app. */
export function MainLayout() {
  const isSignedIn = useStoreSelector(({ identity }) => Boolean(identity.sessionToken));
  return isSignedIn && <SignedInLayout />;
}

function SignedInLayout() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const { appLayoutHeight, overlayManager, setSelectSiteOpen } = useAppContext();
  const [navigationOpen, setNavigationOpen] = useNavigationState();
  useLayoutAssetLists();
  usePushSubscription();
  useNfcListening();
  useDemoProjectBanner();
  useEffect(() => {
    const timer = setTimeout(() => {
      fetchLazyComponents();
      fetchLanguages();
    }, firstPageTime);
    return () => clearTimeout(timer);
  }, []);

  function toggleNavigation() {
    setSelectSiteOpen(false);
    setNavigationOpen(!navigationOpen);
  }

  const { currentOverlay } = overlayManager;
  const isDrawerOpen = isMobile && navigationOpen;
  return (
    <HashDialogsContext value={dialogs}>
      <DesktopGettingStartedTutorial>
        <ErrorBoundary>
          {isMobile && <MobileNavigationDrawer {...{ navigationOpen, setNavigationOpen }} />}
        </ErrorBoundary>
        <div
          className={clsx(styles.grid, currentOverlay?.hideUI && styles.hidden)}
          aria-hidden={currentOverlay !== undefined || isDrawerOpen}
          inert={isDrawerOpen}
        >
          <SkipLink past={t('common.menu')} />
          <ErrorBoundary>
            <DesktopSideNavigation {...{ navigationOpen, setNavigationOpen }} />
            <AppHeader {...{ navigationOpen, toggleNavigation }} />
            <RootFlashbarArea data-cy="root-flashbar" />
          </ErrorBoundary>
          <ErrorBoundary>
            <AssetHeaderArea />
          </ErrorBoundary>
          {isDrawerOpen && <div className={styles.backdrop} />}
          <main
            id={MainLayoutId}
            className={styles.main}
            style={{ height: appLayoutHeight }}
            data-cy="main-layout"
          >
            <div className={isMobile ? styles.phoneContent : styles.content}>
              <SiteContent />
              {!isNativeApp() && <AutoAddProject />}
            </div>
          </main>
        </div>
      </DesktopGettingStartedTutorial>
    </HashDialogsContext>
  );
}

/** On a phone the menu is closed at first; elsewhere it is as the user left it. */
function useNavigationState() {
  const isMobile = useMobileView();
  const { preferences, savePreference } = useAppContext();
  const drawer = useState(false);
  const sideColumn = useState(preferences.navigationOpen);
  const [navigationOpen, setNavigationOpen] = isMobile ? drawer : sideColumn;

  useEffect(() => savePreference({ navigationOpen }), [navigationOpen, savePreference]);
  // The tour explains what there is in it.
  const isTourDue = useIsTourDue();
  return [navigationOpen || isTourDue, setNavigationOpen] as const;
}
