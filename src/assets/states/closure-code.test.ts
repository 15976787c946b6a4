/*
 * Checks the rules behind the closure code form without rendering it: what a chosen mode does to
 * cause and action, when the models start anew, and which threshold an anomaly had exceeded.
 */
import { expect, test } from 'vitest';
import type { HealthModelName } from '../../core/domain/asset-state-transitions.ts';
import {
  chooseFailureMode,
  getExceededThreshold,
  isChoiceComplete,
  resetsModels,
  toClosureCode,
} from './closure-code.ts';

/**
 * A complete choice that the tests vary, so a case names just what differs.
 */
const choice = { FailureMode: 'IMBALANCE', FailureCause: 'WEAR', ActionTaken: 'REPLACE' };

test.each([
  ['NO_ISSUE', 'OTHER', 'OTHER'],
  ['UNDETERMINED', 'UNDETERMINED', 'NO_ACTION'],
  ['BLOCKAGE', 'WEAR', 'REPLACE'],
])('the mode %s is sent with the cause %s and the action %s', (mode, cause, action) => {
  const chosen = chooseFailureMode(choice, mode);
  expect(isChoiceComplete(chosen)).toBe(true);
  expect(toClosureCode(chosen)).toEqual({
    FailureMode: mode,
    FailureCause: cause,
    ActionTaken: action,
  });
});

test('back from a mode that says all, cause and action are asked again', () => {
  // NO_ISSUE clears WEAR and REPLACE, and BLOCKAGE keeps what it finds, which is then two empty
  // codes.
  const again = chooseFailureMode(chooseFailureMode(choice, 'NO_ISSUE'), 'BLOCKAGE');
  expect(isChoiceComplete(again)).toBe(false);
});

// The action decides, even before a mode is chosen. Only NO_ISSUE overrides it.
test.each([
  ['IMBALANCE', 'REPLACE', true],
  ['', 'OVERHAUL', true],
  ['IMBALANCE', 'CLEAN', false],
  ['NO_ISSUE', 'REPLACE', false],
])('after "%s" and "%s" the models start anew: %s', (FailureMode, ActionTaken, isReset) => {
  expect(resetsModels({ ...choice, FailureMode, ActionTaken })).toBe(isReset);
});

type Model = [HealthModelName, 'ALARM' | 'WARNING' | 'HEALTHY'];

// In the third case the alarm came from VIBRATION_ML, which doesn't count, and VIBRATION_ISO was
// healthy.
test.each<[Model[], string | undefined]>([
  [[['VIBRATION_ISO', 'ALARM']], 'ALARM'],
  [[['VIBRATION_ISO', 'WARNING']], 'WARNING'],
  [
    [
      ['VIBRATION_ML', 'ALARM'],
      ['VIBRATION_ISO', 'HEALTHY'],
    ],
    undefined,
  ],
  [[], undefined],
])('the models %j had exceeded the threshold %s', (models, threshold) => {
  const ModelStateList = models.map(([ModelName, State]) => ({ ModelName, State }));
  const anomaly = { NewState: 'ALARM', Timestamp: 1 } as const;
  expect(getExceededThreshold({ ...anomaly, InferenceStateReason: { ModelStateList } })).toBe(
    threshold,
  );
  // An anomaly without any `InferenceStateReason` is treated like one with an empty list.
  expect(getExceededThreshold(anomaly)).toBeUndefined();
});
