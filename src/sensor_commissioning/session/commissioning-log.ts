/*
 * Builds two log functions bound to one session and its attempt. Both read the records at the
 * moment of the call, so that an entry carries the ids, step number and failure count reached by
 * then.
 */
import {
  logSensorCommissioningError,
  logSensorCommissioningStage,
  type SensorCommissioningLogFields,
} from '../../core/log/sensor-events.ts';
import type { SensorCommissioningAttempt, SensorCommissioningSession } from './records.ts';

type Stage = Parameters<typeof logSensorCommissioningStage>[0]['stage'];
type Failure = Omit<
  Parameters<typeof logSensorCommissioningError>[0],
  keyof SensorCommissioningLogFields
>;

/** Reports how the session goes, with what is known of it by then. Nobody waits for it. */
export function createCommissioningLog(
  session: SensorCommissioningSession,
  attempt: SensorCommissioningAttempt,
) {
  const getLogFields = (): SensorCommissioningLogFields => {
    const { path, physicalId, firmwareVersion, stepNo, sessionId, started } = session;
    const { attemptId, failureCount } = attempt;
    // The session must have its start time before anything is logged: with started still 0, this
    // would be the time since 1970.
    const elapsed = Date.now() - started;
    return {
      ...{ path, physicalId, firmwareVersion, stepNo, sessionId, started },
      ...{ attemptId, failureCount, elapsed },
    };
  };
  return {
    doLogStage: (stage: Stage) => {
      void logSensorCommissioningStage({ stage, ...getLogFields() });
    },
    doLogError: (failure: Failure) => {
      // The common fields are spread last and would win over equal names, which is why Failure
      // leaves those names out.
      void logSensorCommissioningError({ ...failure, ...getLogFields() });
    },
  };
}

export type CommissioningLog = ReturnType<typeof createCommissioningLog>;
