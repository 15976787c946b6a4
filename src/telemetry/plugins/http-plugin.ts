import { TelemetryEventType } from '../event-types.ts';
import { MethodPatchingPlugin } from '../method-patching.ts';
import { getHttpPluginConfig, type HttpPluginConfig } from './http-plugin-config.ts';
import { buildJsErrorEvent } from './js-error-event.ts';
import type { TraceSegment } from './trace-document.ts';

/** What is told of a request. */
export interface HttpEventDetails {
  version: string;
  request: { method: string; url: string };
  trace_id?: string;
  segment_id?: string;
}

/** What the watchers of the two ways to send a request have in common. */
export abstract class HttpPlugin extends MethodPatchingPlugin {
  protected readonly settings: HttpPluginConfig;

  constructor(name: string, settings: Partial<HttpPluginConfig>) {
    super(name);
    this.settings = getHttpPluginConfig(settings);
  }

  protected override onload(): void {
    this.enable();
  }

  protected isTracingEnabled(): boolean {
    return this.context.config.enableNyvel;
  }

  protected isSessionRecorded(): boolean {
    return this.context.getSession()?.record ?? false;
  }

  protected recordTrace(segment: TraceSegment): void {
    if (!this.isHalfUsed()) this.context.record(TelemetryEventType.trace, segment);
  }

  /** A page that asks its service again and again would leave no room for errors. */
  private isHalfUsed(): boolean {
    const { sessionEventLimit } = this.context.config;
    const eventCount = this.context.getSession()?.eventCount ?? 0;
    return sessionEventLimit > 0 && eventCount >= sessionEventLimit / 2;
  }

  protected recordHttpEventWithResponse(
    details: HttpEventDetails,
    { status, statusText }: Pick<Response, 'status' | 'statusText'>,
  ): void {
    const isOk = status >= 200 && status < 300;
    if (isOk && !this.settings.recordAllRequests) return;
    this.context.record(TelemetryEventType.http, { ...details, response: { status, statusText } });
  }

  protected recordHttpEventWithError(details: HttpEventDetails, failure: unknown): void {
    const source = { type: 'error', error: failure };
    const error = buildJsErrorEvent(source, this.settings.stackTraceLength);
    this.context.record(TelemetryEventType.http, { ...details, error });
  }
}

/** Joins what is told of a request with its trace. */
export function getTraceIds({ trace_id, subsegments: [{ id }] }: TraceSegment) {
  return { trace_id, segment_id: id };
}
