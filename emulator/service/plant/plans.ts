import type { HealthModelName } from '../../../src/core/domain/asset-state-transitions.ts';
import type { AssetState, ComponentType } from '../../../src/core/domain/assets.ts';
import type { SensorProperties, SensorSettings } from '../../../src/core/domain/sensors.ts';
import type { Recording } from './recording.ts';

/** What the demo plant holds, in the words of the people who run it. */
export interface AssetPlan {
  /** Its part of the path. */
  id: string;
  name: string;
  positions?: PositionPlan[];
}

export interface PositionPlan {
  id: string;
  name: string;
  type?: ComponentType;
  /** An ISO class, or the name of a custom one. */
  class: string;
  /** "HEALTHY" unless given, and "UNKNOWN" without a sensor. */
  state?: AssetState;
  isOffline?: boolean;
  mutedThreshold?: 'ALARM' | 'WARNING';
  sensor?: SensorPlan | 'none';
  /** Every 30 minutes for 30 days unless given. */
  measured?: MeasuredPlan | 'never';
  /** The oldest first. A position that is not healthy has been so for a day unless given. */
  history?: TransitionPlan[];
  alter?: Recording['alter'];
}

interface SensorPlan {
  /** Since its first measurement unless given. */
  pairedSecondsAgo?: number;
  properties?: SensorProperties;
  settings?: SensorSettings;
}

export interface MeasuredPlan {
  days: number;
  /** How many measurements there are. */
  count?: number;
  endedDaysAgo?: number;
}

export interface TransitionPlan {
  daysAgo: number;
  state: AssetState;
  /** The health models that found it; none when a person caused it. */
  found?: HealthModelName[];
}
