/*
 * Drives the sign-in from the start to the session while the provider's page lies over the app. An
 * effect begins whenever the state is Initial and nobody is signed in; the start's answer then
 * decides between finishing at once, handing over to the system browser flow and opening a window.
 * The ref openWindow names the window that still counts, and work that comes back from an await
 * for any other window is dropped.
 */
import { useEffect, useRef } from 'react';
import { useStore } from 'react-redux';
import { isSameUserConfig } from '../../domain/project-links.ts';
import {
  logSignInElapsedTime,
  logSignInFailed,
  logSignInFinished,
} from '../../log/sign-in-events.ts';
import { CredentialsStorageKey, secureStorage } from '../../platform/secure-storage.ts';
import { useStoreSelector } from '../../store/hooks.ts';
import type { StoreState } from '../../store/state.ts';
import { type SsoStartResult, useSsoFederation } from '../use-sso-federation.ts';
import { type PhoneFlowHandover, type SignInProgress, useProjectChange } from './flow.ts';
import { openSignInWindow, type SignInWindow } from './sign-in-window.ts';

const signInFlowType = 'default';

/** In the phone app, the identity provider's page opens in a window over it. */
export function useInAppBrowserSignIn({
  setSwitchToSystemBrowser,
  startSSOResponseRef,
}: PhoneFlowHandover): SignInProgress {
  const { getState } = useStore<StoreState>();
  const userConfig = useStoreSelector((state) => state.userConfig);
  const federation = useSsoFederation();
  const { isAuthenticated, federationState, setFederationState, setErrorMessageKey } = federation;
  const { startSSO, processAuthCode, resetFederationFlow } = federation;
  const openWindow = useRef<SignInWindow>(undefined);

  // Closing reports an exit, but the code that waits for it resumes only after the ref has been
  // emptied, and so leaves the new project's state alone.
  useProjectChange(() => {
    openWindow.current?.close();
    openWindow.current = undefined;
    resetFederationFlow();
  });

  const goToProvider = async ({ redirectUrl, federationData }: SsoStartResult) => {
    setFederationState('Redirecting');
    const window = openSignInWindow(redirectUrl);
    openWindow.current = window;

    const outcome = await window.outcome;
    // Checked after each await, since the project may have changed meanwhile. Without it, an old
    // window would set the state of the new sign-in.
    if (openWindow.current !== window) return;
    if (outcome.type === 'closed') {
      // The project may not let him in: then the sign-in screen offers the way to another one.
      const hasOtherProject = getState().projects.some(
        ({ UserConfig }) => !isSameUserConfig(UserConfig, federationData.userConfig),
      );
      // Initial makes the effect open the provider's page again. Error stops there, so that the
      // user can get to another project.
      return setFederationState(hasOtherProject ? 'Error' : 'Initial');
    }
    if (outcome.type === 'failed') {
      void logSignInFailed({ stage: 'BROWSER_FAILURE', signInFlowType });
      setErrorMessageKey('login.iab_loaderror');
      setFederationState('Error');
      return window.close();
    }

    const { parameters, elapsedTime } = outcome;
    console.log('SSO flow took: ', elapsedTime, ' ms');
    const isSignedIn = await processAuthCode(parameters, federationData, signInFlowType);
    if (openWindow.current !== window) return;
    if (isSignedIn) {
      void logSignInFinished({ signInFlowType });
      void logSignInElapsedTime({ elapsedTime });
    } else {
      void logSignInFailed({ stage: 'PROCESS_AUTH_CODE', signInFlowType });
    }
    window.close();
  };

  const goOn = async (start: SsoStartResult | undefined) => {
    if (!start) return;
    const { federationData, projectConfig } = start;
    if (federationData.userConfig.stage === 'mock') {
      await processAuthCode({}, federationData, signInFlowType);
    } else if (projectConfig?.switchToSystemBrowser) {
      // The start must be in the ref before the switch, because the switch mounts the flow that
      // picks it up.
      startSSOResponseRef.current = start;
      setSwitchToSystemBrowser(true);
    } else {
      await goToProvider(start);
    }
  };

  const begin = async () => {
    const handedOver = startSSOResponseRef.current;
    // Emptied as it is taken, so that a start is used once and a later try asks for a new one.
    startSSOResponseRef.current = undefined;
    if (handedOver) return goOn(handedOver);
    if (secureStorage.isInitialized) void secureStorage.remove(CredentialsStorageKey);
    await goOn(await startSSO());
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: another project needs a start of its own
  useEffect(() => {
    // The project is among the dependencies because the state may already be Initial when it
    // changes, and then nothing else would run this again.
    if (!isAuthenticated && federationState === 'Initial') void begin();
  }, [isAuthenticated, federationState, userConfig]);

  // The task switcher must not show what stands on the provider's page.
  useEffect(() => {
    globalThis.hideScreenPlugin?.setHideScreenInBackground(!isAuthenticated);
    // Runs on unmount too, so the app does not stay hidden after this flow is gone.
    return () => globalThis.hideScreenPlugin?.setHideScreenInBackground(false);
  }, [isAuthenticated]);

  return federation;
}
