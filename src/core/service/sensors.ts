/*
 * Builds the calls that list, read, change and delete sensors. Each returns a description of a
 * request, and its `action` turns the answer into the store change that keeps the sensor lists in
 * step with the service.
 */
import type { Sensor } from '../domain/sensors.ts';
import { addSensor, removeSensor, setSensors, updateSensor } from '../store/slices/sensors.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

export const requestListSensors = ({
  SitePath,
  AssetPath,
  Recursive = false,
}: {
  SitePath: string;
  AssetPath?: string;
  Recursive?: boolean;
}) => {
  // The same values go into the body and into the store action, so the answer is filed under
  // exactly the position that was asked about.
  const asked = { SitePath, AssetPath, Recursive };
  return createApiRequest<{ Sensors: Sensor[] }>({
    target: ApiTargets.LIST_SENSORS,
    expects: 'Sensors',
    body: asked,
    isBackground: true,
    action: ({ Sensors }) => setSensors({ ...asked, sensors: Sensors }),
  });
};

export const requestGetSensor = (body: { PhysicalId: string }) =>
  createApiRequest<{ Sensor: Sensor }>({
    target: ApiTargets.GET_SENSOR,
    expects: 'Sensor',
    body,
    action: (answer) => addSensor(answer.Sensor),
  });

export const requestUpdateSensor = (
  body: Pick<Sensor, 'PhysicalId' | 'SitePath' | 'AssetPath' | 'Settings'>,
) =>
  createApiRequest<{ Sensor: Sensor }>({
    target: ApiTargets.UPDATE_SENSOR,
    expects: 'Sensor',
    body,
    action: (answer) => updateSensor(answer.Sensor),
  });

export const requestDeleteSensor = (body: { PhysicalId: string }, isAlertOnError = true) =>
  createApiRequest<unknown>({
    target: ApiTargets.DELETE_SENSOR,
    body,
    isAlertOnError,
    // Nothing is read from the answer; the id comes from the body.
    action: () => removeSensor({ PhysicalId: body.PhysicalId }),
  });
