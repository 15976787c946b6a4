/*
 * Moves batches from the event buffer to a sender, on an interval and when the page is hidden. The
 * sender is built from the configuration, and again when credentials arrive; until then a signed
 * setup has one that refuses everything. The timer and the page listeners are started and stopped
 * together through enable and disable. Both ways of sending check doRequest first and then draw a
 * batch from the buffer, which takes its events out.
 */
import type { TelemetryConfig } from '../config.ts';
import { BeaconRequestHandler } from '../http/beacon-handler.ts';
import { DispatchFetchHandler } from '../http/fetch-handlers.ts';
import type {
  BatchSender,
  CredentialProvider,
  TelemetryBatch,
  TelemetryCredentials,
} from '../records.ts';
import { randomUuid } from '../session/random-uuid.ts';
import type { TelemetryEventBuffer } from './event-buffer.ts';
import { RetryHandler } from './retry-handler.ts';
import { TelemetryUploader } from './uploader.ts';

/**
 * Sends what the buffer holds, every few seconds and when the page is hidden. An upload that fails for
 * good ends this until the dispatcher is enabled again.
 */
export class TelemetryDispatcher {
  private enabled = true;
  private dispatchTimerId?: ReturnType<typeof setInterval>;
  private readonly buildClient: NonNullable<TelemetryConfig['clientBuilder']>;
  private rum: BatchSender;

  constructor(
    private readonly region: string,
    private readonly endpoint: URL,
    private readonly eventCache: TelemetryEventBuffer,
    private readonly config: TelemetryConfig,
  ) {
    this.buildClient = config.clientBuilder ?? this.defaultClientBuilder;
    // With signing on, no client is built before setQorCredentials is called.
    this.rum = config.signing ? senderWithoutCredentials : this.buildClient(endpoint, region);
    this.startDispatchTimer();
  }

  setQorCredentials(credentials: TelemetryCredentials | CredentialProvider): void {
    // Replaces the sender for later dispatches. It does not enable a dispatcher that has been
    // disabled.
    this.rum = this.buildClient(this.endpoint, this.region, credentials);
    if (typeof credentials === 'function') void fetchAhead(credentials);
  }

  enable(): void {
    this.enabled = true;
    this.startDispatchTimer();
  }

  disable(): void {
    this.stopDispatchTimer();
    this.enabled = false;
  }

  async dispatchFetch(): Promise<void> {
    if (!this.doRequest()) return;
    try {
      await this.rum.sendFetch(this.createRequest());
    } catch (error) {
      // Stops the timer and the listeners before passing the error on, so that later ticks don't
      // keep trying a service that fails.
      this.disable();
      throw error;
    }
  }

  async dispatchBeacon(): Promise<void> {
    if (!this.doRequest()) return;
    // Drawn once and outside the try: the fallback has to send the same batch, as the buffer no
    // longer holds its events.
    const batch = this.createRequest();
    try {
      await this.rum.sendBeacon(batch);
    } catch {
      await this.rum.sendFetch(batch);
    }
  }

  /**
   * For the timer and the listeners, which have nobody to handle a rejection. The disabling in
   * dispatchFetch still takes place.
   */
  readonly dispatchFetchFailSilent = (): Promise<void> => this.dispatchFetch().catch(() => {});

  readonly dispatchBeaconFailSilent = (): Promise<void> => this.dispatchBeacon().catch(() => {});

  private startDispatchTimer(): void {
    // Anew each time: what the plugins record when the page is hidden has to come first.
    this.ignoreHiding();
    document.addEventListener('visibilitychange', this.dispatchHiddenPage);
    window.addEventListener('pagehide', this.dispatchHiddenPage);
    // Calling enable twice doesn't start a second interval. An interval of zero or less leaves
    // only the dispatch on hiding.
    if (this.config.dispatchInterval <= 0 || this.dispatchTimerId !== undefined) return;
    this.dispatchTimerId = setInterval(this.dispatchFetchFailSilent, this.config.dispatchInterval);
  }

  private stopDispatchTimer(): void {
    this.ignoreHiding();
    clearInterval(this.dispatchTimerId);
    // Has to be cleared, because startDispatchTimer takes a defined id as a running timer.
    this.dispatchTimerId = undefined;
  }

  private ignoreHiding(): void {
    // Removal needs the same function object that was added, which is why dispatchHiddenPage is a
    // field and not a method.
    document.removeEventListener('visibilitychange', this.dispatchHiddenPage);
    window.removeEventListener('pagehide', this.dispatchHiddenPage);
  }

  private readonly dispatchHiddenPage = (): Promise<void> =>
    this.config.useBeacon ? this.dispatchBeaconFailSilent() : this.dispatchFetchFailSilent();

  private doRequest(): boolean {
    return this.enabled && this.eventCache.hasEvents();
  }

  private createRequest(): TelemetryBatch {
    return {
      BatchId: randomUuid(),
      AppMonitorDetails: this.eventCache.getAppMonitorDetails(),
      // Before the events: a session that begins here adds one.
      UserDetails: this.eventCache.getUserDetails(),
      RumEvents: this.eventCache.getEventBatch(),
    };
  }

  private readonly defaultClientBuilder = (
    endpoint: URL,
    region: string,
    credentials?: TelemetryCredentials | CredentialProvider,
  ): BatchSender => {
    const { fetchFunction, retries } = this.config;
    // Only fetches are wrapped in retries; a refused beacon falls back to fetch in dispatchBeacon.
    return new TelemetryUploader({
      fetchRequestHandler: new RetryHandler(new DispatchFetchHandler({ fetchFunction }), retries),
      beaconRequestHandler: new BeaconRequestHandler(),
      endpoint,
      region,
      credentials,
    });
  };
}

/**
 * Being async, it rejects instead of throwing, as callers expect from a sender.
 */
async function refuse(): Promise<never> {
  throw new Error('Jyd: Cannot dispatch; no QOR credentials.');
}
const senderWithoutCredentials: BatchSender = { sendFetch: refuse, sendBeacon: refuse };

/** The first upload needn't wait for credentials. Whether there are any, it finds out by itself. */
async function fetchAhead(provider: CredentialProvider): Promise<void> {
  // The caller doesn't wait for this, so a failure that was not caught here would surface as an
  // unhandled rejection.
  try {
    await provider();
  } catch {}
}
