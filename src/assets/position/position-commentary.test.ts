/*
 * Checks how a position's state, its sensor and its transitions turn into commentary and into the
 * numbers on the tabs. Small transitions made by a helper are fed straight to the functions, with
 * no rendering or service involved. The tables pair state and transition in combinations where one
 * alone would give the wrong answer.
 */
import { expect, test } from 'vitest';
import type {
  AssetStateTransition,
  HealthModelName,
} from '../../core/domain/asset-state-transitions.ts';
import type { AssetState } from '../../core/domain/assets.ts';
import { countModelAlerts } from './alert-count.ts';
import { chooseCommentaryTransition, getPositionCommentary } from './position-commentary.ts';

/**
 * Each model given becomes one entry of ModelStateList; without models the list is empty, not
 * absent.
 */
const anomaly = (
  NewState: AssetState,
  models: Partial<Record<HealthModelName, AssetState>> = {},
): AssetStateTransition => ({
  NewState,
  Timestamp: 1e12,
  InferenceStateReason: {
    ModelStateList: Object.entries(models).map(([ModelName, State]) => ({
      ModelName: ModelName as HealthModelName,
      State,
    })),
  },
});
/**
 * Has no InferenceStateReason, so an explanation can only come from the transition before it.
 */
const acknowledged: AssetStateTransition = { NewState: 'NEEDS_MAINTENANCE', Timestamp: 2e12 };

test('an acknowledged anomaly keeps its explanation', () => {
  const warning = anomaly('WARNING', { VIBRATION_ML: 'ALARM', TEMPERATURE_ML: 'HEALTHY' });
  const transition = chooseCommentaryTransition([acknowledged, warning]);
  expect(
    getPositionCommentary({ State: 'NEEDS_MAINTENANCE' }, undefined, transition),
  ).toMatchObject({ isAnomalyDetected: true, modelStatus: { VIBRATION_ML: {} } });
  // The order matters, newest first: with the warning in front, the acknowledgement behind it is
  // ignored.
  expect(chooseCommentaryTransition([warning, acknowledged])).toBe(warning);
});

// An anomaly needs both an unhealthy state and a transition into a state with an anomaly label.
// The second row lacks the transition, the third the state, and the fourth has a transition to
// HEALTHY.
test.each<[AssetState | undefined, AssetStateTransition | undefined, boolean]>([
  ['ALARM', anomaly('ALARM'), true],
  ['ALARM', undefined, false],
  ['HEALTHY', anomaly('ALARM'), false],
  ['NEEDS_MAINTENANCE', anomaly('HEALTHY'), false],
  [undefined, anomaly('ALARM'), false],
])('a position in %s: there is an anomaly to explain: %s', (State, transition, expected) => {
  const { isAnomalyDetected } = getPositionCommentary({ State }, undefined, transition);
  expect(isAnomalyDetected).toBe(expected);
});

test('only a sensor can be offline, and what is no time is left out', () => {
  const offline = { ConnectivityState: 'OFFLINE' } as const;
  expect(getPositionCommentary(offline).isSensorOffline).toBe(false);
  const heard = (lastMeasurement?: string) =>
    getPositionCommentary(offline, { Properties: { lastMeasurement } });
  // Parsing 'never' gives NaN, which becomes undefined instead of an invalid date. The number
  // below is in milliseconds and falls in September 2001, so the year is the same in any time
  // zone.
  expect(heard('never')).toMatchObject({ isSensorOffline: true, lastMeasurementTime: undefined });
  expect(heard('1000000000000').lastMeasurementTime).toContain('2001');
});

// The last two numbers of a row are gathered into counts, in the order vibration, temperature. In
// the second row the HEALTHY vibration model is skipped, which gives 0 and 1.
test.each<[AssetState, AssetStateTransition, vibration: number, temperature: number]>([
  ['ALARM', anomaly('ALARM', { VIBRATION_ISO: 'ALARM', VIBRATION_ML: 'WARNING' }), 2, 0],
  ['WARNING', anomaly('WARNING', { VIBRATION_ISO: 'HEALTHY', TEMPERATURE_ML: 'WARNING' }), 0, 1],
  ['HEALTHY', anomaly('ALARM', { VIBRATION_ISO: 'ALARM' }), 0, 0],
  ['NEEDS_MAINTENANCE', acknowledged, 0, 0],
])('tabs of a position in %s count what the models found', (state, transition, ...counts) => {
  expect([
    countModelAlerts('vibration', state, transition),
    countModelAlerts('temperature', state, transition),
  ]).toEqual(counts);
  expect(countModelAlerts('details', state, transition)).toBe(0);
});

test('a model that found something twice counts twice for vibration, once for temperature', () => {
  const transition = anomaly('ALARM', { VIBRATION_ISO: 'ALARM', TEMPERATURE_ML: 'ALARM' });
  const models = transition.InferenceStateReason?.ModelStateList ?? [];
  // Doubles the list in place, from two entries to four, so the transition itself changes.
  // Temperature then has two findings, which are capped at 1.
  models.push(...models);
  expect(countModelAlerts('vibration', 'ALARM', transition)).toBe(2);
  expect(countModelAlerts('temperature', 'ALARM', transition)).toBe(1);
});
