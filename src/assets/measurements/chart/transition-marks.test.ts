/*
 * Checks how state transitions become the bands and lines of a chart. `byUser` makes a plain
 * change of state, `byModels` one that lists what each health model found. `draw` renders them in
 * a window from 10 to 20 hours and writes the marks as short texts, so that the cases can be read
 * in hours.
 */
import { expect, test } from 'vitest';
import type {
  AssetStateTransition,
  HealthModelName,
} from '../../../core/domain/asset-state-transitions.ts';
import type { AssetState } from '../../../core/domain/assets.ts';
import { getModelTransitions, renderTransitionMarks } from './transition-marks.ts';

const hour = 3_600_000;

/** Hours stand for times. */
const byUser = (NewState: AssetState, at: number): AssetStateTransition => ({
  NewState,
  Timestamp: at * hour,
});
/**
 * The outer state is `ALARM` whatever the models say: it must not show up in results, as the list
 * of models takes its place.
 */
const byModels = (
  at: number,
  ...found: [HealthModelName, AssetState, number?][]
): AssetStateTransition => ({
  ...byUser('ALARM', at),
  InferenceStateReason: {
    ModelStateList: found.map(([ModelName, State, triggered = at]) => ({
      ModelName,
      State,
      TriggeredTime: triggered * hour,
    })),
  },
});

/**
 * A start of 0 passes through `&&` unchanged and keeps its meaning of offline all along, as does a
 * missing one.
 */
const draw = (transitions: AssetStateTransition[], offlineStart?: number) => {
  const window = [10 * hour, 20 * hour] as const;
  const { bands, lines } = renderTransitionMarks(
    'rmsVelocity',
    transitions,
    window,
    offlineStart && offlineStart * hour,
  );
  return {
    bands: bands.map(({ state, from, to }) => `${state} ${from / hour}-${to / hour}`),
    lines: lines.map(({ state, time }) => `${state} ${time / hour}`),
  };
};

// The second transition repeats both findings with their old trigger times, so state and time
// together are counted once. `isoRmsVelocity` matches neither model listed here and keeps only the
// user's change.
test('a chart goes by the model of its own feature, and by what users did', () => {
  const transitions = [
    byModels(2, ['VIBRATION_ML', 'HEALTHY'], ['TEMPERATURE_ML', 'ALARM', 1]),
    byModels(3, ['VIBRATION_ML', 'HEALTHY', 2], ['TEMPERATURE_ML', 'ALARM', 1]),
    byUser('NEEDS_MAINTENANCE', 4),
  ];
  expect(getModelTransitions('temperature', transitions)).toEqual([
    { newState: 'ALARM', timestamp: hour },
    { newState: 'NEEDS_MAINTENANCE', timestamp: 4 * hour },
  ]);
  expect(getModelTransitions('rmsVelocity', transitions)).toHaveLength(2);
  expect(getModelTransitions('isoRmsVelocity', transitions)).toHaveLength(1);
});

test('a model that names no time is as old as the whole transition', () => {
  const [transition] = [byModels(5, ['VIBRATION_ML', 'WARNING'])];
  // `byModels` fills in a time by default, so it has to be removed for the transition's own time,
  // 5, to be used. The band still starts at 10, where the window does.
  delete transition?.InferenceStateReason?.ModelStateList?.[0]?.TriggeredTime;
  expect(draw([transition as AssetStateTransition, byUser('HEALTHY', 11)]).bands).toEqual([
    'WARNING 10-11',
  ]);
});

// Bands are cut to the window and end where offline begins, but lines keep the time of the change.
// With offline from 17, an alarm at 18 has a line and no band, since 18 to 17 is empty. Offline
// counts only if it starts more than an hour before the end: 17 does, 19.5 does not. A start of 0
// gives a band from 10, but its line lies outside the window.
test.each([
  {
    name: 'what began before the window goes on in it',
    transitions: [byUser('ALARM', 5), byUser('NEEDS_MAINTENANCE', 12), byUser('HEALTHY', 15)],
    bands: ['ALARM 10-12', 'NEEDS_MAINTENANCE 12-15'],
    lines: ['NEEDS_MAINTENANCE 12'],
  },
  {
    name: 'what ended before the window is not drawn',
    transitions: [byUser('ALARM', 5), byUser('HEALTHY', 7), byUser('UNKNOWN', 18)],
    bands: ['UNKNOWN 18-20'],
    lines: ['UNKNOWN 18'],
  },
  {
    name: 'a state that is reported again is one time of trouble',
    transitions: [byUser('WARNING', 12), byUser('WARNING', 14), byUser('ALARM', 16)],
    bands: ['WARNING 12-16', 'ALARM 16-20'],
    lines: ['WARNING 12', 'ALARM 16'],
  },
  {
    name: 'nothing is known of the state once the position is offline',
    transitions: [byUser('WARNING', 12), byUser('ALARM', 18)],
    offlineStart: 17,
    bands: ['WARNING 12-17', 'OFFLINE 17-20'],
    lines: ['WARNING 12', 'ALARM 18', 'OFFLINE 17'],
  },
  {
    name: 'half an hour without a measurement is no sign',
    transitions: [],
    offlineStart: 19.5,
    bands: [],
    lines: [],
  },
  {
    name: 'a position can be offline all along',
    transitions: [],
    offlineStart: 0,
    bands: ['OFFLINE 10-20'],
    lines: [],
  },
])('$name', ({ transitions, offlineStart, bands, lines }) => {
  expect(draw(transitions, offlineStart)).toEqual({ bands, lines });
});
