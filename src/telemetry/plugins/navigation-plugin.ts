/*
 * Records the timing of the page load, at once if the load event has already ended when the plugin
 * is loaded, and otherwise from a load listener. Where the browser has no navigation entries by
 * then, the listener describes the older `performance.timing` instead.
 */
import { TelemetryEventType } from '../event-types.ts';
import { TelemetryPlugin } from '../plugin.ts';
import { describeLegacyNavigation, describeNavigation } from './navigation-details.ts';

interface NavigationSettings {
  ignore: (entry: PerformanceResourceTiming) => boolean;
}

/** Records how long the page took to load, once it has. */
export class NavigationPlugin extends TelemetryPlugin {
  private readonly settings: NavigationSettings;

  constructor(settings: Partial<NavigationSettings> = {}) {
    super('navigation');
    this.settings = { ignore: () => false, ...settings };
  }

  enable(): void {
    if (this.enabled) return;
    this.enabled = true;
    window.addEventListener('load', this.eventListener);
  }

  disable(): void {
    this.enabled = false;
    window.removeEventListener('load', this.eventListener);
  }

  protected override onload(): void {
    if (!this.enabled) return;
    const entries = getNavigationEntries();
    // `loadEventEnd` is 0 until the load event is over, and an entry read before that would lack
    // its last points.
    if (entries[0]?.loadEventEnd) for (const entry of entries) this.recordNavigation(entry);
    else window.addEventListener('load', this.eventListener);
  }

  /** The end of the load event is known only after its listeners. */
  private readonly eventListener = () => {
    // The timer's callback is a later task, so it runs when the load event has been dispatched in
    // full.
    setTimeout(() => {
      const entries = getNavigationEntries();
      for (const entry of entries) this.recordNavigation(entry);
      // Counts the entries found, not those recorded: an ignored entry must not come back in its
      // older form.
      if (entries.length > 0) return;
      const details = describeLegacyNavigation(performance.timing);
      this.context.record(TelemetryEventType.navigation, details);
    });
  };

  private recordNavigation(entry: PerformanceNavigationTiming): void {
    if (this.settings.ignore(entry)) return;
    this.context.record(TelemetryEventType.navigation, describeNavigation(entry));
  }
}

const getNavigationEntries = () =>
  performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
