import { UsageMetrics } from '../../foundation/analytics/usage-metrics.ts';
import { KitPackageSource, KitVersion } from '../../foundation/base/version.ts';

const flashbarMetrics = new UsageMetrics(KitPackageSource, KitVersion);

/** Tells the page that hosts the kit what happens to its messages. */
export function reportFlashbarUse(
  eventType: 'render' | 'expand' | 'collapse' | 'dismiss',
  eventValue: number | string,
  eventDetail?: Record<string, number>,
) {
  flashbarMetrics.sendVistrelMetric({
    eventContext: 'csa_flashbar',
    eventType,
    eventValue: String(eventValue),
    eventDetail,
  });
}
