import { findInFrames } from './host-frames.ts';

/** The log of a page that hosts the kit. */
interface HostLog {
  Kwim?: { log?: (name: string, value: number, detail: string | undefined) => void };
}

const MetricName = /^[a-zA-Z0-9_-]{1,32}$/;

/** The longest detail, in characters, that the hosts take. */
export const MetricDetailLimit = 200;

/** Sends named figures to the log of the page that hosts the kit, when it has one. */
export class HostLogClient {
  sendMetric(name: string, value: number, detail?: string) {
    if (!MetricName.test(name)) {
      console.error(`Invalid metric name: ${name}`);
      return;
    }
    if (detail && detail.length > MetricDetailLimit) {
      console.error(`Detail for metric ${name} is too long: ${detail}`);
      return;
    }
    try {
      this.findQORC(window)?.Kwim?.log?.(name, value, detail);
    } catch {
      // A log that fails is no concern of the component that is in use.
    }
  }

  findQORC(frame: Window | undefined): HostLog | undefined {
    return findInFrames(frame, (it) => {
      const { QORC } = it as { QORC?: HostLog };
      return typeof QORC === 'object' ? QORC : undefined;
    });
  }
}
