/*
 * Chooses the way of signing in and places SignInGate before the children. Outside the native app
 * the web flow runs; inside it, switchToSystemBrowser picks one of two phone flows. Each flow
 * calls its own sign-in hook and spreads the progress into the gate, which therefore need not know
 * which one ran.
 */
import type { ReactNode } from 'react';
import { isNativeApp } from '../core/platform/platform.ts';
import { type PhoneFlowHandover, usePhoneFlowHandover } from '../core/session/flows/flow.ts';
import { useInAppBrowserSignIn } from '../core/session/flows/use-in-app-browser-sign-in.ts';
import { useSystemBrowserSignIn } from '../core/session/flows/use-system-browser-sign-in.ts';
import { useWebSignIn } from '../core/session/flows/use-web-sign-in.ts';
import { FinishSignInPage } from './FinishSignInPage.tsx';
import { SignInGate } from './SignInGate.tsx';

interface SignInFlowProps {
  /** The user is being asked whether to go over to another project. */
  projectSwitchDisplayed: boolean;
  /** What only a signed-in user sees. */
  children: ReactNode;
}

/** Signs the user in, each device in its own way. */
export function SignInFlow(props: SignInFlowProps) {
  // Called ahead of the platform check, as React needs the same hooks on each render; on the web
  // the result goes unused.
  const { switchToSystemBrowser, ...handover } = usePhoneFlowHandover();
  if (!isNativeApp()) return <WebSignInFlow {...props} />;
  // These are two component types, so a change of the flag unmounts one flow with its state and
  // children, and mounts the other afresh.
  const PhoneFlow = switchToSystemBrowser ? SystemBrowserSignInFlow : InAppBrowserSignInFlow;
  return <PhoneFlow {...props} {...handover} />;
}

function WebSignInFlow({ children }: SignInFlowProps) {
  const { isForeignCallback, ...progress } = useWebSignIn();
  if (isForeignCallback) return <FinishSignInPage />;
  return <SignInGate {...progress}>{children}</SignInGate>;
}

function InAppBrowserSignInFlow({ children, ...handover }: SignInFlowProps & PhoneFlowHandover) {
  return <SignInGate {...useInAppBrowserSignIn(handover)}>{children}</SignInGate>;
}

function SystemBrowserSignInFlow({ children, ...options }: SignInFlowProps & PhoneFlowHandover) {
  return <SignInGate {...useSystemBrowserSignIn(options)}>{children}</SignInGate>;
}
