import type { UnknownAction } from '@reduxjs/toolkit';
import { t } from 'i18next';
import { showErrorAlert } from '../alerts.ts';
import { ApiErrorType, isApiErrorType } from '../domain/api-errors.ts';
import { AppConfig } from '../domain/app-config.ts';
import type { UserConfig } from '../domain/projects.ts';
import { isNavigatorOnline } from '../platform/online.ts';
import { getSessionNumber } from '../store/session-number.ts';
import { reportApiError } from '../store/slices/api-errors.ts';
import { setLoading } from '../store/slices/loading.ts';
import { type AppStore, getStore } from '../store/store.ts';
import { ApiError, isApiError, isRefusal, UnexpectedAnswer } from './errors.ts';
import {
  defaultHttpClient,
  getErrorBody,
  type HttpClient,
  type HttpMethod,
  type HttpRequestConfig,
  type HttpResponse,
  isRecord,
  JsonHeaders,
  sendHttpRequest,
} from './http.ts';
import { renewSessionTokenFromHeaders } from './renewal.ts';
import { type ApiTarget, getEndpointForTarget, getEndpoints, isServiceTarget } from './targets.ts';

/** Takes over what an answer changes in the store, to change it later. */
export type HoldChange = (change: () => void) => void;

/** What whoever sends a call may add to it. */
interface RunOptions {
  /** Unless given, the answer changes the store at once. */
  holdChange?: HoldChange;
  /** With which the same question has just failed. Who has heard of it only hears of news. */
  lastFailure?: unknown;
}

interface RequestOptions<Answer> extends RunOptions {
  target: ApiTarget;
  /** Neither "get" nor "delete" sends it. */
  body?: object;
  /** What the answer must hold. One without it is not the service's, whatever its status says. */
  expects?: keyof Answer;
  /** What the answer changes in the store. */
  action?: (answer: Answer) => UnknownAction;
  /** Further changes, in this order. */
  actions?: ((answer: Answer) => UnknownAction)[];
  cancelToken?: AbortSignal;
  /** The user does not wait for it: it is not counted in `loading`. */
  isBackground?: boolean;
  /**
   * Tell the user when it fails, and end the session when that is no longer valid; true unless given.
   * What is not told here is left to the screen that makes the call; a test decides for each failure.
   */
  isAlertOnError?: boolean | ((error: ApiError) => boolean);
  httpClient?: HttpClient;
  method?: HttpMethod;
}

/** Only a body can name the next page: the address of a GET names one page for good. */
interface PagedRequestOptions<Answer> extends Omit<RequestOptions<Answer>, 'method'> {
  /** Returns the answer so far with the list of a further page appended. */
  mergeData: (answer: Answer, page: Answer) => Answer;
  /** How many pages one call reads at most; one unless given. */
  pages?: number;
}

/** A call that is ready to be sent. Once cancelled, it stays so. */
export interface RequestDescriptor<Answer> {
  target: ApiTarget;
  doRequest: (run?: RunOptions) => Promise<HttpResponse<Answer>>;
  cancel: () => void;
}

export function createApiRequest<Answer>(
  options: Omit<RequestOptions<Answer>, 'cancelToken' | keyof RunOptions>,
): RequestDescriptor<Answer> {
  return createDescriptor(options.target, (cancelToken, run) =>
    executeRequest({ ...options, ...run, cancelToken }),
  );
}

export function createPagedApiRequest<Answer extends { NextToken?: string }>(
  options: Omit<PagedRequestOptions<Answer>, 'cancelToken' | keyof RunOptions>,
): RequestDescriptor<Answer> {
  return createDescriptor(options.target, (cancelToken, run) =>
    executePagedRequest({ ...options, ...run, cancelToken }),
  );
}

function createDescriptor<Answer>(
  target: ApiTarget,
  execute: (cancelToken: AbortSignal, run?: RunOptions) => Promise<HttpResponse<Answer>>,
): RequestDescriptor<Answer> {
  const controller = new AbortController();
  return {
    target,
    doRequest: (run) => execute(controller.signal, run),
    cancel: () => controller.abort(),
  };
}

