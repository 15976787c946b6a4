/** One call as it arrives: the path holds the query, header names are in lower case. */
export interface ServiceRequest {
  method: string;
  /** From the version on, for instance "/v1/ListSites". */
  path: string;
  headers: Record<string, string | undefined>;
  body?: unknown;
}

export interface ServiceAnswer {
  status: number;
  headers: Record<string, string>;
  body: unknown;
}

/** What the demo plant holds at its start. */
export const scenarios = [
  'standard',
  'empty',
  'rootAssets',
  'large',
  'recall',
  'classes25',
  'levels',
] as const;
export type Scenario = (typeof scenarios)[number];

/** The people who can sign in, one for each role. */
export const demoUsers = ['manager', 'technician', 'viewer'] as const;
export type DemoUser = (typeof demoUsers)[number];
