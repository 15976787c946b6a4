/*
 * Delivers events to the subscribers of a topic, synchronously and in the order they subscribed. A
 * change replaces the topic's list instead of altering it, so a dispatch under way keeps to the
 * list it began with.
 */
import type { PublishedEvent } from './records.ts';

export const TelemetryTopic = { EVENT: 'event' } as const;
export type TelemetryTopic = (typeof TelemetryTopic)[keyof typeof TelemetryTopic];

export type Subscriber = (event: PublishedEvent) => void;

export class TelemetryEventBus {
  private readonly subscribers = new Map<TelemetryTopic, Subscriber[]>();

  subscribe(topic: TelemetryTopic, subscriber: Subscriber): void {
    this.subscribers.set(topic, [...this.of(topic), subscriber]);
  }

  /** Whether there was one to remove. */
  unsubscribe(topic: TelemetryTopic, subscriber: Subscriber): boolean {
    const subscribers = this.of(topic);
    const index = subscribers.indexOf(subscriber);
    if (index < 0) return false;
    // Only the first entry goes: a subscriber added twice is still called once.
    this.subscribers.set(topic, subscribers.toSpliced(index, 1));
    return true;
  }

  dispatch(topic: TelemetryTopic, event: PublishedEvent): void {
    // Someone who unsubscribes during the loop still gets this event.
    for (const subscriber of this.of(topic)) {
      // Caught for each subscriber, so that the rest are still called.
      try {
        subscriber(event);
      } catch (error) {
        // On the console only: an error event would be recorded, published, and fail here again.
        console.error('A subscriber to telemetry events has failed', error);
      }
    }
  }

  private of(topic: TelemetryTopic): Subscriber[] {
    return this.subscribers.get(topic) ?? [];
  }
}
