import type { TelemetryPlugin } from './plugin.ts';
import type {
  Attributes,
  BatchSender,
  CredentialProvider,
  TelemetryCredentials,
} from './records.ts';

/** The built-in sets of plugins. */
export const TelemetryName = {
  Errors: 'errors',
  Performance: 'performance',
  Interaction: 'interaction',
  Http: 'http',
} as const;

/** How the id of a page is formed from its address. */
export const PageIdFormat = {
  Path: 'PATH',
  Hash: 'HASH',
  PathAndHash: 'PATH_AND_HASH',
} as const;
export type PageIdFormat = (typeof PageIdFormat)[keyof typeof PageIdFormat];

export interface CookieAttributes {
  /** The session cookie has a name of its own for each app monitor. */
  unique: boolean;
  domain: string;
  path: string;
  sameSite: string;
  secure: boolean;
}

/**
 * One record that the client and all its pieces share, so that a later change (`allowCookies`) reaches
 * them all.
 */
export interface TelemetryConfig {
  /** Keep session and user id in cookies, where the browser has them. */
  allowCookies: boolean;
  /** Most events in one upload. */
  batchLimit: number;
  /** How the client was installed. */
  client: string;
  /** Makes what sends the batches; without it they go by fetch and beacon. */
  clientBuilder?: (
    endpoint: URL,
    region: string,
    credentials?: TelemetryCredentials | CredentialProvider,
  ) => BatchSender;
  cookieAttributes: CookieAttributes;
  /** Page views come from `recordPageView` only, not from changes of the address. */
  disableAutoPageView: boolean;
  /** Milliseconds between uploads; 0 or less: only when the page is hidden. */
  dispatchInterval: number;
  /** False: the client is built, but records nothing until it is enabled. */
  enableRumClient: boolean;
  /** Write a trace document for each request of a recorded session. */
  enableNyvel: boolean;
  endpoint: string;
  endpointUrl: URL;
  /** Most events that wait for an upload. */
  eventCacheSize: number;
  eventPluginsToLoad: TelemetryPlugin[];
  /** Sends the uploads. */
  fetchFunction: typeof fetch;
  /** With `identityPoolId`: credentials come through this role. */
  guestRoleArn?: string;
  /** The region, a colon, and the id of the pool. */
  identityPoolId?: string;
  pageIdFormat: PageIdFormat;
  pagesToExclude: RegExp[];
  pagesToInclude: RegExp[];
  /** Uploads must be signed: without credentials none is sent. */
  signing: boolean;
  recordResourceUrl: boolean;
  /** How often a failed upload is tried again. */
  retries: number;
  /** Milliseconds between two looks at whether a page change has settled. */
  routeChangeComplete: number;
  /** Milliseconds after which a page change is measured no longer. */
  routeChangeTimeout: number;
  /** Sent along with every event. */
  sessionAttributes: Attributes;
  /** Most events of one session; 0 or less: no limit. */
  sessionEventLimit: number;
  /** A session ends when nothing has happened for so long. */
  sessionLengthSeconds: number;
  /** The share of sessions that are recorded, from 0 to 1. */
  sessionSampleRate: number;
  /** Names of built-in plugin sets (`TelemetryName`), alone or with the settings of their plugins. */
  telemetries: (string | [name: string, settings: object])[];
  /** Uploads of a page that is being hidden go by beacon. */
  useBeacon: boolean;
  /** 0 or less: there is no user id. */
  userIdRetentionDays: number;
}

/** What a caller may set. */
export type TelemetrySettings = Partial<
  Omit<TelemetryConfig, 'cookieAttributes' | 'endpointUrl'> & {
    cookieAttributes: Partial<CookieAttributes>;
  }
>;

export function defaultCookieAttributes(): CookieAttributes {
  return {
    unique: false,
    domain: window.location.hostname,
    path: '/',
    sameSite: 'Strict',
    secure: true,
  };
}

export function defaultConfig(): Omit<TelemetryConfig, 'endpoint' | 'endpointUrl'> {
  return {
    allowCookies: false,
    batchLimit: 100,
    client: 'qrw-module',
    cookieAttributes: defaultCookieAttributes(),
    disableAutoPageView: false,
    dispatchInterval: 5000,
    enableRumClient: true,
    enableNyvel: false,
    eventCacheSize: 200,
    eventPluginsToLoad: [],
    // As the page has it now: whatever is put in its place later neither sees uploads nor is asked.
    fetchFunction: window.fetch.bind(window),
    pageIdFormat: PageIdFormat.Path,
    pagesToExclude: [],
    pagesToInclude: [/.*/],
    signing: true,
    recordResourceUrl: true,
    retries: 2,
    routeChangeComplete: 100,
    routeChangeTimeout: 10_000,
    sessionAttributes: {},
    sessionEventLimit: 200,
    sessionLengthSeconds: 1800,
    sessionSampleRate: 1,
    telemetries: [],
    useBeacon: true,
    userIdRetentionDays: 30,
  };
}
