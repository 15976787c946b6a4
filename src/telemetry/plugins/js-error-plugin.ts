/*
 * Turns uncaught errors and unhandled promise rejections of the window into error events, and
 * takes errors handed to `record` as well. All of them pass through `recordJsErrorEvent`, which
 * needs the context and so a loaded plugin. The `ignore` setting is asked for the two window
 * events, not for `record`.
 */
import { TelemetryEventType } from '../event-types.ts';
import { TelemetryPlugin } from '../plugin.ts';
import { buildJsErrorEvent, type ErrorSource } from './js-error-event.ts';

interface JsErrorSettings {
  /** In characters. */
  stackTraceLength: number;
  ignore: (event: ErrorEvent | PromiseRejectionEvent) => boolean;
}

/** Records the errors that nobody has caught. */
export class JsErrorPlugin extends TelemetryPlugin {
  private readonly settings: JsErrorSettings;

  constructor(settings: Partial<JsErrorSettings> = {}) {
    super('js-error');
    this.settings = { stackTraceLength: 1000, ignore: () => false, ...settings };
  }

  enable(): void {
    // The plugin starts enabled and `onload` adds the listeners, so this goes further only after
    // `disable`.
    if (this.enabled) return;
    this.enabled = true;
    this.addEventHandler();
  }

  disable(): void {
    this.enabled = false;
    window.removeEventListener('error', this.eventHandler);
    window.removeEventListener('unhandledrejection', this.promiseRejectEventHandler);
  }

  override record(error: unknown): void {
    const source = error instanceof ErrorEvent ? error : { type: 'error', error };
    this.recordJsErrorEvent(source);
  }

  protected override onload(): void {
    this.addEventHandler();
  }

  private addEventHandler(): void {
    window.addEventListener('error', this.eventHandler);
    window.addEventListener('unhandledrejection', this.promiseRejectEventHandler);
  }

  private readonly eventHandler = (event: ErrorEvent) => {
    if (!this.settings.ignore(event)) this.recordJsErrorEvent(event);
  };

  private readonly promiseRejectEventHandler = (event: PromiseRejectionEvent) => {
    if (this.settings.ignore(event)) return;
    // The type matters for a plain reason: 'x' is reported with the type 'unhandledrejection' and
    // the message 'x', while under another type 'x' would be both.
    this.recordJsErrorEvent({ type: event.type, error: event.reason });
  };

  private recordJsErrorEvent(source: ErrorSource): void {
    const details = buildJsErrorEvent(source, this.settings.stackTraceLength);
    this.context.record(TelemetryEventType.jsError, details);
  }
}
