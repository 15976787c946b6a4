import type { Asset, AssetState } from './assets.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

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

export const requestCreateAssetStateTransition = ({
  asset: { SitePath, AssetPath },
  State,
  ClosureCode,
}: {
  asset: Pick<Asset, 'SitePath' | 'AssetPath'>;
  State: AssetState;
  ClosureCode?: ClosureCode;
}) =>
  createApiRequest<{ State: AssetState }>({
    target: ApiTargets.CREATE_ASSET_TRANSITION,
    body: { SitePath, AssetPath, State, ClosureCode },
    isBackground: true,
  });

export interface ListAssetStateTransitionsBody {
  SitePath: string;
  AssetPath: string;
  Order: 'ASCENDING' | 'DESCENDING';
  MaxResults?: number;
  /** In ms. */
  FromTimeMS?: number;
  /** In ms. */
  ToTimeMS?: number;
}

export const requestListAssetStateTransitions = (body: ListAssetStateTransitionsBody) =>
  createApiRequest<{ AssetStateTransitionList: AssetStateTransition[] }>({
    target: ApiTargets.LIST_ASSET_STATE_TRANSITIONS,
    body,
    isBackground: true,
    isAlertOnError: false,
  });
