/*
 * Builds the trace of one request as a segment for the page with a single subsegment for the call
 * itself. A trace is begun when the request is sent and then ended once, by a response, a fault or
 * an error; each way fills in the same object and stamps both levels with one end time. The header
 * value ties the server's part to the subsegment.
 */
import { CloudDomain } from '../hosts.ts';

interface Outcome {
  error?: true;
  fault?: true;
  throttle?: true;
}

interface TraceSubsegment extends Outcome {
  id: string;
  name: string;
  start_time: number;
  end_time?: number;
  in_progress: false;
  namespace: 'qor' | 'remote';
  http: {
    request: { method: string; url: string; traced: true };
    response?: { status: number; content_length?: number };
  };
  cause?: { exceptions: TraceException[] };
}

export interface TraceException {
  type: string;
  message?: string;
}

/** One request of the page, in the form of the tracing service. Times are in seconds. */
export interface TraceSegment extends Outcome {
  version: string;
  name: string;
  origin: string;
  id: string;
  start_time: number;
  trace_id: string;
  end_time?: number;
  subsegments: [TraceSubsegment];
  in_progress: false;
}

export const TraceHeader = 'X-Hxqn-Trace-Id';

/**
 * The start time keeps its fractions, while the trace id carries the same moment in whole seconds
 * as hexadecimal. Both levels share one start time.
 */
export function beginTrace(name: string, method: string, url: string): TraceSegment {
  const start_time = Date.now() / 1000;
  const hostname = getHostname(url);
  return {
    version: '1.0.0',
    name,
    origin: 'QOR::RUM::AppMonitor',
    id: randomHex(8),
    start_time,
    trace_id: `1-${Math.floor(start_time).toString(16)}-${randomHex(12)}`,
    subsegments: [
      {
        id: randomHex(8),
        name: hostname,
        start_time,
        in_progress: false,
        namespace: hostname.endsWith(CloudDomain) ? 'qor' : 'remote',
        http: { request: { method, url, traced: true } },
      },
    ],
    in_progress: false,
  };
}

export function endTraceWithResponse(
  segment: TraceSegment,
  status: number,
  contentLength: string | null,
): void {
  const [subsegment] = segment.subsegments;
  // A length that is null, empty or not purely digits is left out rather than sent as 0 or NaN.
  subsegment.http.response = {
    status,
    ...(contentLength && /^\d+$/.test(contentLength) && { content_length: Number(contentLength) }),
  };
  const outcome = getOutcome(status);
  endTrace(segment, outcome);
  // The page's segment gets the same flag as the call: 404 marks both as error, 503 both as fault,
  // and 200 adds nothing.
  Object.assign(segment, outcome);
}

export function endTraceWithFault(segment: TraceSegment, exception: TraceException): void {
  endTrace(segment, { fault: true, cause: { exceptions: [exception] } });
  segment.fault = true;
}

/** The page itself has given up the request. */
export function endTraceWithError(segment: TraceSegment, type: string): void {
  endTrace(segment, { error: true, cause: { exceptions: [{ type }] } });
}

/** Lets the service add its own part to the trace. */
export function getTraceHeaderValue({ trace_id, subsegments: [{ id }] }: TraceSegment): string {
  // The parent is the subsegment, so the server's part hangs below the call and not beside it.
  return `Root=${trace_id};Parent=${id};Sampled=1`;
}

function endTrace(segment: TraceSegment, changes: Partial<TraceSubsegment>): void {
  const end_time = Date.now() / 1000;
  segment.end_time = end_time;
  Object.assign(segment.subsegments[0], changes, { end_time });
}

function getOutcome(status: number): Outcome {
  // Has to come before the range below, which would take 429 for an ordinary error.
  if (status === 429) return { throttle: true };
  if (status >= 400 && status < 500) return { error: true };
  return status >= 500 && status < 600 ? { fault: true } : {};
}

function getHostname(url: string): string {
  try {
    return new URL(url).hostname;
  } catch {
    // The address is below that of the page.
    return window.location.hostname;
  }
}

function randomHex(byteCount: number): string {
  const bytes = crypto.getRandomValues(new Uint8Array(byteCount));
  // Each byte gives two digits, 5 becoming "05", so 8 bytes make 16 characters whatever their
  // values.
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