/** Sends one call after the other; the first failure ends the run. */
export async function runRequestsInSequence<Parameters>(
  createRequest: (parameters: Parameters) => RequestDescriptor<unknown>,
  parameterList: readonly Parameters[],
): Promise<void> {
  for (const parameters of parameterList) await createRequest(parameters).doRequest();
}

/**
 * Sends one call, stores what it answers, and tells the user when it fails. An answer that comes
 * after sign-out or a change of project belongs to nobody: such a call ends as cancelled.
 */
export async function executeRequest<Answer>({
  target,
  body,
  expects,
  action,
  actions,
  cancelToken,
  holdChange = changeNow,
  lastFailure,
  isBackground = false,
  isAlertOnError = true,
  httpClient = defaultHttpClient,
  method = 'post',
}: RequestOptions<Answer>): Promise<HttpResponse<Answer>> {
  const store = await getStore();
  const session = getSessionNumber();
  const { userConfig, identity } = store.getState();
  let { sessionToken } = identity;
  const endpoint = getEndpointForTarget(target, getEndpoints(userConfig));
  const config = buildRequestConfig({ endpoint, userConfig, target, sessionToken, cancelToken });
  const path = `/${target.split(':')[1] ?? ''}`;
  const send = (headers = config.headers) =>
    sendHttpRequest<Answer>(httpClient, method, path, body, { ...config, headers });

  /** A call that meets a renewal of the session is refused for its old token, and made again. */
  const sendWithNewToken = (error: unknown): Promise<HttpResponse<Answer>> => {
    const { sessionToken: newToken } = store.getState().identity;
    const isRenewed = getSessionNumber() === session && newToken !== sessionToken;
    if (!isServiceTarget(target) || !isRenewed || !isAccessDenied(error)) throw error;
    sessionToken = newToken;
    return send(buildApiHeaders({ userConfig, target, sessionToken })).catch(sendWithNewToken);
  };

  if (!isBackground) store.dispatch(setLoading(true));
  try {
    const response = await send().catch(sendWithNewToken);
    if (isServiceTarget(target)) assertSession(session);
    assertAnswer(response.data, expects);
    renewSessionTokenFromHeaders({ target }, response.headers);
    holdChange(() =>
      storeAnswer(response.data, { store, session, action, actions, isAlertOnError }),
    );
    return response;
  } catch (error) {
    if (isServiceTarget(target)) assertSession(session);
    const isAlert = typeof isAlertOnError === 'function' ? isAlertOnError : () => isAlertOnError;
    // A sign-in is only begun again by the user, who then wants to hear why it fails.
    const isKnown =
      isApiError(error) && isServiceTarget(target) && isStillFailing(error, lastFailure);
    const isTold = isApiError(error) && isAlert(error) && !isKnown && !isKnownOffline(error);
    if ((isKnown || isTold) && !isKnownOffline(error)) toldFailures.add(error);
    if (isTold && getSessionNumber() === session) {
      const isHandled = await handleApiError(error, target, body);
      if (!isHandled) await showErrorAlert('errors.apierror', { message: explainFailure(error) });
    }
    throw error;
  } finally {
    // The count of a new session began without this call.
    if (!isBackground && getSessionNumber() === session) store.dispatch(setLoading(false));
  }
}

/** Reads up to `pages` pages of a list and stores them as one answer. */
async function executePagedRequest<Answer extends { NextToken?: string }>({
  action,
  actions,
  mergeData,
  pages = 1,
  holdChange = changeNow,
  ...options
}: PagedRequestOptions<Answer>): Promise<HttpResponse<Answer>> {
  const store = await getStore();
  const session = getSessionNumber();

  let response = await executeRequest<Answer>(options);
  let merged = response.data;
  for (let page = 1; page < pages && response.data.NextToken; page++) {
    const body = { ...options.body, NextToken: response.data.NextToken };
    response = await executeRequest<Answer>({ ...options, body });
    merged = mergeData(merged, response.data);
  }
  const data = { ...merged, NextToken: response.data.NextToken };

  assertSession(session);
  const { isAlertOnError } = options;
  holdChange(() => storeAnswer(data, { store, session, action, actions, isAlertOnError }));
  return { ...response, data };
}

