/*
 * Turns the raw state of a position, its sensor and a transition into the facts a commentary
 * needs, without wording them. Callers first pick the transition with chooseCommentaryTransition
 * and then pass it to getPositionCommentary, which would otherwise find no models behind an
 * acknowledgement.
 */
import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import { getAssetStateInfo, isHealthyOrUnknown } from '../../core/domain/asset-states.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { formatDateTime } from '../../core/domain/dates.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import type { ModelStatus } from '../../widgets/asset-state/ModelStatusList.tsx';

/** What is to be said about the state of a position. */
export interface PositionCommentary {
  lastMeasurementTime?: string;
  /** When the anomaly was detected. */
  stateTransitionTime?: string;
  /**
   * Needs a position that is unhealthy now as well as a transition that names an anomaly.
   */
  isAnomalyDetected: boolean;
  isSensorOffline: boolean;
  /** The models that detected it. */
  modelStatus: ModelStatus;
}

export function getPositionCommentary(
  { State, ConnectivityState }: Pick<PositionItem, 'State' | 'ConnectivityState'>,
  sensor?: Pick<Sensor, 'Properties'>,
  transition?: AssetStateTransition,
): PositionCommentary {
  // Models that are HEALTHY are dropped; a model listed twice ends up as one key in modelStatus.
  const findings = (transition?.InferenceStateReason?.ModelStateList ?? []).filter(
    (model) => model.State !== 'HEALTHY',
  );
  return {
    lastMeasurementTime: formatTime(Number.parseInt(sensor?.Properties?.lastMeasurement ?? '', 10)),
    stateTransitionTime: formatTime(transition?.Timestamp),
    isAnomalyDetected:
      !isHealthyOrUnknown(State) &&
      getAssetStateInfo(transition?.NewState).anomalyLabel !== undefined,
    isSensorOffline: sensor !== undefined && ConnectivityState === 'OFFLINE',
    modelStatus: Object.fromEntries(findings.map(({ ModelName }) => [ModelName, {}])),
  };
}

/**
 * Takes milliseconds. Undefined, 0 and NaN, the result of parsing a missing lastMeasurement, all
 * give undefined.
 */
const formatTime = (time?: number) => (time ? formatDateTime(new Date(time)) : undefined);

/** The anomaly that explains the state of a position, also once it was acknowledged. */
export function chooseCommentaryTransition([latest, previous]: readonly AssetStateTransition[]):
  | AssetStateTransition
  | undefined {
  // A lone acknowledgement gives undefined, as does an empty list.
  return latest?.NewState === 'NEEDS_MAINTENANCE' ? previous : latest;
}
