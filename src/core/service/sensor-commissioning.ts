import type { Sensor } from '../domain/sensors.ts';
import { addSensor } from '../store/slices/sensors.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

export interface StartSensorCommissioningRequest {
  /** Of the position that the sensor is for. */
  SitePath: string;
  AssetPath: string;
  PhysicalId: string;
  /** PEM. */
  CSR: string;
  /** Base64 of the DER form. */
  Signature: string;
  SensorType: string;
  Description: string;
}

/** What the sensor needs to join the plant. */
export interface StartSensorCommissioningResponse {
  CommissioningId?: string;
  /** PEM. */
  Certificate: string;
  /** Hexadecimal digits. */
  DeviceGroupId: string;
  Sensor?: Sensor;
}

export const requestStartSensorCommissioning = (body: StartSensorCommissioningRequest) =>
  createApiRequest<StartSensorCommissioningResponse>({
    target: ApiTargets.START_SENSOR_COMMISSIONING,
    expects: 'Certificate',
    body,
  });

interface FinishSensorCommissioningRequest {
  PhysicalId: string;
  /** Empty when the service gave none. */
  CommissioningId: string;
}

/** Only from then on the sensor belongs to its position. */
export const requestFinishSensorCommissioning = (body: FinishSensorCommissioningRequest) =>
  createApiRequest<{ Sensor: Sensor }>({
    target: ApiTargets.FINISH_SENSOR_COMMISSIONING,
    expects: 'Sensor',
    body,
    action: (answer) => addSensor(answer.Sensor),
  });
