import { logOccasion } from './send.ts';

/** How far the commissioning of a sensor has come. */
export interface SensorCommissioningLogFields {
  /** The id of the position. */
  path: string;
  /** "unknown" until it has been read, as is the firmware version. */
  physicalId: string;
  firmwareVersion: string;
  /** Steps completed in this session. */
  stepNo: number;
  /** One contact with a tag. */
  sessionId: string;
  /** One opening of the dialog. */
  attemptId: string;
  /** In ms since the session started. */
  elapsed: number;
  /** When the session started, in ms. */
  started: number;
  /** Failed sessions in this dialog. */
  failureCount: number;
}

export function logSensorCommissioningStage({
  stage,
  path,
  physicalId,
  ...parameters
}: SensorCommissioningLogFields & {
  stage: 'SENSOR_COMMISSIONING_STARTED' | 'SENSOR_COMMISSIONING_SUCCEEDED';
}): Promise<void> {
  return logOccasion(stage, { path, physicalId, parameters });
}

export function logSensorCommissioningError({
  type,
  reason,
  path,
  physicalId,
  ...parameters
}: SensorCommissioningLogFields & {
  type:
    | 'SENSOR_COMMISSIONING_INFO'
    | 'SENSOR_COMMISSIONING_HUMAN_ERROR'
    | 'SENSOR_COMMISSIONING_CRITICAL_ERROR'
    | 'SENSOR_COMMISSIONING_TEST_ERROR';
  reason: string;
  /** The step that failed. */
  step?: string;
  errorMessage?: string;
  humanErrorMessage?: string;
}): Promise<void> {
  return logOccasion(type, { reason, path, physicalId, parameters });
}

export const logSensorSearchStage = ({
  stage,
}: {
  stage:
    | 'SENSOR_SEARCH_STARTED'
    | 'SENSOR_SEARCH_SUCCEEDED'
    | 'SENSOR_SEARCH_FAILED'
    | 'SENSOR_SEARCH_FAILED_NO_ACCESS_TO_SITE'
    | 'SENSOR_SEARCH_FAILED_NOT_FOUND';
}) => logOccasion(stage);

type TagErrorReason =
  'NFC_OPEN' | 'READ_IDENTIFICATION' | 'NOT_SUPPORTED_MODEL' | 'UNKNOWN_MODEL' | 'UNKNOWN_TAG';

export const logSensorSearchError = ({
  reason,
}: {
  reason: TagErrorReason | 'GET_SENSOR_REQUEST';
}) => logOccasion('SENSOR_SEARCH_ERROR', { reason });

export const logTakingMeasurementsStage = ({
  stage,
}: {
  stage:
    | 'TAKING_MEASUREMENTS_STARTED'
    | 'TAKING_MEASUREMENTS_SUCCEEDED'
    | 'TAKING_MEASUREMENTS_FAILED';
}) => logOccasion(stage);

export const logTakingMeasurementsError = ({
  reason,
}: {
  reason: TagErrorReason | 'TRIGGER_MEASUREMENTS';
}) => logOccasion('TAKING_MEASUREMENTS_ERROR', { reason });
