// What the pieces of the telemetry client hand to each other.

export interface TelemetryPageRecord {
  pageId: string;
  /** The page that led here; the landing page has none. */
  parentPageId?: string;
  /** How many page changes led here. */
  interaction: number;
  referrer: string;
  referrerDomain: string;
  /** In milliseconds since the epoch. */
  start: number;
}

export interface TelemetrySessionRecord {
  sessionId: string;
  /** The session is one of the sample: its events are kept. */
  record: boolean;
  eventCount: number;
  /** The page on which the session was last stored. */
  page?: TelemetryPageRecord;
}

export interface AppMonitorDetails {
  id: string;
  version: string;
}

export interface PageView {
  pageId: string;
  pageTags?: string[];
  pageAttributes?: Attributes;
}

export type Attributes = Record<string, string | number | boolean | string[] | undefined>;

/** Takes one event: its type, and what there is to say of it. */
export type RecordEvent = (type: string, details: object) => void;

/** An event in the buffer, ready to be sent. */
export interface TelemetryEvent {
  id: string;
  timestamp: Date;
  type: string;
  /** JSON */
  details: string;
  /** JSON */
  metadata: string;
}

/** An event as the event bus tells of it. */
export interface PublishedEvent {
  id: string;
  timestamp: Date;
  type: string;
  details: object;
  metadata: Attributes;
}

/** What one upload carries. */
export interface TelemetryBatch {
  BatchId: string;
  AppMonitorDetails: AppMonitorDetails;
  UserDetails: { userId: string; sessionId: string };
  RumEvents: TelemetryEvent[];
}

/** Kept in memory only. */
export interface TelemetryCredentials {
  accessKeyId: string;
  secretAccessKey: string;
  sessionToken?: string;
  expiration?: Date;
}

export type CredentialProvider = () => Promise<TelemetryCredentials>;

/** Sends batches; a promise that fails says that the batch didn't arrive. */
export interface BatchSender {
  sendFetch(batch: TelemetryBatch): Promise<unknown>;
  /** For a page that may be gone before an answer comes. */
  sendBeacon(batch: TelemetryBatch): Promise<unknown>;
}
