import type { AssetState } from './assets.ts';

export type HealthModelName = 'VIBRATION_ISO' | 'VIBRATION_ML' | 'TEMPERATURE_ML';

export interface AssetStateTransition {
  NewState: AssetState;
  /** In ms. */
  Timestamp: number;
  /** What the health models said; absent when a user caused the transition. */
  InferenceStateReason?: {
    ModelStateList?: { ModelName: HealthModelName; State: AssetState; TriggeredTime?: number }[];
  };
}

/** What was found and done, sent when an issue is resolved; each a code or "". */
export interface ClosureCode {
  FailureMode: string;
  FailureCause: string;
  ActionTaken: string;
}
