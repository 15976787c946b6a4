import { SensorCommissioningError, type SensorCommissioningStep } from '../commissioning-error.ts';
import type { SensorCommissioningAttempt, SensorCommissioningSession } from '../session/records.ts';

/** How far the pairing has come, from 0 to 100, and what it does next. */
export interface CommissioningProgress {
  value: number;
  text: string;
}

type ProgressPair = [value: number, text: string];

type RunStep = <Result>(
  step: () => Promise<Result>,
  name: SensorCommissioningStep,
  /** Shown once the step has succeeded. */
  progress?: ProgressPair,
) => Promise<Result>;

/** Runs the steps of one session, as long as it is wanted. Whatever goes wrong gets a kind. */
export function createCommissioningStepRunner(
  session: SensorCommissioningSession,
  attempt: SensorCommissioningAttempt,
  setProgress: (progress: CommissioningProgress) => void,
  /** For tests of the program: the first session of a screen fails there. */
  failAtStep: string | undefined,
): RunStep {
  return async (step, name, progress) => {
    if (!session.active && !session.isCommitted) {
      throw new SensorCommissioningError(new Error('Canceled'), {
        occasion: 'SENSOR_COMMISSIONING_HUMAN_ERROR',
        step: name,
        reason: 'CANCELED',
      });
    }
    if (failAtStep === name && attempt.failureCount === 0) {
      throw new SensorCommissioningError(new Error('Test error triggered'), {
        occasion: 'SENSOR_COMMISSIONING_TEST_ERROR',
        step: name,
        reason: 'TEST_ERROR',
      });
    }
    try {
      const result = await step();
      if (progress) setProgress({ value: progress[0], text: progress[1] });
      session.stepNo += 1;
      return result;
    } catch (cause) {
      const error = new SensorCommissioningError(cause, {
        occasion: 'SENSOR_COMMISSIONING_CRITICAL_ERROR',
        reason: 'ANY_ERROR',
      });
      error.step = name;
      throw error;
    }
  };
}

/** Names what it means when the work fails. */
export async function orFail<Result>(
  work: Promise<Result>,
  kind: ConstructorParameters<typeof SensorCommissioningError>[1],
): Promise<Result> {
  try {
    return await work;
  } catch (error) {
    throw new SensorCommissioningError(error, kind);
  }
}
