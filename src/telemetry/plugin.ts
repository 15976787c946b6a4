import type { TelemetryConfig } from './config.ts';
import type { TelemetryEventBus } from './event-bus.ts';
import type { PageView, RecordEvent, TelemetrySessionRecord } from './records.ts';

/** What a plugin may use of the client that loads it. */
export interface PluginContext {
  /** The id of the app monitor. */
  applicationId: string;
  applicationVersion: string;
  config: TelemetryConfig;
  record: RecordEvent;
  recordPageView(page: string | PageView): void;
  /** Nothing on a page that may not be recorded. */
  getSession(): TelemetrySessionRecord | undefined;
  eventBus: TelemetryEventBus;
}

export abstract class TelemetryPlugin {
  static readonly idPrefix = 'com.hexmarqor.rum';

  readonly pluginId: string;
  enabled = true;
  protected context!: PluginContext;

  constructor(name: string) {
    this.pluginId = TelemetryPlugin.generatePluginId(name);
  }

  static generatePluginId(name: string): string {
    return `${TelemetryPlugin.idPrefix}.${name}`;
  }

  load(context: PluginContext): void {
    this.context = context;
    this.onload?.();
  }

  getPluginId(): string {
    return this.pluginId;
  }

  abstract enable(): void;
  abstract disable(): void;
  protected onload?(): void;
  update?(settings: unknown): void;
  record?(data: unknown): void;
}
