// What the tests of the telemetry client share.

import { defaultConfig, type TelemetryConfig } from './config.ts';
import { TelemetryEventBuffer } from './dispatch/event-buffer.ts';
import { TelemetryEventBus, TelemetryTopic } from './event-bus.ts';
import type { PublishedEvent } from './records.ts';

export function testConfig(settings: Partial<TelemetryConfig> = {}): TelemetryConfig {
  const endpoint = 'https://telemetry.example/';
  return { ...defaultConfig(), endpoint, endpointUrl: new URL(endpoint), ...settings };
}

/** A buffer, and the events that it has kept so far. */
export function startBuffer(settings: Partial<TelemetryConfig> = {}) {
  const events: PublishedEvent[] = [];
  const eventBus = new TelemetryEventBus();
  eventBus.subscribe(TelemetryTopic.EVENT, (event) => events.push(event));
  const config = testConfig(settings);
  const buffer = new TelemetryEventBuffer({ id: 'monitor', version: '1.2.3.4' }, config, eventBus);
  return { buffer, events, eventBus, config };
}
