import type { PositionItem } from '../../core/domain/assets.ts';
import { getUuid } from '../../kit/foundation/base/ids.ts';

/** One contact with a sensor that is to be paired. */
export interface SensorCommissioningSession {
  /** In ms. */
  started: number;
  sessionId: string;
  /** Until the screen closes or turns to another position. */
  active: boolean;
  /** The sensor has taken its certificate: the service must hear of it, whoever still looks on. */
  isCommitted: boolean;
  commissioningFinished: boolean;
  sensorType?: string;
  /** The id of the position. */
  path: string;
  physicalId: string;
  firmwareVersion: string;
  /** Steps completed. */
  stepNo: number;
  commissioningId?: string;
}

export function createCommissioningSession({
  Id,
}: Pick<PositionItem, 'Id'>): SensorCommissioningSession {
  return {
    started: 0,
    sessionId: getUuid(),
    active: false,
    isCommitted: false,
    commissioningFinished: false,
    path: Id,
    physicalId: 'unknown',
    firmwareVersion: 'unknown',
    stepNo: 0,
  };
}

/** All contacts while a screen is open. */
export interface SensorCommissioningAttempt {
  attemptId: string;
  /** Sessions that failed. */
  failureCount: number;
}

export const createCommissioningAttempt = (): SensorCommissioningAttempt => ({
  attemptId: getUuid(),
  failureCount: 0,
});
