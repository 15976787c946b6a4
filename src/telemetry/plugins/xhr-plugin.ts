/*
 * Wraps open and send of XMLHttpRequest to record how each watched request ends. Opening notes the
 * method and address, sending starts a trace and adds listeners, and the first sign of an end
 * takes the note away and records the trace and an HTTP event. The notes are shared by all these
 * steps; taking one removes it, so a later sign for the same request finds nothing. The original
 * methods run after the plugin's own work.
 */
import type { MethodPatch, MethodWrapper } from '../method-patching.ts';
import { attempt } from './attempt.ts';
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

/**
 * Noted on open without a trace; send adds the trace and the controller, so a trace also means
 * that the request has been sent.
 */
interface WatchedRequest {
  method: string;
  url: string;
  /** Once it is sent. */
  trace?: TraceSegment;
  /**
   * Aborting it removes the four listeners of a request together.
   */
  listening?: AbortController;
}

type SentRequest = WatchedRequest & { trace: TraceSegment };

/** Watches requests made by XMLHttpRequest. */
export class XhrPlugin extends HttpPlugin {
  /**
   * Held weakly, so a request that is opened and then forgotten can still be collected.
   */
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
    // Inside the returned function "this" is the request, so the plugin needs a name of its own.
    const plugin = this;
    return function open(this: XMLHttpRequest, ...parameters) {
      // Must come before the real open, which resets the state and status that still tell of the
      // previous request.
      attempt(() => plugin.note(this, String(parameters[0]), String(parameters[1])));
      return previous.apply(this, parameters);
    };
  };

  private readonly sendWrapper: MethodWrapper = (previous) => {
    const plugin = this;
    return function send(this: XMLHttpRequest, ...parameters) {
      // Must come before the real send, after which no header can be set.
      attempt(() => plugin.watch(this));
      return previous.apply(this, parameters);
    };
  };

  private note(request: XMLHttpRequest, method: string, url: string): void {
    // The page may open the next request with the same object before we hear how the last one ended.
    if (request.readyState === XMLHttpRequest.DONE) {
      // A finished request with status 0 got no answer. If its end was already recorded, the note
      // is gone and neither call does anything.
      if (request.status > 0) this.recordAnswer(request);
      else this.recordNetworkFailure(request);
    }
    // Drops a note whose request was never sent or had not finished, with its listeners, so that
    // they can't report on the next request.
    this.takeWatched(request);
    if (isUrlWatched(url, this.settings)) this.xhrMap.set(request, { method, url });
  }

  private watch(request: XMLHttpRequest): void {
    const watched = this.xhrMap.get(request);
    // One that is under way already refuses to be sent again, and goes on.
    if (!watched || watched.trace) return;
    watched.listening = new AbortController();
    const { signal } = watched.listening;
    request.addEventListener('load', this.handleXhrLoadEvent, { signal });
    request.addEventListener('error', this.handleXhrErrorEvent, { signal });
    request.addEventListener('abort', this.handleXhrAbortEvent, { signal });
    request.addEventListener('timeout', this.handleXhrTimeoutEvent, { signal });
    const { logicalServiceName, addNyvelTraceIdHeader } = this.settings;
    // Begun even when no trace will be recorded: its presence marks the request as sent.
    watched.trace = beginTrace(logicalServiceName, watched.method, watched.url);
    // Setting a header throws unless the request is open. The header is also kept back when the
    // trace itself would not be recorded.
    if (addNyvelTraceIdHeader && this.isTraced() && request.readyState === XMLHttpRequest.OPENED) {
      request.setRequestHeader(TraceHeader, getTraceHeaderValue(watched.trace));
    }
  }

  private readonly handleXhrLoadEvent = ({ currentTarget }: Event) => {
    this.recordAnswer(currentTarget as XMLHttpRequest);
  };

  private recordAnswer(request: XMLHttpRequest): void {
    const watched = this.takeWatched(request);
    if (!watched) return;
    const contentLength = request.getResponseHeader('Content-Length');
    endTraceWithResponse(watched.trace, request.status, contentLength);
    this.recordTraceEvent(watched.trace);
    this.recordHttpEventWithResponse(this.describe(watched), request);
  }

  private readonly handleXhrErrorEvent = ({ currentTarget }: Event) => {
    this.recordNetworkFailure(currentTarget as XMLHttpRequest);
  };

  /**
   * Without an answer the status is usually 0 and its text empty, so the message is then just "0".
   */
  private recordNetworkFailure(request: XMLHttpRequest): void {
    const watched = this.takeWatched(request);
    if (!watched) return;
    const failure = new XhrError(request.status, request.statusText);
    endTraceWithFault(watched.trace, { type: failure.name, message: failure.message });
    this.recordTraceEvent(watched.trace);
    this.recordHttpEventWithError(this.describe(watched), failure);
  }

  private readonly handleXhrAbortEvent = ({ currentTarget }: Event) => {
    this.handleXhrDetailsOnError(currentTarget as XMLHttpRequest, 'XMLHttpRequest abort');
  };

  private readonly handleXhrTimeoutEvent = ({ currentTarget }: Event) => {
    this.handleXhrDetailsOnError(currentTarget as XMLHttpRequest, 'XMLHttpRequest timeout');
  };

  /**
   * For an abort or a timeout the text serves both as the exception type in the trace and as the
   * error of the HTTP event.
   */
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
    this.xhrMap.delete(request);
    watched?.listening?.abort();
    // Gives undefined for a request that is not watched or was never sent, which callers take as
    // nothing to record. The copy holds the same trace object, so ending it there is enough.
    return watched?.trace && { ...watched, trace: watched.trace };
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

  /**
   * The session is asked anew at each call, so the answer on sending may differ from the one at
   * the end.
   */
  private isTraced(): boolean {
    return !this.isSyntheticsUA && this.isTracingEnabled() && this.isSessionRecorded();
  }
}

class XhrError extends Error {
  override name = 'XMLHttpRequest error';

  constructor(status: number, statusText: string) {
    // Gives "500: Some text" with a status text and "500" without one.
    super(statusText ? `${status}: ${statusText}` : String(status));
  }
}
