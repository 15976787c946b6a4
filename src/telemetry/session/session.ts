/*
 * Keeps the current session, the user's id and the attributes that describe the browser. A session
 * begins lazily: getSession creates one when none has begun or the last has expired, and each
 * counted event pushes the expiry further out. When cookies may be used, session and user are
 * written to them at each renewal, and the constructor picks up a stored session and hands its
 * page to the page tracker. Callers should fetch the session through getSession before they count
 * an event, since counting doesn't check the expiry.
 */
import type { TelemetryConfig } from '../config.ts';
import { TelemetryEventType } from '../event-types.ts';
import type { AppMonitorDetails, Attributes, TelemetrySessionRecord } from '../records.ts';
import { canUseCookies, readCookie, writeCookie } from './cookies.ts';
import type { TelemetryPageTracker } from './page-tracker.ts';
import { randomUuid } from './random-uuid.ts';
import { decodeSession, encodeSession } from './session-cookie.ts';
import { parseUserAgent } from './user-agent.ts';

/** The id of a session that hasn't begun, and of a user who isn't known. */
const NilUuid = '00000000-0000-0000-0000-000000000000';

const TelemetryCookies = { session: 'jyd_s', user: 'jyd_u' } as const;

/**
 * Receives the session itself, because the start event is recorded while getSession is still
 * running.
 */
type RecordSessionEvent = (session: TelemetrySessionRecord, type: string, details: object) => void;

/** Knows whose events are recorded, and to which visit they belong. */
export class TelemetrySession {
  private session: TelemetrySessionRecord;
  /** Not set for a session that an earlier page has begun: its cookie expires by itself. */
  private sessionExpiry?: number;
  private userId = NilUuid;
  private readonly userExpiry: Date;
  private attributes: Attributes;

  constructor(
    private readonly appMonitorDetails: AppMonitorDetails,
    private readonly config: TelemetryConfig,
    private readonly record: RecordSessionEvent,
    private readonly pageTracker: TelemetryPageTracker,
  ) {
    // The nil id marks a session that hasn't begun. The first getSession replaces it and draws the
    // sample again.
    this.session = { sessionId: NilUuid, record: this.sample(), eventCount: 0 };
    this.userExpiry = new Date();
    // setDate carries over into the next month: 30 days from 15 January give 14 February. Later
    // writes of the cookie reuse this date and don't extend it.
    this.userExpiry.setDate(this.userExpiry.getDate() + config.userIdRetentionDays);
    this.initializeUser();
    this.attributes = collectAttributes();
    // Has to follow collectAttributes, whose assignment would drop these. A configured domain
    // doesn't displace the collected one.
    this.addSessionAttributes(config.sessionAttributes);
    // Has to come after the blank session is set, which it replaces if the cookie holds a valid
    // one.
    this.getSessionFromCookie();
  }

  /** The current session; begins one when there is none, or when the last one has expired. */
  getSession(): TelemetrySessionRecord {
    // A session from a cookie has no expiry here until its first counted event renews it. At the
    // very millisecond of expiry a session still lives.
    const hasExpired = this.sessionExpiry !== undefined && Date.now() > this.sessionExpiry;
    if (hasExpired || this.session.sessionId === NilUuid) this.createSession();
    return this.session;
  }

  getAttributes(): Attributes {
    return this.attributes;
  }

  /** What is already known stays as it is. */
  addSessionAttributes(attributes: Attributes): void {
    this.attributes = { ...attributes, ...this.attributes };
  }

  getUserId(): string {
    // Without cookies a random id may exist in memory, but it is not given out.
    return canUseCookies(this.config) ? this.userId : NilUuid;
  }

  incrementSessionEventCount(): void {
    this.session.eventCount += 1;
    this.renewSession();
  }

  private initializeUser(): void {
    if (this.config.userIdRetentionDays <= 0) return;
    // An id from an earlier visit is kept; a missing or empty cookie leads to a new one.
    this.userId = (canUseCookies(this.config) && readCookie(TelemetryCookies.user)) || randomUuid();
    this.storeUserAsCookie();
  }

  private createSession(): void {
    this.session = { sessionId: randomUuid(), record: this.sample(), eventCount: 0 };
    // Before the start event is recorded: a receiver that calls getSession must find a fresh
    // expiry, or it would begin yet another session.
    this.renewSession();
    this.record(this.session, TelemetryEventType.sessionStart, { version: '1.0.0' });
  }

  private renewSession(): void {
    this.sessionExpiry = Date.now() + this.config.sessionLengthSeconds * 1000;
    // Stored with the session so that the next load can go on from this page.
    this.session.page = this.pageTracker.getPage();
    this.storeUserAsCookie();
    this.storeSessionAsCookie(new Date(this.sessionExpiry));
  }

  private storeUserAsCookie(): void {
    if (!canUseCookies(this.config) || this.config.userIdRetentionDays <= 0) return;
    writeCookie(TelemetryCookies.user, this.userId, this.config.cookieAttributes, this.userExpiry);
  }

  private storeSessionAsCookie(expiry: Date): void {
    if (!canUseCookies(this.config)) return;
    const text = encodeSession(this.session);
    writeCookie(this.sessionCookieName(), text, this.config.cookieAttributes, expiry);
  }

  private getSessionFromCookie(): void {
    if (!canUseCookies(this.config)) return;
    const session = decodeSession(readCookie(this.sessionCookieName()));
    // The blank session stays, and the next getSession begins a real one.
    if (!session) return;
    this.session = session;
    this.pageTracker.resumeSession(session.page);
  }

  private sessionCookieName(): string {
    const { unique } = this.config.cookieAttributes;
    // For the monitor id "monitor" the name is "jyd_s_monitor", so monitors with different ids
    // keep separate sessions on one domain. The user cookie has no such suffix.
    return unique
      ? `${TelemetryCookies.session}_${this.appMonitorDetails.id}`
      : TelemetryCookies.session;
  }

  private sample(): boolean {
    // Math.random stays below 1, so a rate of 1 keeps every session and a rate of 0 none.
    return Math.random() < this.config.sessionSampleRate;
  }
}

function collectAttributes(): Attributes {
  const { browserName, browserVersion, osName, osVersion, deviceType } = parseUserAgent(
    navigator.userAgent,
  );
  return {
    browserLanguage: navigator.language,
    browserName: browserName ?? 'unknown',
    browserVersion: browserVersion ?? 'unknown',
    osName: osName ?? 'unknown',
    osVersion: osVersion ?? 'unknown',
    deviceType,
    platformType: 'web',
    domain: window.location.hostname,
  };
}
