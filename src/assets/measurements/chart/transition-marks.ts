import type { AssetStateTransition } from '../../../core/domain/asset-state-transitions.ts';
import type { AssetState } from '../../../core/domain/assets.ts';
import { FeatureModelNames, type MeasurementFeature } from '../../../core/domain/measurements.ts';
import { getRangeLength } from '../ranges/ranges.ts';

/** In ms. */
export type TimeWindow = readonly [from: number, to: number];

interface ModelTransition {
  newState: AssetState;
  /** In ms. */
  timestamp: number;
}

/** How the state of a feature changed, the oldest first: by its own health model, or by a user. */
export function getModelTransitions(
  feature: MeasurementFeature,
  transitions: readonly AssetStateTransition[],
): ModelTransition[] {
  const found = new Map<string, ModelTransition>();
  for (const { NewState, Timestamp, InferenceStateReason } of transitions) {
    const models = InferenceStateReason?.ModelStateList;
    const changes = models
      ? models
          .filter(({ ModelName }) => ModelName === FeatureModelNames[feature])
          .map(({ State, TriggeredTime }) => ({
            newState: State,
            timestamp: Number(TriggeredTime) || Timestamp,
          }))
      : [{ newState: NewState, timestamp: Timestamp }];
    for (const change of changes) {
      const key = `${change.newState} ${change.timestamp}`;
      if (!found.has(key)) found.set(key, change);
    }
  }
  return [...found.values()].sort((one, other) => one.timestamp - other.timestamp);
}

export type MarkedState = Exclude<AssetState, 'HEALTHY'> | 'OFFLINE';

export interface TransitionMarks {
  /** Times spent in a state. */
  bands: { state: MarkedState; from: number; to: number }[];
  /** Where a state began. */
  lines: { state: MarkedState; time: number }[];
}

/** Less than this at the end of a chart is no sign of a lost sensor: it may not measure more often. */
const LeastOfflineMs = getRangeLength({ type: 'relative', amount: 1, unit: 'hour' });

/** What to draw of it within the window. `offlineStart` is 0 when the sensor was offline all along. */
export function renderTransitionMarks(
  feature: MeasurementFeature,
  transitions: readonly AssetStateTransition[],
  [from, to]: TimeWindow,
  offlineStart?: number,
): TransitionMarks {
  const marks: TransitionMarks = { bands: [], lines: [] };
  const changes = getModelTransitions(feature, transitions).filter(
    ({ newState }, index, all) => newState !== all[index - 1]?.newState,
  );
  changes.forEach(({ newState: state, timestamp }, index) => {
    if (state === 'HEALTHY') return;
    const end = changes[index + 1]?.timestamp ?? to;
    marks.bands.push({
      state,
      from: Math.max(timestamp, from),
      to: Math.min(end, to, offlineStart || to),
    });
    marks.lines.push({ state, time: timestamp });
  });
  if (offlineStart === 0 || (offlineStart && isWithin(offlineStart, from, to - LeastOfflineMs))) {
    marks.bands.push({ state: 'OFFLINE', from: Math.max(offlineStart, from), to });
    marks.lines.push({ state: 'OFFLINE', time: offlineStart });
  }
  return {
    bands: marks.bands.filter((band) => band.from < band.to),
    lines: marks.lines.filter(({ time }) => from <= time && time <= to),
  };
}

const isWithin = (time: number, from: number, to: number) => from < time && time < to;
