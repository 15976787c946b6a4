/** Reports that a component of this name is in use. */
export function useUsageMetrics(_componentName: string) {}

export interface UsageRecord {
  eventContext: string;
  eventType: string;
  eventValue: string | Record<string, unknown>;
  eventDetail?: string | Record<string, unknown>;
}

/** Tells the page that hosts the kit how it is used. */
export class UsageMetrics {
  constructor(_source: string, _version: string) {}

  sendVistrelMetric(_record: UsageRecord) {}
}
