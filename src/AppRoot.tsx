/*
 * Runs the app's start-up hooks and then picks the screen: nothing, the end of a sign-in, the
 * welcome page or the routes of a project. The hooks and the screens meet in the store and the app
 * context. Only the flag for a project switch is handed down as a prop.
 */
import { useEffect } from 'react';
import { useGlobalStyle } from './core/brand/use-global-style.ts';
import { useAppContext } from './core/context/app-context.tsx';
import {
  useBrandMemory,
  useInstallationId,
  usePageTitle,
  useViewport,
} from './core/context/start-up.ts';
import { isValidUserConfig } from './core/domain/project-links.ts';
import { isNativeApp } from './core/platform/platform.ts';
import { useLocation } from './core/router/router.tsx';
import { getSsoCallbackParams } from './core/session/callback.ts';
import {
  useInterruptedSignIn,
  usePageDeepLinks,
  useProjectBrand,
  useProjectDeepLinks,
  useProjectLink,
} from './core/session/project-links.ts';
import { useOtherTabs } from './core/session/use-other-tabs.ts';
import { useStoreSelector } from './core/store/hooks.ts';
import { IosFontScaling } from './IosFontScaling.tsx';
import styles from './root.module.css';
import { registerPushListener } from './shell/notifications/push-listener.ts';
import { FinishSignInPage } from './signin/FinishSignInPage.tsx';
import { UpdatePrompts } from './signin/updates/UpdatePrompts.tsx';
import { WelcomePage } from './signin/WelcomePage.tsx';
import { TopRoutes } from './TopRoutes.tsx';

/** Keeps the page in step with its device, address and brand, and shows what there is to show. */
export function AppRoot() {
  // In this order: what one finds out, the next ones build on.
  useInstallationId();
  useBrandMemory();
  useProjectLink();
  useProjectBrand();
  useInterruptedSignIn();
  const projectSwitchDisplayed = useProjectDeepLinks();
  usePageDeepLinks();
  useOtherTabs();
  // The function is the effect itself, and the empty list makes it run on mount and not on later
  // renders.
  useEffect(registerPushListener, []);
  useViewport();
  usePageTitle();
  useGlobalStyle(useAppContext().brandConfig);

  return (
    <div className={styles.layer}>
      <RootScreen projectSwitchDisplayed={projectSwitchDisplayed} />
    </div>
  );
}

function RootScreen({ projectSwitchDisplayed }: { projectSwitchDisplayed: boolean }) {
  // The selector gives a plain yes or no, so a change between two known values of mobile does not
  // render this again.
  const isMeasured = useStoreSelector(({ view }) => view.mobile !== undefined);
  const hasProject = useStoreSelector(({ userConfig }) => isValidUserConfig(userConfig));
  // The page's address counts as a whole, and changes with the route.
  useLocation();

  // Stands below the hooks, since React needs the same hooks in the same order on every render.
  if (!isMeasured) return null;
  const isAnswerForApp = !isNativeApp() && getSsoCallbackParams(location.href) !== undefined;
  // A valid project goes first: with one, the address of a sign-in answer still leads to the
  // routes.
  if (!hasProject && isAnswerForApp) return <FinishSignInPage />;
  return (
    <>
      {hasProject ? <TopRoutes projectSwitchDisplayed={projectSwitchDisplayed} /> : <WelcomePage />}
      {hasProject && <IosFontScaling />}
      <UpdatePrompts />
    </>
  );
}
