import { createApiRequest } from './execute.ts';
import { signInHttpClient } from './http.ts';
import { ApiTargets } from './targets.ts';

interface ProjectKey {
  ProjectId: string;
  QorAccountId: string;
}

export interface StartSSOFederationAnswer {
  /** The identity provider's sign-in page. */
  RedirectUrl: string;
  /** Query parameters for that page. */
  Parameters: Record<string, string>;
  /** JSON text of the project's `ProjectConfig`. */
  ProjectConfig?: string;
  /** Given back when the sign-in is finished, as is the token. */
  Method: string;
  CSRFToken: string;
}

export const requestStartSSOFederation = (body: ProjectKey) =>
  createApiRequest<StartSSOFederationAnswer | undefined>({
    target: ApiTargets.AUTH_PROXY_START_FEDERATION,
    body,
    httpClient: signInHttpClient,
  });

interface FinishSSOFederationBody extends ProjectKey {
  Method: string;
  CSRFToken: string;
  /** What the provider's page answered, as it stands in the address. */
  AuthParameters: Record<string, string | undefined>;
}

export const requestFinishSSOFederation = (body: FinishSSOFederationBody) =>
  createApiRequest<{ SessionToken?: string } | undefined>({
    target: ApiTargets.AUTH_PROXY_FINISH_FEDERATION,
    body,
    httpClient: signInHttpClient,
  });

export const requestRevokeSSOSession = (body: ProjectKey & { SessionToken: string }) =>
  createApiRequest<unknown>({ target: ApiTargets.AUTH_PROXY_REVOKE_SESSION, body });
