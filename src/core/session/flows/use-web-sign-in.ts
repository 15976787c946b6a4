import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { browserPage } from '../../context/page.ts';
import { isValidUserConfig } from '../../domain/project-links.ts';
import { logSignInElapsedTime, logSignInFinished } from '../../log/sign-in-events.ts';
import { useHistory, useLocation } from '../../router/router.tsx';
import { useStoreSelector } from '../../store/hooks.ts';
import { updateProjectConfig } from '../../store/slices/project-config.ts';
import { updateUserConfig } from '../../store/slices/user-config.ts';
import type { StoreState } from '../../store/state.ts';
import { type CallbackParameters, getSsoCallbackParams } from '../callback.ts';
import { pendingSignInReason } from '../federation.ts';
import {
  getFederationData,
  getFederationProjectConfig,
  getFederationState,
  getSignInStarted,
  saveFederationData,
  saveFederationProjectConfig,
  saveFederationState,
  saveSignInStarted,
} from '../sign-in-record.ts';
import { useSsoFederation } from '../use-sso-federation.ts';
import { type SignInProgress, useIsSettled } from './flow.ts';

const signInFlowType = 'default';

/**
 * In a browser, the identity provider's page takes the place of ours and then brings ours back. Session
 * storage carries the sign-in across.
 */
export function useWebSignIn(): SignInProgress & {
  /** The provider's answer belongs to a sign-in that began elsewhere, as in the phone app. */
  isForeignCallback: boolean;
} {
  const { dispatch, getState } = useStore<StoreState>();
  const history = useHistory();
  const userConfig = useStoreSelector((state) => state.userConfig);
  const federation = useSsoFederation(getFederationState);
  const { isAuthenticated, federationState, setFederationState } = federation;
  const { startSSO, processAuthCode, resetFederationFlow, setErrorMessageKey } = federation;
  const isSettled = useIsSettled();
  useLocation();
  const answer = getSsoCallbackParams(location.href);
  const isForeignCallback = answer !== undefined && federationState !== 'Redirecting';

  const begin = async () => {
    const start = await startSSO();
    if (!start) return;
    const { redirectUrl, federationData, projectConfig } = start;
    if (federationData.userConfig.stage === 'mock') {
      if (await processAuthCode({}, federationData, signInFlowType)) browserPage.open('/');
      return;
    }
    saveFederationState('Redirecting');
    saveFederationData(federationData);
    saveSignInStarted();
    saveFederationProjectConfig(projectConfig);
    browserPage.open(redirectUrl);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: another project needs a start of its own
  useEffect(() => {
    if (isSettled && !isAuthenticated && federationState === 'Initial' && !isForeignCallback) {
      void begin();
    }
  }, [isSettled, isAuthenticated, federationState, isForeignCallback, userConfig]);

  // On the way back from the provider's page, browsers show ours as it was left: still waiting.
  useEffect(() => {
    if (isAuthenticated) return;
    const beginAnew = ({ persisted }: PageTransitionEvent) => persisted && browserPage.reload();
    window.addEventListener('pageshow', beginAnew);
    return () => window.removeEventListener('pageshow', beginAnew);
  }, [isAuthenticated]);

  const finish = async (parameters: CallbackParameters) => {
    if (await processAuthCode(parameters, getFederationData(), signInFlowType)) {
      void logSignInFinished({ signInFlowType });
      const started = getSignInStarted();
      if (started !== null) void logSignInElapsedTime({ elapsedTime: Date.now() - started });
    }
    saveFederationState('Initial');
    // The answer leaves the address, and Back does not lead to it.
    window.history.replaceState(null, 'QOR Zoph', location.origin);
    history.replace('/');
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the provider has answered once
  useEffect(() => {
    if (federationState !== 'Redirecting') return;
    if (!answer) return setFederationState('Initial');
    const { userConfig: startedIn } = getFederationData();
    const isOtherProject = JSON.stringify(startedIn) !== JSON.stringify(userConfig);
    // One that was called off leaves the session of another tab alone.
    const beginsAnew = getState().identity.sessionToken ? !answer.error : isOtherProject;
    if (isValidUserConfig(startedIn) && beginsAnew) {
      // Another tab went over to another project meanwhile, or has signed in. The answer is for the project
      // that asked, and begins a session of its own.
      dispatch(updateUserConfig(startedIn));
      dispatch(updateProjectConfig(getFederationProjectConfig()));
      return;
    }
    void finish(answer);
  }, [federationState, userConfig]);

  return {
    ...federation,
    isForeignCallback,
    resetFederationFlow: () => {
      if (getState().identity.sessionToken) {
        // Another tab has signed in: its session opens here too, and a new beginning would end it.
        setErrorMessageKey(undefined);
        setFederationState('Initial');
        return;
      }
      pendingSignInReason.reason = 'error_restart';
      resetFederationFlow();
    },
  };
}
