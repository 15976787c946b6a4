import { useState } from 'react';
import { useStore } from 'react-redux';
import type { TranslationKey } from '../../i18n/keys.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { DefaultBrandId } from '../brand/choose-brand.ts';
import { useAppContext } from '../context/app-context.tsx';
import { isSameUserConfig } from '../domain/project-links.ts';
import type { ProjectConfig, UserConfig } from '../domain/projects.ts';
import { logSignInFailed, logSignInStarted, type SignInFlowType } from '../log/sign-in-events.ts';
import { requestFinishSSOFederation, requestStartSSOFederation } from '../service/sign-in.ts';
import { useRequest } from '../service/use-request.ts';
import { useStoreSelector } from '../store/hooks.ts';
import { clearApiErrors } from '../store/slices/api-errors.ts';
import { signOut, updateAuthIdentity } from '../store/slices/identity.ts';
import { updateProjectConfig } from '../store/slices/project-config.ts';
import type { StoreState } from '../store/state.ts';
import type { CallbackParameters } from './callback.ts';
import {
  buildSsoRedirectUrl,
  EmptyResponseError,
  getOidcErrorMessageKey,
  InvalidProjectConfigError,
  mapSignInError,
  pendingSignInReason,
} from './federation.ts';
import type { FederationData, FederationState } from './sign-in-record.ts';

/** Where to send the user, and what the end of the sign-in will need. */
export interface SsoStartResult {
  redirectUrl: string;
  federationData: FederationData;
  projectConfig: ProjectConfig | null;
}

/**
 * The exchange with the sign-in proxy that turns the identity provider's answer into a session. How the
 * user gets to the provider's page and back is up to the flow that uses it.
 */
export function useSsoFederation(getDefaultFederationState = (): FederationState => 'Initial') {
  const store = useStore<StoreState>();
  const { setBrand } = useAppContext();
  const hasToken = useStoreSelector((state) => Boolean(state.identity.sessionToken));
  const [federationState, setFederationState] = useState(getDefaultFederationState);
  const [errorMessageKey, setErrorMessageKey] = useState<TranslationKey>();
  const { doRequest: start } = useRequest(requestStartSSOFederation);
  const { doRequest: finish } = useRequest(requestFinishSSOFederation);

  const isCurrentProject = (userConfig: Partial<UserConfig>) =>
    isSameUserConfig(store.getState().userConfig, userConfig);

  const showError = (message: TranslationKey | undefined) => {
    setErrorMessageKey(message);
    setFederationState('Error');
  };

  /** Gives nothing when it failed, and when the user went on to another project meanwhile. */
  const startSSO = useLatestCallback(async (): Promise<SsoStartResult | undefined> => {
    const { userConfig } = store.getState();
    const { projectId: ProjectId = '', qorAccountId: QorAccountId = '' } = userConfig;
    void logSignInStarted({ signInReason: pendingSignInReason.reason });
    pendingSignInReason.reason = 'auto';
    try {
      const data = await start({ ProjectId, QorAccountId });
      if (!data?.RedirectUrl) {
        throw new EmptyResponseError('No response from Start SSO Federation');
      }
      const redirectUrl = buildSsoRedirectUrl(data);
      const projectConfig = parseProjectConfig(data.ProjectConfig);
      if (!isCurrentProject(userConfig)) return undefined;
      setBrand(projectConfig?.projectStyle?.id || DefaultBrandId);
      store.dispatch(updateProjectConfig(projectConfig));
      return { redirectUrl, federationData: { userConfig, data }, projectConfig };
    } catch (error) {
      const { message, errorKey, errorDescription } = mapSignInError(error, 'start_sso');
      void logSignInFailed({
        stage: 'START_SSO_ERROR',
        waap_error: errorKey,
        waap_error_description: errorDescription,
      });
      if (message && isCurrentProject(userConfig)) showError(message);
      return undefined;
    }
  });

  /** Takes what the provider answered. True once the user is signed in. */
  const processAuthCode = useLatestCallback(
    async (
      authParameters: CallbackParameters,
      { userConfig, data }: Partial<FederationData>,
      signInFlowType: SignInFlowType,
    ): Promise<boolean> => {
      if (authParameters.error) {
        showError(getOidcErrorMessageKey(authParameters.error));
        const oidc_error_response = authParameters.error;
        void logSignInFailed({ stage: 'OIDC_ERROR', oidc_error_response, signInFlowType });
        return false;
      }
      if (!userConfig?.projectId || !data?.Method || !data.CSRFToken) {
        showError('login.signin_error');
        void logSignInFailed({ stage: 'INVALID_FEDERATION_DATA', signInFlowType });
        return false;
      }
      try {
        const answer = await finish({
          ProjectId: userConfig.projectId,
          Method: data.Method,
          CSRFToken: data.CSRFToken,
          AuthParameters: authParameters,
          QorAccountId: store.getState().userConfig.qorAccountId ?? '',
        });
        // The token opens the project in which the sign-in began, and no other.
        if (!isCurrentProject(userConfig)) return false;
        if (!answer?.SessionToken) {
          throw new EmptyResponseError('No response from Finish SSO Operation');
        }
        // The refusal of an earlier try would end this session.
        store.dispatch(clearApiErrors());
        // Who has signed in is not known yet; the store may hold the user before.
        store.dispatch(updateAuthIdentity({ sessionToken: answer.SessionToken, user: undefined }));
        setFederationState('Initial');
        return true;
      } catch (error) {
        const info = mapSignInError(error, 'finish_sso', signInFlowType);
        if (info.message && isCurrentProject(userConfig)) showError(info.message);
        void logSignInFailed({
          stage: 'WAAP_ERROR',
          waap_error: info.errorKey,
          waap_error_description: info.errorDescription,
          signInFlowType,
        });
        return false;
      }
    },
  );

  /** A flow that finds itself at the beginning again starts a new sign-in. */
  const resetFederationFlow = useLatestCallback(() => {
    store.dispatch(signOut());
    setErrorMessageKey(undefined);
    setFederationState('Initial');
  });

  return {
    startSSO,
    processAuthCode,
    resetFederationFlow,
    federationState,
    setFederationState,
    errorMessageKey,
    setErrorMessageKey,
    isAuthenticated: hasToken && federationState === 'Initial',
  };
}

function parseProjectConfig(text: string | undefined): ProjectConfig | null {
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    throw new InvalidProjectConfigError('The project configuration is not valid JSON.');
  }
}
