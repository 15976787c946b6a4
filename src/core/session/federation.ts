// What both ends of a sign-in share: why it began, and what its failures are called on screen and in
// the log.
import type { TranslationKey } from '../../i18n/keys.ts';
import { ApiErrorType } from '../domain/api-errors.ts';
import type { SignInFlowType, SignInReason } from '../log/sign-in-events.ts';
import { type ApiError, isApiError, isCancelled } from '../service/errors.ts';
import type { StartSSOFederationAnswer } from '../service/sign-in.ts';

/** Who causes the next sign-in leaves the reason here, for the log. */
export const pendingSignInReason: { reason: SignInReason } = { reason: 'auto' };

/** The project's settings, sent along with the start, are not readable. */
export class InvalidProjectConfigError extends Error {}

export class EmptyResponseError extends Error {}

export function buildSsoRedirectUrl({
  RedirectUrl,
  Parameters,
}: Pick<StartSSOFederationAnswer, 'RedirectUrl' | 'Parameters'>): string {
  const { protocol } = new URL(RedirectUrl, globalThis.location?.href);
  if (!/^https?:$/.test(protocol)) throw new Error(`A sign-in page cannot begin with ${protocol}`);
  return `${RedirectUrl}?${new URLSearchParams(Parameters)}`;
}

/** The standard errors with which an identity provider refuses a sign-in. */
const OidcErrorMessageKeys = {
  invalid_request: 'login.oidc_error_invalid_request',
  access_denied: 'login.oidc_error_access_denied',
  unsupported_response_type: 'login.oidc_error_unsupported_response_type',
  invalid_scope: 'login.oidc_error_invalid_scope',
  server_error: 'login.oidc_error_server_error',
  temporarily_unavailable: 'login.oidc_error_temporarily_unavailable',
  slow_down: 'login.oidc_error_slow_down',
} as const satisfies Record<string, TranslationKey>;

export function getOidcErrorMessageKey(code: string): TranslationKey | undefined {
  return new Map<string, TranslationKey>(Object.entries(OidcErrorMessageKeys)).get(code);
}

type SignInStep = 'start_sso' | 'finish_sso';

interface SignInErrorInfo {
  /** For the sign-in screen; a cancelled request has none. */
  message?: TranslationKey;
  /** These are for the log. */
  errorKey: string;
  errorDescription?: string;
}

export function mapSignInError(
  error: unknown,
  step: SignInStep,
  signInFlowType?: SignInFlowType,
): SignInErrorInfo {
  if (isCancelled(error)) return { errorKey: 'canceled' };
  if (isApiError(error)) return mapRequestError(error, step, signInFlowType);
  if (error instanceof InvalidProjectConfigError) {
    return { message: 'login.invalid_configuration', errorKey: 'invalid_configuration' };
  }
  const errorKey = error instanceof EmptyResponseError ? 'empty' : 'signin_error';
  return { message: 'login.signin_error', errorKey };
}

function mapRequestError(
  { type, code, kind, message }: ApiError,
  step: SignInStep,
  signInFlowType?: SignInFlowType,
): SignInErrorInfo {
  if (type === ApiErrorType.AP_RESOURCE_NOT_FOUND) {
    return { message: 'login.project_not_found', errorKey: 'project_not_found' };
  }
  if (type === ApiErrorType.VALIDATION_EXCEPTION) {
    if (step === 'start_sso') {
      return { message: 'login.invalid_project_link_message', errorKey: 'validation_error' };
    }
    return signInFlowType === 'code'
      ? { message: 'login.invalid_auth_code', errorKey: 'validation_error' }
      : { message: 'login.signin_error', errorKey: 'signin_error' };
  }
  if (code === 'DFQ_ACCESS_DENIED' || code === 'DFQ_KEY_NOT_USABLE') {
    return { message: 'login.invalid_dfq_key', errorKey: 'invalid_dfq_key' };
  }
  return kind === 'response'
    ? {
        message: 'login.signin_error',
        errorKey: 'unknown_response',
        errorDescription: `${type ?? ''}::${code ?? ''}`,
      }
    : {
        message: 'login.signin_error',
        errorKey: kind === 'no-response' ? 'no_response' : 'other_network_error',
        errorDescription: message,
      };
}
