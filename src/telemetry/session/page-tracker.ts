import type { TelemetryConfig } from '../config.ts';
import { TelemetryEventType } from '../event-types.ts';
import type { Attributes, PageView, RecordEvent, TelemetryPageRecord } from '../records.ts';
import { canUseCookies } from './cookies.ts';
import { RouteLoadTimer } from './route-load-timer.ts';

/** A page change so soon after a click or a key press, in milliseconds, is taken for its effect. */
const TIMEOUT = 1000;

/** Knows which page is shown, and how the user came to it. */
export class TelemetryPageTracker {
  private page?: TelemetryPageRecord;
  /** The current page was already recorded, before the document was loaded again. */
  private resumed = false;
  /** Page views tell the user's way through the pages. */
  private recordInteraction = false;
  private timeOnParentPage = 0;
  private attributes: Attributes = {};
  private readonly virtualPageLoadTimer: RouteLoadTimer;

  constructor(
    private readonly config: TelemetryConfig,
    private readonly record: RecordEvent,
  ) {
    this.virtualPageLoadTimer = new RouteLoadTimer(this, config, record);
  }

  getPage(): TelemetryPageRecord | undefined {
    return this.page;
  }

  getAttributes(): Attributes {
    return this.attributes;
  }

  resumeSession(page: TelemetryPageRecord | undefined): void {
    this.recordInteraction = true;
    if (!page) return;
    this.page = page;
    this.resumed = true;
  }

  /** Records the page unless it is already the current one. */
  recordPageView(pageOrId: string | PageView): void {
    const view = typeof pageOrId === 'string' ? { pageId: pageOrId } : pageOrId;
    if (canUseCookies(this.config)) this.recordInteraction = true;

    if (this.page?.pageId === view.pageId) {
      if (this.resumed) this.attributes = this.collectAttributes(this.page, view);
      return;
    }
    this.page = this.page
      ? this.createNextPage(this.page, view.pageId)
      : createPage(view.pageId, { interaction: 0, start: Date.now() });
    this.attributes = this.collectAttributes(this.page, view);
    this.record(TelemetryEventType.pageView, this.createPageViewEvent(this.page));
  }

  private createNextPage(parent: TelemetryPageRecord, pageId: string): TelemetryPageRecord {
    const start = this.startOfPageChange();
    // The click may be older than a page that opened by itself right after it.
    this.timeOnParentPage = Math.max(0, start - parent.start);
    this.resumed = false;
    return createPage(pageId, {
      parentPageId: parent.pageId,
      interaction: parent.interaction + 1,
      start,
    });
  }

  /** A page that the user has asked for begins with the click, and its loading is measured. */
  private startOfPageChange(): number {
    const now = Date.now();
    const { latestInteractionTime } = this.virtualPageLoadTimer;
    if (this.resumed || now - latestInteractionTime > TIMEOUT) {
      this.virtualPageLoadTimer.stopTiming();
      return now;
    }
    this.virtualPageLoadTimer.startTiming();
    return latestInteractionTime;
  }

  private collectAttributes(
    { pageId, interaction, parentPageId }: TelemetryPageRecord,
    { pageTags, pageAttributes }: PageView,
  ): Attributes {
    return {
      ...pageAttributes,
      title: document.title,
      pageId,
      ...(this.recordInteraction && {
        interaction,
        ...(parentPageId !== undefined && { parentPageId }),
      }),
      ...(pageTags && { pageTags }),
    };
  }

  private createPageViewEvent(page: TelemetryPageRecord): object {
    const { pageId, parentPageId, interaction, referrer, referrerDomain } = page;
    const event = { version: '1.0.0', pageId };
    if (!this.recordInteraction) return event;
    return {
      ...event,
      interaction,
      pageInteractionId: `${pageId}-${interaction}`,
      ...(parentPageId !== undefined && {
        parentPageInteractionId: `${parentPageId}-${interaction - 1}`,
        timeOnParentPage: this.timeOnParentPage,
      }),
      referrer,
      referrerDomain,
    };
  }
}

function createPage(
  pageId: string,
  way: Pick<TelemetryPageRecord, 'parentPageId' | 'interaction' | 'start'>,
): TelemetryPageRecord {
  const { referrer } = document;
  return { pageId, ...way, referrer, referrerDomain: getDomainFromReferrer(referrer) };
}

function getDomainFromReferrer(referrer: string): string {
  try {
    return new URL(referrer).hostname;
  } catch {
    return referrer === 'localhost' ? referrer : '';
  }
}
