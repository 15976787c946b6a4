import type { MethodPatch, MethodWrapper } from '../method-patching.ts';
import { getTraceIds, type HttpEventDetails, HttpPlugin } from './http-plugin.ts';
import { type HttpPluginConfig, isUrlWatched } from './http-plugin-config.ts';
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

/** Watches requests made by `fetch`. */
export class FetchPlugin extends HttpPlugin {
  constructor(settings: Partial<HttpPluginConfig> = {}) {
    super('fetch', settings);
  }

  protected get patches(): MethodPatch[] {
    return [{ nodule: window, name: 'fetch', wrapper: this.fetchWrapper }];
  }

  private readonly fetchWrapper: MethodWrapper = (previous) => {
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
    const details = createHttpEvent(...parameters);
    if (!isUrlWatched(details.request.url, this.settings)) return send(parameters);

    const givenIds = readTraceIds(parameters[0]);
    const isTraced = !givenIds && this.isTracingEnabled() && this.isSessionRecorded();
    const segment = isTraced ? this.beginTrace(details) : undefined;
    const event = { ...details, ...(segment ? getTraceIds(segment) : givenIds) };
    const isHeaderSent = segment && this.settings.addNyvelTraceIdHeader;
    return send(isHeaderSent ? addTraceHeader(parameters, segment) : parameters).then(
      (response) => {
        if (segment) {
          endTraceWithResponse(segment, response.status, response.headers.get('Content-Length'));
          this.recordTrace(segment);
        }
        this.recordHttpEventWithResponse(event, response);
        return response;
      },
      (failure: unknown) => {
        if (segment) {
          endTraceWithFault(segment, describeFailure(failure));
          this.recordTrace(segment);
        }
        this.recordHttpEventWithError(event, failure);
        throw failure;
      },
    );
  }

  private beginTrace({ request: { method, url } }: HttpEventDetails): TraceSegment {
    return beginTrace(this.settings.logicalServiceName, method, url);
  }
}

function createHttpEvent(...[input, init]: FetchParameters): HttpEventDetails {
  const request = input instanceof Request ? input : undefined;
  const method = init?.method ?? request?.method ?? 'GET';
  return { version: '1.0.0', request: { method, url: request?.url ?? String(input) } };
}

/** A request that belongs to a trace already says so. */
function readTraceIds(input: FetchParameters[0]): Partial<HttpEventDetails> | undefined {
  const parts = input instanceof Request ? input.headers.get(TraceHeader)?.split(';') : undefined;
  if (parts?.length !== 3) return undefined;
  return {
    trace_id: parts[0]?.replace('Root=', ''),
    segment_id: parts[1]?.replace('Parent=', ''),
  };
}

/** In a copy: the caller may use its records again. */
function addTraceHeader([input, init]: FetchParameters, segment: TraceSegment): FetchParameters {
  const given = init?.headers ?? (input instanceof Request ? input.headers : undefined);
  const headers = new Headers(given);
  headers.set(TraceHeader, getTraceHeaderValue(segment));
  return [input, { ...init, headers }];
}

function describeFailure(failure: unknown): TraceException {
  return failure instanceof Error
    ? { type: failure.name, message: failure.message }
    : { type: String(failure) };
}
