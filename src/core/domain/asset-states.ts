import type { TranslationKey } from '../../i18n/keys.ts';
import type { AssetState } from './assets.ts';

/** A way out of a state, offered as a button. */
export interface AssetStateTransitionOffer {
  state: AssetState;
  action: {
    label: TranslationKey;
    /** What is asked before the transition is sent; nothing is unless given. */
    transitionModal?: 'closureCode' | 'confirmation';
    primary?: boolean;
  };
}

interface AssetStateInfo {
  id: AssetState;
  /** 1 is the worst. */
  priority: number;
  /** Whether a sensor may be unpaired from a position in this state. */
  canDeleteSensor: boolean;
  transitions: AssetStateTransitionOffer[];
}

const acknowledge: AssetStateTransitionOffer = {
  state: 'NEEDS_MAINTENANCE',
  action: { label: 'asset.state.acknowledge', primary: true },
};
const resolve: AssetStateTransitionOffer = {
  state: 'HEALTHY',
  action: { label: 'asset.state.resolve', transitionModal: 'closureCode', primary: true },
};
const reportIssue: AssetStateTransitionOffer = {
  state: 'NEEDS_MAINTENANCE',
  action: { label: 'asset.state.report_issue', transitionModal: 'confirmation' },
};

export const AssetStateTable: Record<AssetState, AssetStateInfo> = {
  ALARM: { id: 'ALARM', priority: 1, canDeleteSensor: false, transitions: [acknowledge] },
  WARNING: { id: 'WARNING', priority: 2, canDeleteSensor: false, transitions: [acknowledge] },
  NEEDS_MAINTENANCE: {
    id: 'NEEDS_MAINTENANCE',
    priority: 3,
    canDeleteSensor: false,
    transitions: [resolve],
  },
  HEALTHY: { id: 'HEALTHY', priority: 4, canDeleteSensor: true, transitions: [reportIssue] },
  UNKNOWN: { id: 'UNKNOWN', priority: 5, canDeleteSensor: true, transitions: [] },
};

export function getAssetStateInfo(state: AssetState = 'UNKNOWN'): AssetStateInfo {
  return AssetStateTable[state] ?? AssetStateTable.UNKNOWN;
}

export function isHealthyOrUnknown(state: AssetState = 'UNKNOWN'): boolean {
  return state === 'HEALTHY' || state === 'UNKNOWN';
}
