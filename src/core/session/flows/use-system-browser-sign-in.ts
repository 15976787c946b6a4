/*
 * Signs the user in through a provider page that opens outside the app. An effect asks for a start
 * once things are settled, no project switch is being asked about and the federation state is
 * 'Initial'. That start is then finished on the spot for a mock project, opened in the system
 * browser, or passed on through startSSOResponseRef with the switch turned off. The opened try is
 * kept in a ref, and answers from links and from pasted codes are both checked against it before
 * the code is exchanged.
 */
import { useEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../../kit/foundation/base/callbacks.ts';
import { useAppContext } from '../../context/app-context.tsx';
import {
  logSignInElapsedTime,
  logSignInFinished,
  type SignInFlowType,
  type SignInReason,
} from '../../log/sign-in-events.ts';
import { useStoreSelector } from '../../store/hooks.ts';
import {
  type CallbackParameters,
  getSsoCallbackParams,
  isOwnAddress,
  isRedirectCallback,
} from '../callback.ts';
import { pendingSignInReason } from '../federation.ts';
import type { FederationData } from '../sign-in-record.ts';
import { type SsoStartResult, useSsoFederation } from '../use-sso-federation.ts';
import {
  type PhoneFlowHandover,
  type SignInProgress,
  useIsSettled,
  useProjectChange,
} from './flow.ts';

const ResetButtonDelayMs = 3000;

/** A sign-in whose page is open in the browser. */
interface OpenedSignIn {
  federationData: FederationData;
  /** In ms. */
  openedAt: number;
  /**
   * Goes to true before the code exchange is awaited and never back. A new try replaces the whole
   * record instead.
   */
  isAnswered: boolean;
}

/**
 * In the phone app, for projects that ask for it: the identity provider's page opens in the phone's own
 * browser. The answer comes back as a link that opens the app, or the user pastes it.
 */
export function useSystemBrowserSignIn({
  projectSwitchDisplayed,
  setSwitchToSystemBrowser,
  startSSOResponseRef,
}: PhoneFlowHandover & { projectSwitchDisplayed: boolean }): SignInProgress {
  const { addDeepLinkListener, removeDeepLinkListener } = useAppContext().deepLinking;
  const userConfig = useStoreSelector((state) => state.userConfig);
  const federation = useSsoFederation();
  const { isAuthenticated, federationState, setFederationState } = federation;
  const { startSSO, processAuthCode, resetFederationFlow } = federation;
  const isSettled = useIsSettled();
  const [showResetButton, setShowResetButton] = useState(false);

  const opened = useRef<OpenedSignIn>(undefined);
  // Pages opened since the last sign-in or project change; a ref, so counting draws nothing anew.
  const attemptCounter = useRef(0);

  useProjectChange(() => {
    attemptCounter.current = 0;
    resetFederationFlow();
  });

  const goOn = async (start: SsoStartResult | undefined) => {
    if (!start) return;
    const { redirectUrl, federationData, projectConfig } = start;
    if (federationData.userConfig.stage === 'mock') {
      await processAuthCode({}, federationData, 'default');
    } else if (projectConfig?.switchToSystemBrowser) {
      // This state switches on the two effects below: the timer of the reset button and the link
      // listener.
      setFederationState('Redirecting');
      // Stored before the page opens, because handleAnswer refuses an answer that finds no record.
      opened.current = { federationData, openedAt: Date.now(), isAnswered: false };
      attemptCounter.current++;
      globalThis.inAppBrowser?.open(redirectUrl, '_system');
    } else {
      startSSOResponseRef.current = start;
      setSwitchToSystemBrowser(false);
    }
  };

  const begin = async () => {
    const handedOver = startSSOResponseRef.current;
    // Emptied before the wait, so a start handed over is used once and a later begin asks startSSO
    // for a fresh one.
    startSSOResponseRef.current = undefined;
    await goOn(handedOver ?? (await startSSO()));
  };

  const isReady = isSettled && !projectSwitchDisplayed;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another project needs a start of its own
  useEffect(() => {
    if (isReady && !isAuthenticated && federationState === 'Initial') void begin();
  }, [isReady, isAuthenticated, federationState, userConfig]);

  useEffect(() => {
    if (isAuthenticated) attemptCounter.current = 0;
  }, [isAuthenticated]);

  useEffect(() => {
    if (federationState !== 'Redirecting') return;
    const timer = setTimeout(
      () => setShowResetButton(!opened.current?.isAnswered),
      ResetButtonDelayMs,
    );
    return () => {
      clearTimeout(timer);
      setShowResetButton(false);
    };
  }, [federationState]);

  // True also for a repeat of an answer already taken. False means no callback parameters, no
  // opened page, or the state of another try.
  const handleAnswer = (address: string, signInFlowType: SignInFlowType): boolean => {
    const parameters = getSsoCallbackParams(address);
    const signIn = opened.current;
    if (!parameters || !signIn || !belongsTo(parameters, signIn)) return false;
    // The same answer may come as a link and as a pasted code; the provider takes it once.
    if (!signIn.isAnswered) void finish(signIn, parameters, signInFlowType);
    return true;
  };

  const finish = async (
    signIn: OpenedSignIn,
    parameters: CallbackParameters,
    signInFlowType: SignInFlowType,
  ) => {
    signIn.isAnswered = true;
    setShowResetButton(false);
    // Read before the wait, since the effect on isAuthenticated sets the counter to 0. A sign-in
    // on the third page thus logs 3.
    const attempts = attemptCounter.current;
    if (!(await processAuthCode(parameters, signIn.federationData, signInFlowType))) return;
    void logSignInFinished({ signInFlowType });
    void logSignInElapsedTime({
      elapsedTime: Date.now() - signIn.openedAt,
      attemptCounter: attempts,
    });
  };

  const handleDeepLink = useLatestCallback(
    (address: string) =>
      isOwnAddress(address) &&
      handleAnswer(address, isRedirectCallback(address) ? 'button' : 'default'),
  );
  useEffect(() => {
    if (federationState !== 'Redirecting') return;
    addDeepLinkListener(handleDeepLink);
    return () => removeDeepLinkListener(handleDeepLink);
  }, [federationState, addDeepLinkListener, removeDeepLinkListener, handleDeepLink]);

  const restart = (reason: SignInReason) => {
    // Set ahead of the reset, so that the reason is in place for the start that follows.
    pendingSignInReason.reason = reason;
    resetFederationFlow();
  };

  return {
    ...federation,
    // Has to stand after the spread, or the plain reset of the federation would win and no reason
    // would be noted.
    resetFederationFlow: () => restart('error_restart'),
    showResetButton,
    resetButtonClicked: () => restart('manual_restart'),
    handleAuthCode: (address) => handleAnswer(address, 'code'),
  };
}

/** The page of an earlier try may still be open, and be answered first. */
function belongsTo({ state }: CallbackParameters, { federationData }: OpenedSignIn): boolean {
  // Decoding comes before the comparison: 'a%2Fb' in the address equals an expected 'a/b'.
  const expected = federationData.data.Parameters?.state;
  // It comes as it stands in the address.
  return !state || !expected || new URLSearchParams(`state=${state}`).get('state') === expected;
}
