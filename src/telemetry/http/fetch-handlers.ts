/*
 * Sends requests by fetch under two optional limits, a timeout and the caller's abort signal, and
 * turns the answer into a response record. Both handlers prepare the address and the init object,
 * then leave the waiting to `withLimits`. A status such as 404 isn't an error here: it comes back
 * in the record.
 */
import { type HttpRequestRecord, HttpResponseRecord } from './http-records.ts';
import { buildUrl } from './request-url.ts';

interface HandlerOptions {
  abortSignal?: AbortSignal;
}

interface HandlerSettings {
  /** In milliseconds; none when it is missing or 0. */
  requestTimeout?: number;
}

type Answer = Promise<{ response: HttpResponseRecord }>;

/** Sends uploads, by the given fetch function. */
export class DispatchFetchHandler {
  constructor(private readonly settings: HandlerSettings & { fetchFunction: typeof fetch }) {}

  async handle(request: HttpRequestRecord, { abortSignal }: HandlerOptions = {}): Answer {
    const { fetchFunction, requestTimeout } = this.settings;
    const send = () => fetchFunction(buildUrl(request), getInit(request, abortSignal));
    const answer = await withLimits(send, requestTimeout, abortSignal);
    // Some answers, such as a 204, have a null body; then an empty blob takes its place.
    const body = answer.body ?? (await answer.blob());
    return { response: new HttpResponseRecord({ statusCode: answer.status, body }) };
  }

  destroy(): void {}
}

/** Sends requests for credentials, by the page's fetch function as it is at that time. */
export class FetchRequestHandler {
  private settings?: HandlerSettings;

  constructor(
    private readonly source: HandlerSettings | (() => Promise<HandlerSettings | undefined>) = {},
  ) {}

  async handle(request: HttpRequestRecord, { abortSignal }: HandlerOptions = {}): Answer {
    // A function is asked at the first request and its answer kept; undefined becomes `{}`, which
    // means no timeout. If it fails, nothing is kept and the next request asks again.
    this.settings ??= (typeof this.source === 'function' ? await this.source() : this.source) ?? {};
    const send = () => window.fetch(buildFullUrl(request), getInit(request, abortSignal));
    const answer = await withLimits(send, this.settings.requestTimeout, abortSignal);
    return {
      response: new HttpResponseRecord({
        statusCode: answer.status,
        reason: answer.statusText,
        headers: Object.fromEntries(answer.headers),
        body: answer.body ?? (await answer.blob()),
      }),
    };
  }

  destroy(): void {}
}

function buildFullUrl(request: HttpRequestRecord): string {
  const { username = '', password = '', fragment } = request;
  const user = username || password ? `${username}:${password}@` : '';
  // The result of a function is inserted literally; in a plain replacement string, a `$&` within a
  // password would be expanded.
  const url = buildUrl(request).replace('//', () => `//${user}`);
  return fragment ? `${url}#${fragment}` : url;
}

function getInit({ method, headers, body }: HttpRequestRecord, signal?: AbortSignal): RequestInit {
  // Fetch rejects a GET or HEAD request that has a body.
  const hasBody = method !== 'GET' && method !== 'HEAD';
  return { method, headers, signal, ...(hasBody && { body }) };
}

async function withLimits(
  send: () => Promise<Response>,
  requestTimeout?: number,
  abortSignal?: AbortSignal,
): Promise<Response> {
  // A signal that is already aborted fires no further event, so the listener below would miss it.
  if (abortSignal?.aborted) throw makeAbortError();
  const limits = new AbortController();
  const interruption = new Promise<never>((_resolve, reject) => {
    const { signal } = limits;
    abortSignal?.addEventListener('abort', () => reject(makeAbortError()), { signal });
    if (!requestTimeout) return;
    const timer = setTimeout(() => reject(makeTimeoutError(requestTimeout)), requestTimeout);
    signal.addEventListener('abort', () => clearTimeout(timer));
  });
  try {
    // `send` isn't told of the timeout: that ends the wait, and a late result is ignored.
    return await Promise.race([send(), interruption]);
  } finally {
    // Removes the abort listener and clears the timer, whichever side won; otherwise a long-lived
    // signal would collect listeners.
    limits.abort();
  }
}

function makeAbortError(): Error {
  return Object.assign(new Error('Request aborted'), { name: 'AbortError' });
}

function makeTimeoutError(limit: number): Error {
  const error = new Error(`Request did not complete within ${limit} ms`);
  return Object.assign(error, { name: 'TimeoutError' });
}
