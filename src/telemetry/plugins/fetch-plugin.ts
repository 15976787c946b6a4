/*
 * Wraps `window.fetch` so that requests to watched URLs yield trace and HTTP events, while the
 * caller gets the very response or failure that the wrapped function gave. `watch` runs before
 * sending and decides whether a trace begins and which parameters go out. What it returns is
 * handed to `recordAnswer` or `recordFailure` once the outcome is known. All three run inside
 * `attempt`, so an error in them is logged and the request goes on.
 */
import type { MethodPatch, MethodWrapper } from '../method-patching.ts';
import { attempt } from './attempt.ts';
import { getTraceIds, type HttpEventDetails, HttpPlugin } from './http-plugin.ts';
import { type HttpPluginConfig, isUrlWatched } from './http-plugin-config.ts';
import { buildJsErrorEvent } from './js-error-event.ts';
import {
  beginTrace,
  endTraceWithFault,
  endTraceWithResponse,
  getTraceHeaderValue,
  type TraceException,
  TraceHeader,
  type TraceSegment,
} from './trace-document.ts';

type FetchParameters = [input: RequestInfo | URL, init?: RequestInit];

interface WatchedFetch {
  details: HttpEventDetails;
  segment?: TraceSegment;
  /** What is sent: the page's own, or with the trace header. */
  parameters: FetchParameters;
}

/** Watches requests made by `fetch`. */
export class FetchPlugin extends HttpPlugin {
  constructor(settings: Partial<HttpPluginConfig> = {}) {
    super('fetch', settings);
  }

  protected get patches(): MethodPatch[] {
    return [{ nodule: window, name: 'fetch', wrapper: this.fetchWrapper }];
  }

  private readonly fetchWrapper: MethodWrapper = (previous) => {
    // The returned function needs its own `this` to pass on to `previous`, so the plugin is held
    // in a variable.
    const plugin = this;
    return function fetch(this: unknown, ...parameters) {
      const send = (sent: unknown[]) => previous.apply(this, sent) as Promise<Response>;
      return plugin.fetch(send, parameters as FetchParameters);
    };
  };

  private fetch(
    send: (parameters: FetchParameters) => Promise<Response>,
    parameters: FetchParameters,
  ): Promise<Response> {
    const watched = attempt(() => this.watch(parameters));
    // Either the URL is not watched or `watch` threw; the page's own parameters go out unchanged.
    if (!watched) return send(parameters);
    const fail = (failure: unknown): never => {
      attempt(() => this.recordFailure(watched, failure));
      throw failure;
    };
    try {
      // `fail` is the second argument of `then`, not a later `catch`, so it sees only failures of
      // the request itself.
      return send(watched.parameters).then((response) => {
        attempt(() => this.recordAnswer(watched, response));
        return response;
      }, fail);
    } catch (failure) {
      // Reached when `send` throws instead of returning a promise. `fail` throws again at once, so
      // the caller sees the same behaviour.
      return fail(failure);
    }
  }

  private watch(parameters: FetchParameters): WatchedFetch | undefined {
    const details = createHttpEvent(...parameters);
    if (!isUrlWatched(details.request.url, this.settings)) return undefined;

    const givenIds = readTraceIds(parameters[0]);
    const isTraced = !givenIds && this.isTracingEnabled() && this.isSessionRecorded();
    // No new trace, but the request is still watched for its HTTP event, with the ids it brought
    // along, if there are any.
    if (!isTraced) return { details: { ...details, ...givenIds }, parameters };

    const segment = this.beginTrace(details);
    return {
      details: { ...details, ...getTraceIds(segment) },
      segment,
      parameters: this.settings.addNyvelTraceIdHeader
        ? addTraceHeader(parameters, segment)
        : parameters,
    };
  }

  private recordAnswer({ details, segment }: WatchedFetch, response: Response): void {
    if (segment) {
      endTraceWithResponse(segment, response.status, response.headers.get('Content-Length'));
      this.recordTrace(segment);
    }
    this.recordHttpEventWithResponse(details, response);
  }

  private recordFailure({ details, segment }: WatchedFetch, failure: unknown): void {
    if (segment) {
      endTraceWithFault(segment, describeFailure(failure));
      this.recordTrace(segment);
    }
    this.recordHttpEventWithError(details, failure);
  }

  private beginTrace({ request: { method, url } }: HttpEventDetails): TraceSegment {
    return beginTrace(this.settings.logicalServiceName, method, url);
  }
}

function createHttpEvent(...[input, init]: FetchParameters): HttpEventDetails {
  const request = input instanceof Request ? input : undefined;
  const method = init?.method ?? request?.method ?? 'GET';
  // A string is kept as given, so '/path' stays relative, while a Request tells its absolute URL.
  return { version: '1.0.0', request: { method, url: request?.url ?? String(input) } };
}

/** A request that belongs to a trace already says so. */
function readTraceIds(input: FetchParameters[0]): Partial<HttpEventDetails> | undefined {
  // 'Root=1-a-b;Parent=c;Sampled=1' has three parts and gives the ids '1-a-b' and 'c'. With
  // another number of parts the request counts as having no trace.
  const parts = input instanceof Request ? input.headers.get(TraceHeader)?.split(';') : undefined;
  if (parts?.length !== 3) return undefined;
  return {
    trace_id: parts[0]?.replace('Root=', ''),
    segment_id: parts[1]?.replace('Parent=', ''),
  };
}

/** In copies: the caller may use its records again. */
function addTraceHeader([input, init]: FetchParameters, segment: TraceSegment): FetchParameters {
  const value = getTraceHeaderValue(segment);
  if (input instanceof Request) {
    // A further init record would make the browser forget what the request says of its referrer.
    const request = new Request(input, init);
    request.headers.set(TraceHeader, value);
    return [request];
  }
  const headers = new Headers(init?.headers);
  headers.set(TraceHeader, value);
  return [input, { ...init, headers }];
}

function describeFailure(failure: unknown): TraceException {
  // A promise may be rejected with a plain value: 'timeout' gives the type 'timeout' and no
  // message.
  if (typeof failure !== 'object' || failure === null) return { type: String(failure) };
  const { type, message } = buildJsErrorEvent({ type: 'error', error: failure });
  return { type, message };
}
