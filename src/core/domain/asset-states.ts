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

/** Names a class in the style modules of badges and charts. Grey is also what is offline. */
type AssetStateColor = 'red' | 'yellow' | 'blue' | 'green' | 'grey';

interface AssetStateInfo {
  id: AssetState;
  /** 1 is the worst, 9 the last that there can be. */
  priority: number;
  color: AssetStateColor;
  /** On a badge. */
  label: TranslationKey;
  /** Of a picture. Nothing where there is no sensor, and so no picture. */
  pictureLabel: TranslationKey | undefined;
  /** Above what the health models have found. Nothing for a state that they don't raise. */
  anomalyLabel: TranslationKey | undefined;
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

/** All that follows from a state. Whoever adds one begins here; the compiler then names what it lacks. */
export const AssetStateTable: Record<AssetState, AssetStateInfo> = {
  ALARM: {
    id: 'ALARM',
    priority: 1,
    color: 'red',
    label: 'asset.states.alarm',
    pictureLabel: 'common.alarm',
    anomalyLabel: 'commentary_box.alarm',
    canDeleteSensor: false,
    transitions: [acknowledge],
  },
  WARNING: {
    id: 'WARNING',
    priority: 2,
    color: 'yellow',
    label: 'asset.states.warning',
    pictureLabel: 'common.warning',
    anomalyLabel: 'commentary_box.warning',
    canDeleteSensor: false,
    transitions: [acknowledge],
  },
  NEEDS_MAINTENANCE: {
    id: 'NEEDS_MAINTENANCE',
    priority: 3,
    color: 'blue',
    label: 'asset.states.needs_maintenance',
    pictureLabel: 'common.maintenance',
    anomalyLabel: undefined,
    canDeleteSensor: false,
    transitions: [resolve],
  },
  HEALTHY: {
    id: 'HEALTHY',
    priority: 4,
    color: 'green',
    label: 'asset.states.healthy',
    pictureLabel: 'common.healthy',
    anomalyLabel: undefined,
    canDeleteSensor: true,
    transitions: [reportIssue],
  },
  UNKNOWN: {
    id: 'UNKNOWN',
    priority: 5,
    color: 'grey',
    label: 'asset.states.unknown',
    pictureLabel: undefined,
    anomalyLabel: undefined,
    canDeleteSensor: true,
    transitions: [],
  },
};

/** The worst first. */
export const AssetStates = Object.values(AssetStateTable)
  .sort((a, b) => a.priority - b.priority)
  .map(({ id }) => id);

export function getAssetStateInfo(state: AssetState = 'UNKNOWN'): AssetStateInfo {
  return AssetStateTable[state] ?? AssetStateTable.UNKNOWN;
}

export function isHealthyOrUnknown(state: AssetState = 'UNKNOWN'): boolean {
  return state === 'HEALTHY' || state === 'UNKNOWN';
}
