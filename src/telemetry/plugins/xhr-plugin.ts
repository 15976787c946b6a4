import type { MethodPatch, MethodWrapper } from '../method-patching.ts';
import { getTraceIds, type HttpEventDetails, HttpPlugin } from './http-plugin.ts';
import { type HttpPluginConfig, isUrlWatched } from './http-plugin-config.ts';
import {
  beginTrace,
  endTraceWithError,
  endTraceWithFault,
  endTraceWithResponse,
  getTraceHeaderValue,
  TraceHeader,
  type TraceSegment,
} from './trace-document.ts';

interface WatchedRequest {
  method: string;
  url: string;
  trace?: TraceSegment;
}

type SentRequest = Required<WatchedRequest>;

/** Watches requests made by XMLHttpRequest. */
export class XhrPlugin extends HttpPlugin {
  private readonly xhrMap = new WeakMap<XMLHttpRequest, WatchedRequest>();
  /** The monitoring service itself visits, and traces its visits by itself. */
  private readonly isSyntheticsUA = navigator.userAgent.includes('SkeinlogSynthetics');

  constructor(settings: Partial<HttpPluginConfig> = {}) {
    super('xhr', settings);
  }

  protected get patches(): MethodPatch[] {
    const nodule = XMLHttpRequest.prototype;
    return [
      { nodule, name: 'send', wrapper: this.sendWrapper },
      { nodule, name: 'open', wrapper: this.openWrapper },
    ];
  }

  private readonly openWrapper: MethodWrapper = (previous) => {
    const plugin = this;
    return function open(this: XMLHttpRequest, ...parameters) {
      const [method, url] = parameters.map(String) as [string, string];
      // The same object may have served another request before.
      if (isUrlWatched(url, plugin.settings)) plugin.xhrMap.set(this, { method, url });
      else plugin.xhrMap.delete(this);
      return previous.apply(this, parameters);
    };
  };

  private readonly sendWrapper: MethodWrapper = (previous) => {
    const plugin = this;
    return function send(this: XMLHttpRequest, ...parameters) {
      const watched = plugin.xhrMap.get(this);
      // One that is under way already refuses to be sent again, and goes on.
      if (watched && !watched.trace) plugin.watch(this, watched);
      return previous.apply(this, parameters);
    };
  };

  private watch(request: XMLHttpRequest, watched: WatchedRequest): void {
    request.addEventListener('load', this.handleXhrLoadEvent);
    request.addEventListener('error', this.handleXhrErrorEvent);
    request.addEventListener('abort', this.handleXhrAbortEvent);
    request.addEventListener('timeout', this.handleXhrTimeoutEvent);
    const { logicalServiceName, addNyvelTraceIdHeader } = this.settings;
    watched.trace = beginTrace(logicalServiceName, watched.method, watched.url);
    if (addNyvelTraceIdHeader && this.isTraced() && request.readyState === XMLHttpRequest.OPENED) {
      request.setRequestHeader(TraceHeader, getTraceHeaderValue(watched.trace));
    }
  }

  private readonly handleXhrLoadEvent = ({ currentTarget }: Event) => {
    const request = currentTarget as XMLHttpRequest;
    const watched = this.takeWatched(request);
    if (!watched) return;
    const contentLength = request.getResponseHeader('Content-Length');
    endTraceWithResponse(watched.trace, request.status, contentLength);
    this.recordTraceEvent(watched.trace);
    this.recordHttpEventWithResponse(this.describe(watched), request);
  };

  private readonly handleXhrErrorEvent = ({ currentTarget }: Event) => {
    const request = currentTarget as XMLHttpRequest;
    const watched = this.takeWatched(request);
    if (!watched) return;
    const failure = new XhrError(request.status, request.statusText);
    endTraceWithFault(watched.trace, { type: failure.name, message: failure.message });
    this.recordTraceEvent(watched.trace);
    this.recordHttpEventWithError(this.describe(watched), failure);
  };

  private readonly handleXhrAbortEvent = ({ currentTarget }: Event) => {
    this.handleXhrDetailsOnError(currentTarget as XMLHttpRequest, 'XMLHttpRequest abort');
  };

  private readonly handleXhrTimeoutEvent = ({ currentTarget }: Event) => {
    this.handleXhrDetailsOnError(currentTarget as XMLHttpRequest, 'XMLHttpRequest timeout');
  };

  private handleXhrDetailsOnError(request: XMLHttpRequest, text: string): void {
    const watched = this.takeWatched(request);
    if (!watched) return;
    endTraceWithError(watched.trace, text);
    this.recordTraceEvent(watched.trace);
    this.recordHttpEventWithError(this.describe(watched), text);
  }

  /** Each request is told of once. */
  private takeWatched(request: XMLHttpRequest): SentRequest | undefined {
    const watched = this.xhrMap.get(request);
    if (!watched?.trace) return undefined;
    this.xhrMap.delete(request);
    return { ...watched, trace: watched.trace };
  }

  private describe({ method, url, trace }: SentRequest): HttpEventDetails {
    return {
      version: '1.0.0',
      request: { method, url },
      ...(this.isTracingEnabled() && getTraceIds(trace)),
    };
  }

  private recordTraceEvent(segment: TraceSegment): void {
    if (this.isTraced()) this.recordTrace(segment);
  }

  private isTraced(): boolean {
    return !this.isSyntheticsUA && this.isTracingEnabled() && this.isSessionRecorded();
  }
}

class XhrError extends Error {
  override name = 'XMLHttpRequest error';

  constructor(status: number, statusText: string) {
    super(statusText ? `${status}: ${statusText}` : String(status));
  }
}