/** Operations that have nothing to say answer with an empty body or an empty record. */
function assertAnswer<Answer>(answer: Answer, expects: keyof Answer | undefined): void {
  const isComplete = expects === undefined || Boolean(answer?.[expects]);
  if (!isComplete || (answer && !isRecord(answer))) {
    throw new ApiError('response', UnexpectedAnswer);
  }
}

const changeNow: HoldChange = (change) => change();

interface StoringOptions<Answer>
  extends Pick<RequestOptions<Answer>, 'action' | 'actions' | 'isAlertOnError'> {
  store: AppStore;
  session: number;
}

function storeAnswer<Answer>(
  answer: Answer,
  { store, session, action, actions = [], isAlertOnError = true }: StoringOptions<Answer>,
): void {
  // A change that was held may come too late.
  if (getSessionNumber() !== session) return;
  try {
    for (const toAction of action ? [action, ...actions] : actions) {
      store.dispatch(toAction(answer));
    }
  } catch (error) {
    // The service has done what it was asked to, but the user would not see it.
    if (isAlertOnError) void showErrorAlert('errors.apierror', { message: UnexpectedAnswer });
    throw error;
  }
}

function assertSession(session: number): void {
  if (getSessionNumber() !== session) throw new ApiError('cancelled', 'The session has ended.');
}

interface RequestContext {
  userConfig: Partial<UserConfig>;
  target: ApiTarget;
  sessionToken?: string;
}

function buildRequestConfig({
  endpoint,
  cancelToken,
  ...context
}: RequestContext & { endpoint: string | null; cancelToken?: AbortSignal }): HttpRequestConfig {
  return {
    baseURL: endpoint ?? undefined,
    timeout: AppConfig.timeOut,
    headers: buildApiHeaders(context),
    signal: cancelToken,
  };
}

function buildApiHeaders({
  userConfig: { qorAccountId, projectName },
  target,
  sessionToken,
}: RequestContext): Record<string, string> {
  if (!isServiceTarget(target)) return JsonHeaders;
  if (!sessionToken) {
    throw new Error(
      `Attempt to send a request to ${target} with incomplete authentication headers!`,
    );
  }
  return {
    ...JsonHeaders,
    'X-Hxq-Session-Token': sessionToken,
    'X-Hxq-Webapp-Context': toAsciiJson({ qorAccountId, projectName }),
  };
}

/** A header takes no letter beyond ASCII; JSON has an escape for each. */
function toAsciiJson(value: object): string {
  return JSON.stringify(value).replace(
    /[^ -~]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
}

const isAccessDenied = (error: unknown) =>
  isApiError(error) && error.type === ApiErrorType.ACCESS_DENIED;

/** Those of which the user has heard. */
const toldFailures = new WeakSet<ApiError>();

/** Whether the user knows that this fails, and why. Each refusal counts anew: it may end the session. */
function isStillFailing(error: ApiError, lastFailure: unknown): boolean {
  if (!isApiError(lastFailure) || !toldFailures.has(lastFailure) || isRefusal(error)) return false;
  const getName = ({ type }: ApiError) => (isApiErrorType(type) ? type : undefined);
  return getName(error) === getName(lastFailure);
}

/** As long as the device is offline, a message that stays says so. */
const isKnownOffline = ({ kind }: ApiError) => kind === 'no-response' && !isNavigatorOnline();

/** Of a call without an answer only the network's own words are known, and those are English. */
function explainFailure({ kind, message }: ApiError): string {
  return kind === 'no-response' ? t('errors.no_internet') : message;
}

/** Hands a failure that the service names to its presenter; false when it names none. */
async function handleApiError(
  error: ApiError,
  target: ApiTarget,
  body: object = {},
): Promise<boolean> {
  const { type, code } = error;
  if (!isApiErrorType(type)) return false;
  const store = await getStore();
  store.dispatch(
    reportApiError({ type, target, body, errorCode: code, errorBody: getErrorBody(error) }),
  );
  return true;
}
