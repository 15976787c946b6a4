import { findInFrames } from './host-frames.ts';
import { MetricDetailLimit } from './host-log-client.ts';

type AnalyticsHook = (command: 'trackCustomEvent', record: object) => void;

/** The analytics that a page may put on its window. */
export function readVistrel(frame: Window): AnalyticsHook | undefined {
  const { vistrel } = frame as { vistrel?: AnalyticsHook };
  return typeof vistrel === 'function' ? vistrel : undefined;
}

/** One use of a component. */
export interface UsageRecord {
  eventContext: string;
  eventType: string;
  eventValue: string | Record<string, unknown>;
  eventDetail?: string | Record<string, unknown>;
}

/** Sends records to the analytics of the page that hosts the kit, when it has some. */
export class AnalyticsHookClient {
  sendMetric({ eventValue, eventDetail, ...record }: UsageRecord) {
    const detail = toText(eventDetail);
    if (detail && detail.length > MetricDetailLimit) {
      console.error(`Detail for metric is too long: ${detail}`);
      return;
    }
    try {
      this.findVistrel(window)?.('trackCustomEvent', {
        ...record,
        eventValue: toText(eventValue),
        eventDetail: detail,
        timestamp: Date.now(),
      });
    } catch {
      // Analytics that fail are no concern of the component that is in use.
    }
  }

  findVistrel(frame: Window | undefined): AnalyticsHook | undefined {
    return findInFrames(frame, readVistrel);
  }
}

const toText = (value: UsageRecord['eventDetail']) =>
  typeof value === 'object' ? JSON.stringify(value) : value;
