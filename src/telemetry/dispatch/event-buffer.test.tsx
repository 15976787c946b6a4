/*
 * Checks that trouble around one recorded event stays there: failing subscribers, unwritable
 * details and nested recording neither throw to the caller nor spoil the buffer.
 */
import { expect, test, vi } from 'vitest';
import { TelemetryTopic } from '../event-bus.ts';
import { startBuffer } from '../testing.ts';

test('neither a subscriber that fails nor details that cannot be written reach the page', () => {
  const complain = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { buffer, eventBus } = startBuffer();
  const next = vi.fn();
  eventBus.subscribe(TelemetryTopic.EVENT, () => {
    throw null;
  });
  eventBus.subscribe(TelemetryTopic.EVENT, next);
  const circular: { self?: object } = {};
  circular.self = circular;
  buffer.recordEvent('circular', circular);
  buffer.recordEvent('sound', {});

  // Session start, circular and sound are all published, even the one that can't be buffered.
  expect(next).toHaveBeenCalledTimes(3);
  expect(buffer.getEventBatch().map(({ type }) => type)).toEqual([
    'com.hexmar.rum.session_start_event',
    'sound',
  ]);
  // Three failures of the first subscriber, one per event, and one failed `JSON.stringify`.
  expect(complain).toHaveBeenCalledTimes(4);
});

test('the buffer keeps to its size when a subscriber records events of its own', () => {
  const { buffer, eventBus } = startBuffer({ eventCacheSize: 3 });
  eventBus.subscribe(TelemetryTopic.EVENT, ({ type }) => {
    // Runs before the cause itself is buffered, so one outer call adds two events.
    if (type === 'cause') buffer.recordEvent('effect', {});
  });
  for (let index = 0; index < 10; index += 1) buffer.recordEvent('cause', {});
  expect(buffer.getEventBatch()).toHaveLength(3);
});
