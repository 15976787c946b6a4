import { isNativeApp } from '../platform/platform.ts';
import { logOccasion, sendUnauthenticatedLogEvent } from './send.ts';

/** How the provider's answer came back: by itself, by a button, or as a pasted code. */
export type SignInFlowType = 'default' | 'button' | 'code';

export type SignInReason =
  | 'auto'
  | 'project_switch'
  | 'sign_out'
  | 'error_restart'
  | 'manual_restart'
  | 'manual_enter'
  | 'link';

interface SignInFailure {
  stage:
    | 'START_SSO_ERROR'
    | 'OIDC_ERROR'
    | 'INVALID_FEDERATION_DATA'
    | 'WAAP_ERROR'
    | 'PROCESS_AUTH_CODE'
    | 'BROWSER_FAILURE';
  /** The identity provider's own error code. */
  oidc_error_response?: string;
  waap_error?: string;
  waap_error_description?: string;
  signInFlowType?: SignInFlowType;
}

export const logSignInStarted = (params: { signInReason: SignInReason }) =>
  sendUnauthenticatedLogEvent({ type: nameForPlatform('SIGN_IN_STARTED'), params });

export const logSignInFinished = (params: { signInFlowType: SignInFlowType }) =>
  sendUnauthenticatedLogEvent({ type: nameForPlatform('SIGN_IN_FINISHED'), params });

export const logSignInFailed = (params: SignInFailure) =>
  sendUnauthenticatedLogEvent({ type: nameForPlatform('SIGN_IN_FAILED'), params });

export function logSignInElapsedTime(parameters: {
  /** In ms. */
  elapsedTime: number;
  /** How often the system browser was opened, when it was. */
  attemptCounter?: number;
}): Promise<void> {
  return logOccasion(nameForPlatform('SIGN_IN_ELAPSED_TIME'), { parameters });
}

function nameForPlatform(event: string): string {
  return isNativeApp() ? event : `${event}_WEB`;
}
