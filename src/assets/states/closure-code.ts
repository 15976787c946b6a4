import type {
  AssetStateTransition,
  ClosureCode,
} from '../../core/domain/asset-state-transitions.ts';
import { ModelResetActions } from '../../core/domain/closure-codes.ts';

/** What the user has chosen; nothing is "". */
type ClosureCodeChoice = ClosureCode;

/** These modes say all: cause and action follow from them. */
const ImpliedCodes: Record<string, Omit<ClosureCode, 'FailureMode'>> = {
  NO_ISSUE: { FailureCause: 'OTHER', ActionTaken: 'OTHER' },
  UNDETERMINED: { FailureCause: 'UNDETERMINED', ActionTaken: 'NO_ACTION' },
};

export const isModeConclusive = (mode: string) => Object.hasOwn(ImpliedCodes, mode);

export function chooseFailureMode(choice: ClosureCodeChoice, FailureMode: string) {
  return isModeConclusive(FailureMode)
    ? { FailureMode, FailureCause: '', ActionTaken: '' }
    : { ...choice, FailureMode };
}

export function isChoiceComplete({ FailureMode, FailureCause, ActionTaken }: ClosureCodeChoice) {
  return isModeConclusive(FailureMode) || Boolean(FailureMode && FailureCause && ActionTaken);
}

export function toClosureCode(choice: ClosureCodeChoice): ClosureCode {
  return { ...choice, ...ImpliedCodes[choice.FailureMode] };
}

/** Whether the health models of the position start anew. */
export function resetsModels({ FailureMode, ActionTaken }: ClosureCodeChoice): boolean {
  return FailureMode !== 'NO_ISSUE' && ModelResetActions.some((action) => action === ActionTaken);
}

/**
 * The threshold of the class that raised the anomaly. When it was none, the service stops sending
 * alerts for this threshold.
 */
export function getExceededThreshold(
  anomaly: AssetStateTransition | undefined,
): 'ALARM' | 'WARNING' | undefined {
  const models = anomaly?.InferenceStateReason?.ModelStateList ?? [];
  return (['ALARM', 'WARNING'] as const).find((state) =>
    models.some(({ ModelName, State }) => ModelName === 'VIBRATION_ISO' && State === state),
  );
}
