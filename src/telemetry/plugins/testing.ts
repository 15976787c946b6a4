// What the tests of plugins share.

import { TelemetryEventBus } from '../event-bus.ts';
import type { PluginContext, TelemetryPlugin } from '../plugin.ts';
import { testConfig } from '../testing.ts';

interface RecordedEvent {
  type: string;
  // biome-ignore lint/suspicious/noExplicitAny: each type of event has details of its own
  details: any;
}

/** Loads a plugin into a client of its own, as part of a recorded session. */
export function loadPlugin(plugin: TelemetryPlugin, changes: Partial<PluginContext> = {}) {
  const events: RecordedEvent[] = [];
  const eventBus = new TelemetryEventBus();
  plugin.load({
    applicationId: 'monitor',
    applicationVersion: '1.0.0.0',
    config: testConfig({ enableNyvel: true }),
    record: (type, details) => events.push({ type: type.replace('com.hexmar.rum.', ''), details }),
    recordPageView() {},
    getSession: () => ({ sessionId: 'session', record: true, eventCount: 1 }),
    eventBus,
    ...changes,
  });
  return { events, eventBus };
}
