import type { TelemetryConfig } from '../config.ts';
import { TelemetryEventType } from '../event-types.ts';
import { type MethodPatch, MethodPatchingPlugin, type MethodWrapper } from '../method-patching.ts';
import type { RecordEvent, TelemetryPageRecord } from '../records.ts';

interface PageSource {
  getPage(): TelemetryPageRecord | undefined;
}

/**
 * Measures how long a page change inside the program takes: until its requests have ended and the
 * document has come to rest.
 */
export class RouteLoadTimer extends MethodPatchingPlugin {
  /** When the user last clicked or pressed a key, in milliseconds since the epoch. */
  latestInteractionTime = 0;

  /** Also those sent before the measurement began: the click may have sent them first. */
  private readonly ongoingRequests = new Set<XMLHttpRequest>();
  private fetchCounter = 0;
  private latestEndTime = 0;
  private periodicCheck?: ReturnType<typeof setInterval>;
  private timeout?: ReturnType<typeof setTimeout>;
  private readonly observer = new MutationObserver(() => this.resetInterval());

  constructor(
    private readonly pageSource: PageSource,
    private readonly config: TelemetryConfig,
    private readonly recordEvent: RecordEvent,
  ) {
    super('virtual-page-load-timer');
    this.enable();
    // Ahead of the page's own listeners, which may change the page at once or stop the event.
    document.addEventListener('mousedown', this.updateLatestInteractionTime, true);
    document.addEventListener('keydown', this.updateLatestInteractionTime, true);
  }

  startTiming(): void {
    this.stopTiming();
    this.resetInterval();
    this.timeout = setTimeout(() => this.stopTiming(), this.config.routeChangeTimeout);
    this.observer.observe(document, { childList: true, subtree: true });
  }

  /** Ends a running measurement without a result. */
  stopTiming(): void {
    clearInterval(this.periodicCheck);
    clearTimeout(this.timeout);
    this.observer.disconnect();
  }

  protected get patches(): MethodPatch[] {
    return [
      { nodule: XMLHttpRequest.prototype, name: 'send', wrapper: this.sendWrapper },
      { nodule: window, name: 'fetch', wrapper: this.fetchWrapper },
    ];
  }

  private readonly updateLatestInteractionTime = () => {
    this.latestInteractionTime = Date.now();
  };

  /** Something has just happened: the page gets a whole period again to come to rest. */
  private resetInterval(): void {
    this.latestEndTime = Date.now();
    clearInterval(this.periodicCheck);
    this.periodicCheck = setInterval(() => this.checkLoadStatus(), this.config.routeChangeComplete);
  }

  private checkLoadStatus(): void {
    if (this.ongoingRequests.size > 0 || this.fetchCounter > 0) return;
    this.stopTiming();
    const page = this.pageSource.getPage();
    if (page) this.recordRouteChangeNavigationEvent(page);
  }

  private recordRouteChangeNavigationEvent({ start }: TelemetryPageRecord): void {
    this.recordEvent(TelemetryEventType.navigation, {
      version: '1.0.0',
      initiatorType: 'route_change',
      navigationType: 'navigate',
      startTime: start,
      duration: this.latestEndTime - start,
    });
  }

  private readonly sendWrapper: MethodWrapper = (previous) => {
    const timer = this;
    return function send(this: XMLHttpRequest, ...parameters) {
      // A request that is under way already refuses to be sent again, and goes on.
      if (timer.ongoingRequests.has(this)) return previous.apply(this, parameters);
      timer.recordXhr(this);
      try {
        return previous.apply(this, parameters);
      } catch (error) {
        timer.removeXhr(this);
        throw error;
      }
    };
  };

  private recordXhr(request: XMLHttpRequest): void {
    this.ongoingRequests.add(request);
    request.addEventListener('loadend', this.endTracking);
  }

  private readonly endTracking = ({ currentTarget }: Event) => {
    this.removeXhr(currentTarget as XMLHttpRequest);
  };

  private removeXhr(request: XMLHttpRequest): void {
    request.removeEventListener('loadend', this.endTracking);
    this.ongoingRequests.delete(request);
    this.latestEndTime = Date.now();
  }

  private readonly fetchWrapper: MethodWrapper = (previous) => {
    const timer = this;
    return function fetch(this: unknown, ...parameters) {
      timer.fetchCounter += 1;
      try {
        return Promise.resolve(previous.apply(this, parameters)).finally(
          timer.decrementFetchCounter,
        );
      } catch (error) {
        timer.decrementFetchCounter();
        throw error;
      }
    };
  };

  private readonly decrementFetchCounter = () => {
    this.fetchCounter -= 1;
    this.latestEndTime = Date.now();
  };
}
