import { TelemetryEventType } from '../event-types.ts';
import { TelemetryPlugin } from '../plugin.ts';
import { observeEntries } from './performance-entries.ts';
import { getResourceFileType, type ResourceFileType } from './resource-file-type.ts';
import { withoutQuery } from './without-query.ts';

interface ResourceSettings {
  /** Most resources of a page: a session keeps few events, and errors matter more. */
  eventLimit: number;
  ignore: (entry: PerformanceResourceTiming) => boolean;
}

export interface ResourceDetails {
  version: string;
  fileType: ResourceFileType;
  initiatorType: string;
  startTime: number;
  duration: number;
  transferSize: number;
  targetUrl?: string;
}

/** Requests of the program's own code are for the request plugins; uploads are for nobody. */
const CodeInitiators = ['fetch', 'xmlhttprequest', 'beacon'];

/** Records how long the first files of the page took to load. */
export class ResourceTimingPlugin extends TelemetryPlugin {
  private readonly settings: ResourceSettings;
  private recordedCount = 0;

  constructor(settings: Partial<ResourceSettings> = {}) {
    super('resource');
    this.settings = { eventLimit: 10, ignore: () => false, ...settings };
  }

  enable(): void {
    this.enabled = true;
  }

  disable(): void {
    this.enabled = false;
  }

  protected override onload(): void {
    // Goes on while disabled: starting again would bring back the entries from before.
    observeEntries('resource', (entry) => this.recordResource(entry as PerformanceResourceTiming));
  }

  private recordResource(entry: PerformanceResourceTiming): void {
    const { eventLimit, ignore } = this.settings;
    if (!this.enabled || this.recordedCount >= eventLimit) return;
    if (CodeInitiators.includes(entry.initiatorType) || ignore(entry)) return;
    this.recordedCount += 1;
    const { initiatorType, startTime, duration, transferSize } = entry;
    const details: ResourceDetails = {
      version: '1.0.0',
      fileType: getResourceFileType(entry),
      initiatorType,
      startTime,
      duration,
      transferSize,
      ...(this.context.config.recordResourceUrl && { targetUrl: withoutQuery(entry.name) }),
    };
    this.context.record(TelemetryEventType.resource, details);
  }
}

/** The same for a recorded resource and for the browser's own entry of it. */
export function getResourceKey({
  initiatorType,
  startTime,
  duration,
}: Pick<PerformanceResourceTiming, 'initiatorType' | 'startTime' | 'duration'>): string {
  return [initiatorType, startTime, duration].join(' ');
}
