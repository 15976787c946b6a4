/*
 * Builds the frame around the pages as soon as there is a session token, and runs the hooks that
 * have to live as long as the user is signed in. Whether the menu is open is decided in one place,
 * useNavigationState, and handed to the drawer, the side column and the header, so that they
 * agree. The parts stand in error boundaries of their own, so a crash in one leaves the others
 * standing; each boundary is given the path as its cue to try again.
 */
import clsx from 'clsx';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AssetHeaderArea } from '../../assets/navigation/AssetHeaderArea.tsx';
import { useAppContext } from '../../core/context/app-context.tsx';
import { MainLayoutId } from '../../core/domain/app-config.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useLocation } from '../../core/router/router.tsx';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { useNfcListening } from '../../sensor_commissioning/tag/use-nfc-listening.ts';
import { AutoAddProject } from '../../signin/projects/AutoAddProject.tsx';
import { SkipLink } from '../../widgets/buttons/SkipLink.tsx';
import { ErrorBoundary } from '../../widgets/crash/ErrorBoundary.tsx';
import { HashDialogsContext } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { dialogs } from '../dialogs.ts';
import { DesktopGettingStartedTutorial } from '../getting-started/DesktopGettingStartedTutorial.tsx';
import { useIsTourDue } from '../getting-started/use-is-tour-due.ts';
import { loadAhead } from '../load-ahead.ts';
import { AppHeader } from '../navigation/AppHeader.tsx';
import { DesktopSideNavigation } from '../navigation/DesktopSideNavigation.tsx';
import { MobileNavigationDrawer } from '../navigation/MobileNavigationDrawer.tsx';
import { usePushSubscription } from '../notifications/use-push-notifications.ts';
import styles from './main-layout.module.css';
import { RootFlashbarArea } from './RootFlashbarArea.tsx';
import { SiteContent } from './SiteContent.tsx';
import { useDemoProjectBanner } from './use-demo-project-banner.ts';
import { useLayoutAssetLists } from './use-layout-asset-lists.ts';

/** The frame of the signed-in app. */
export function MainLayout() {
  // Reduced to yes or no, so exchanging one token for another does not mount the layout anew. When
  // the token goes, the signed-in part is unmounted and its effects are cleaned up.
  const isSignedIn = useStoreSelector(({ identity }) => Boolean(identity.sessionToken));
  return isSignedIn && <SignedInLayout />;
}

function SignedInLayout() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const { pathname } = useLocation();
  const { appLayoutHeight, overlayManager, setSelectSiteOpen } = useAppContext();
  const [navigationOpen, setNavigationOpen] = useNavigationState();
  useLayoutAssetLists();
  usePushSubscription();
  useNfcListening();
  useDemoProjectBanner();
  // The empty list ties this to mounting; without it the effect would run after each rendering.
  useEffect(loadAhead, []);

  function toggleNavigation() {
    // Closed whichever way the menu goes, so that the list of sites and the menu do not stand open
    // together.
    setSelectSiteOpen(false);
    // The value includes a tour that is due, so during a tour this stores false.
    setNavigationOpen(!navigationOpen);
  }

  const { currentOverlay } = overlayManager;
  // Only the drawer of a phone covers the page. While it is open the grid below is inert, which
  // keeps clicks and the focus out; beside an open side column the page stays usable.
  const isDrawerOpen = isMobile && navigationOpen;
  return (
    <HashDialogsContext value={dialogs}>
      <DesktopGettingStartedTutorial>
        <ErrorBoundary retryOn={pathname}>
          {isMobile && <MobileNavigationDrawer {...{ navigationOpen, setNavigationOpen }} />}
        </ErrorBoundary>
        <div
          className={clsx(styles.grid, currentOverlay?.hideUI && styles.hidden)}
          aria-hidden={currentOverlay !== undefined || isDrawerOpen}
          inert={isDrawerOpen}
        >
          <SkipLink past={t('common.menu')} />
          <ErrorBoundary retryOn={pathname}>
            <DesktopSideNavigation {...{ navigationOpen, setNavigationOpen }} />
            <AppHeader {...{ navigationOpen, toggleNavigation }} />
            <RootFlashbarArea data-cy="root-flashbar" />
          </ErrorBoundary>
          <ErrorBoundary retryOn={pathname}>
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

/** So much, in rem, it takes for the menu to stand beside the assets and a page. */
const widthWithMenu = 100;

/** Where there is little room the menu is closed at first; elsewhere it is as the user left it. */
function useNavigationState() {
  const isMobile = useMobileView();
  // Measured once, at the first rendering; a later change of the root font size is not noticed.
  const [rem] = useState(() =>
    Number.parseFloat(getComputedStyle(document.documentElement).fontSize),
  );
  // At a root font size of 10px the limit is 1000px, so 820 is narrow and 1180 is not. A width
  // that is not known yet counts as 0 and therefore as narrow.
  const isNarrow = useStoreSelector(
    ({ view }) => !view.mobile && (view.width ?? 0) < widthWithMenu * rem,
  );
  const { preferences, savePreference } = useAppContext();
  // Two separate states, so that closing the menu in a narrow window leaves the choice for a wide
  // one untouched. Both hooks run on each rendering, and only the choice between their results
  // depends on the width.
  const drawer = useState(false);
  const sideColumn = useState(preferences.navigationOpen);
  const [navigationOpen, setNavigationOpen] = isMobile || isNarrow ? drawer : sideColumn;

  // Saves the state before the tour is added to it below, so a tour does not leave the menu open
  // for good.
  useEffect(() => {
    // A tablet held upright says nothing of what the user wants in a wide window.
    if (!isNarrow) savePreference({ navigationOpen });
  }, [isNarrow, navigationOpen, savePreference]);
  // The tour explains what there is in it.
  const isTourDue = useIsTourDue();
  // A due tour holds the menu open over a stored false. Once it is no longer due, the stored value
  // counts again.
  return [navigationOpen || isTourDue, setNavigationOpen] as const;
}
