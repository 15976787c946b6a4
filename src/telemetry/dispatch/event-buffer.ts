/*
 * Filters events by page address, enabled state and session, publishes those that pass and keeps a
 * JSON form of them for sending. `recordEvent` fetches the session, counts the event, and only
 * then checks whether it may be kept. The session and page trackers are given callbacks into this
 * class, so what they report is counted and stored in the same way. Batches leave from the front,
 * and once the buffer is full, new events push out the oldest.
 */
import type { TelemetryConfig } from '../config.ts';
import { TelemetryEventBus, TelemetryTopic } from '../event-bus.ts';
import type {
  AppMonitorDetails,
  Attributes,
  PageView,
  TelemetryBatch,
  TelemetryEvent,
  TelemetrySessionRecord,
} from '../records.ts';
import { TelemetryPageTracker } from '../session/page-tracker.ts';
import { randomUuid } from '../session/random-uuid.ts';
import { TelemetrySession } from '../session/session.ts';

const CLIENT_VERSION = '1.15.0';

/** Takes every event, decides whether it is kept, and holds it until it is sent. */
export class TelemetryEventBuffer {
  /** The oldest first. */
  private events: TelemetryEvent[] = [];
  private enabled = true;
  private readonly pageManager: TelemetryPageTracker;
  private readonly sessionManager: TelemetrySession;

  constructor(
    private readonly appMonitorDetails: AppMonitorDetails,
    private readonly config: TelemetryConfig,
    private readonly eventBus = new TelemetryEventBus(),
  ) {
    // `recordEvent` is an arrow function held in a field, so it exists before this body runs and
    // keeps its `this` when handed over. The page tracker comes first because the session is built
    // with it.
    this.pageManager = new TelemetryPageTracker(config, this.recordEvent);
    this.sessionManager = new TelemetrySession(
      appMonitorDetails,
      config,
      this.recordSessionInitEvent,
      this.pageManager,
    );
  }

  readonly recordEvent = (type: string, details: object): void => {
    if (!this.enabled || !this.isCurrentUrlAllowed()) return;
    this.countEvent(this.sessionManager.getSession(), type, details);
  };

  readonly recordPageView = (page: string | PageView): void => {
    // `enabled` isn't checked here: the page tracker hears of the page even while recording is
    // off, and `recordEvent` drops what it then reports.
    if (this.isCurrentUrlAllowed()) this.pageManager.recordPageView(page);
  };

  /** Nothing on a page that may not be recorded. */
  readonly getSession = (): TelemetrySessionRecord | undefined =>
    this.isCurrentUrlAllowed() ? this.sessionManager.getSession() : undefined;

  enable(): void {
    this.enabled = true;
  }

  disable(): void {
    // Events already in the buffer stay and can still be taken out.
    this.enabled = false;
  }

  hasEvents(): boolean {
    return this.events.length > 0;
  }

  /** Takes the oldest events out of the buffer. */
  getEventBatch(): TelemetryEvent[] {
    // With 5 events and a `batchLimit` of 2, this gives the first 2 and leaves 3.
    return this.events.splice(0, this.config.batchLimit);
  }

  getAppMonitorDetails(): AppMonitorDetails {
    return this.appMonitorDetails;
  }

  /** May begin a session. */
  getUserDetails(): TelemetryBatch['UserDetails'] {
    return {
      userId: this.sessionManager.getUserId(),
      sessionId: this.sessionManager.getSession().sessionId,
    };
  }

  addSessionAttributes(attributes: Attributes): void {
    this.sessionManager.addSessionAttributes(attributes);
  }

  private readonly recordSessionInitEvent = (
    session: TelemetrySessionRecord,
    type: string,
    details: object,
  ): void => {
    if (this.enabled) this.countEvent(session, type, details);
  };

  private countEvent(session: TelemetrySessionRecord, type: string, details: object): void {
    // Counted before the check, so events that aren't kept raise the count too.
    this.sessionManager.incrementSessionEventCount();
    if (this.canRecord(session)) this.addRecordToCache(type, details);
  }

  private canRecord({ record, eventCount }: TelemetrySessionRecord): boolean {
    const { sessionEventLimit } = this.config;
    // With a limit of 10, an `eventCount` of 10 still passes and 11 doesn't; 0 or less means no
    // limit.
    return record && (sessionEventLimit <= 0 || eventCount <= sessionEventLimit);
  }

  private addRecordToCache(type: string, details: object): void {
    const event = { id: randomUuid(), timestamp: new Date(), type };
    const metadata = this.collectMetadata();
    // Subscribers get the details as an object, and before the event is buffered: what they record
    // in turn ends up ahead of it.
    this.eventBus.dispatch(TelemetryTopic.EVENT, { ...event, details, metadata });
    try {
      this.events.push({
        ...event,
        details: JSON.stringify(details),
        metadata: JSON.stringify(metadata),
      });
    } catch (error) {
      // The page that recorded it goes on.
      console.error(`The telemetry event ${type} can't be written`, error);
    }
    // Only now: a subscriber may have recorded events of its own.
    if (this.events.length > this.config.eventCacheSize) this.events.shift();
  }

  private collectMetadata(): Attributes {
    // Later entries win: a page attribute replaces a session attribute of the same name, and
    // neither can override the last three.
    return {
      ...this.sessionManager.getAttributes(),
      ...this.pageManager.getAttributes(),
      version: '1.0.0',
      'qor:client': this.config.client,
      'qor:clientVersion': CLIENT_VERSION,
    };
  }

  private isCurrentUrlAllowed(): boolean {
    const { pagesToInclude, pagesToExclude } = this.config;
    // `test` would go on from the last match of an expression with the flag g.
    const isMatch = (page: RegExp) => window.location.href.search(page) >= 0;
    // An exclusion beats an inclusion, and an empty `pagesToInclude` allows no page.
    return pagesToInclude.some(isMatch) && !pagesToExclude.some(isMatch);
  }
}
