/*
 * Measures the largest paint, the first input and layout shifts from the moment it is loaded, and
 * records each result as an event. Meanwhile it listens to the events of other plugins and
 * remembers the ids of the navigation and of images. The largest paint is recorded with those ids,
 * after which the listening ends and the memory is emptied.
 */
import { TelemetryTopic } from '../event-bus.ts';
import { TelemetryEventType } from '../event-types.ts';
import { TelemetryPlugin } from '../plugin.ts';
import type { PublishedEvent } from '../records.ts';
import { canObserve } from './performance-entries.ts';
import { ResourceFileType } from './resource-file-type.ts';
import { getResourceKey, type ResourceDetails } from './resource-timing-plugin.ts';
import {
  type InputMetric,
  measureFirstInput,
  measureLargestPaint,
  measureLayoutShift,
  type PaintMetric,
  type ShiftMetric,
} from './web-vitals.ts';
import { withoutQuery } from './without-query.ts';

/** Records how the page feels, and links the largest paint with the events that explain it. */
export class WebVitalsPlugin extends TelemetryPlugin {
  private readonly resourceEventIds = new Map<string, string>();
  private navigationEventId?: string;
  /**
   * Where the browser reports no largest paint, nothing would ever use or clear the image ids, so
   * none are kept.
   */
  private readonly cacheLCPCandidates = canObserve('largest-contentful-paint');

  constructor() {
    super('web-vitals');
  }

  /**
   * Measuring starts on loading and isn't affected by enabling or disabling.
   */
  enable(): void {}
  disable(): void {}

  protected override onload(): void {
    this.context.eventBus.subscribe(TelemetryTopic.EVENT, this.handleEvent);
    measureLargestPaint((metric) => this.handleLCP(metric));
    measureFirstInput((metric) => this.handleFID(metric));
    measureLayoutShift((metric) => this.handleCLS(metric));
  }

  /**
   * Kept as a property, since unsubscribing needs the very function that was subscribed.
   */
  private readonly handleEvent = ({ id, type, details }: PublishedEvent) => {
    if (type === TelemetryEventType.navigation) this.navigationEventId = id;
    if (type !== TelemetryEventType.resource || !this.cacheLCPCandidates) return;
    const resource = details as ResourceDetails;
    if (resource.fileType === ResourceFileType.IMAGE) {
      this.resourceEventIds.set(getResourceKey(resource), id);
    }
  };

  /**
   * An image is found by a key of initiator, start time and duration. If it has not been recorded,
   * the link stays undefined and the paint is recorded all the same.
   */
  private handleLCP({ value, attribution, resource }: PaintMetric): void {
    const { url } = attribution;
    this.context.record(TelemetryEventType.largestContentfulPaint, {
      version: '1.0.0',
      value,
      attribution: {
        ...attribution,
        ...(url && { url: withoutQuery(url) }),
        lcpResourceEntry: resource && this.resourceEventIds.get(getResourceKey(resource)),
        navigationEntry: this.navigationEventId,
      },
    });
    // The largest paint is reported once at most, so the ids have no further use.
    this.context.eventBus.unsubscribe(TelemetryTopic.EVENT, this.handleEvent);
    this.resourceEventIds.clear();
    this.navigationEventId = undefined;
  }

  private handleFID({ value, attribution }: InputMetric): void {
    const details = { version: '1.0.0', value, attribution };
    this.context.record(TelemetryEventType.firstInputDelay, details);
  }

  private handleCLS({ value, attribution }: ShiftMetric): void {
    const details = { version: '1.0.0', value, attribution };
    this.context.record(TelemetryEventType.cumulativeLayoutShift, details);
  }
}
