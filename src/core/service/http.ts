import axios, { type AxiosInstance, isAxiosError, isCancel } from 'axios';
import axiosRetry from 'axios-retry';
import { type ApiErrorBody, getApiErrorCode } from '../domain/api-errors.ts';
import { ApiError, getApiErrorMessage } from './errors.ts';

export type HttpClient = AxiosInstance;

export type HttpMethod = 'post' | 'put' | 'get' | 'delete';

export interface HttpRequestConfig {
  /** The page's own origin when absent. */
  baseURL?: string;
  /** In ms. */
  timeout: number;
  headers: Record<string, string>;
  signal?: AbortSignal;
}

export interface HttpResponse<Answer> {
  data: Answer;
  /** Names are in lower case. */
  headers: Record<string, string | undefined>;
}

/** What every service of the project is sent. */
export const JsonHeaders = {
  Accept: 'application/json',
  'Content-Type': 'application/json',
  'Content-Encoding': 'hxq-1.0',
};

export const defaultHttpClient: HttpClient = axios.create();

/** Sends again what got no answer; all attempts share the time of one. */
export const signInHttpClient: HttpClient = axios.create();
axiosRetry(signInHttpClient, {
  retries: 2,
  retryDelay: () => 100,
  retryCondition: (error) => !isCancel(error) && Boolean(error.request) && !error.response,
});

/** Fails with an `ApiError`. */
export async function sendHttpRequest<Answer>(
  client: HttpClient,
  method: HttpMethod,
  path: string,
  body: object | undefined,
  config: HttpRequestConfig,
): Promise<HttpResponse<Answer>> {
  const hasBody = method === 'post' || method === 'put';
  try {
    const { data, headers } = await client.request<Answer>({
      ...config,
      method,
      url: path,
      data: hasBody ? body : undefined,
      transformResponse: parseAnswer,
    });
    return { data, headers: { ...headers } as HttpResponse<Answer>['headers'] };
  } catch (error) {
    throw toApiError(error);
  }
}

/** What is no JSON stays a text. In a record, "null" says the same as a field that was left out. */
function parseAnswer(text: unknown): unknown {
  if (typeof text !== 'string') return text;
  try {
    return text.includes('null') ? JSON.parse(text, leaveOutNull) : JSON.parse(text);
  } catch {
    return text;
  }
}

function leaveOutNull(this: unknown, _key: string, value: unknown): unknown {
  return value === null && !Array.isArray(this) ? undefined : value;
}

/** Beside the errors, not in them: who prints an error must not print what was answered. */
const errorBodies = new WeakMap<ApiError, ApiErrorBody>();

export function getErrorBody(error: ApiError): ApiErrorBody | undefined {
  return errorBodies.get(error);
}

function toApiError(failure: unknown): ApiError {
  const message = getApiErrorMessage(failure);
  if (isCancel(failure)) return new ApiError('cancelled', message);
  if (!isAxiosError(failure)) return new ApiError('not-sent', message);

  const { request, response } = failure;
  if (!response) return new ApiError(request ? 'no-response' : 'not-sent', message);

  const body = isRecord(response.data) ? (response.data as ApiErrorBody) : undefined;
  const error = new ApiError('response', body?.Message || body?.message || message, {
    status: response.status,
    type: response.headers['x-hxqn-errortype'],
    code: getApiErrorCode(body),
  });
  if (body) errorBodies.set(error, body);
  return error;
}

export function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
