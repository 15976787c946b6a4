/*
 * Pairs a sensor with a position in two steps. The first checks the position, the recall and the
 * existing pairings, issues a certificate and parks the sensor in `plant.commissionings`. The
 * second moves it to `plant.sensors`, marks the position as healthy and starts the measuring.
 * Until then the sensor is in no list of sensors.
 */
import { findAsset } from './assets.ts';
import { certifyDevice, toDeviceGroupId } from './certificates.ts';
import { conflict, invalidRequest, recalled } from './errors.ts';
import { key, text } from './input.ts';
import { operation } from './operation.ts';
import { isPositionPath } from './paths.ts';
import { createSensor } from './plant/sensors.ts';
import { toSensor } from './sensors.ts';
import { startMeasuring } from './start-measuring.ts';

const recalledModels = ['VQ7A195', 'VQ7B094'];

export const startSensorCommissioning = operation(
  {
    SitePath: key,
    AssetPath: key,
    PhysicalId: key,
    CSR: key,
    Signature: key,
    SensorType: key,
    Description: text,
  },
  {
    right: ['WRITE', 'SENSOR'],
    run: ({ SitePath, AssetPath, SensorType, ...device }, { plant, now }) => {
      const { PhysicalId } = device;
      findAsset(plant, { SitePath, AssetPath });
      if (!isPositionPath(AssetPath)) throw invalidRequest('A sensor belongs on a position.');
      if (plant.hasRecallEvent && recalledModels.includes(SensorType)) {
        throw recalled(`Sensors of the model ${SensorType} are recalled.`);
      }
      // Only finished pairings count. A start that was never finished does not block the same
      // sensor, whose next start overwrites the entry.
      const isPaired = [...plant.sensors.values()].some(
        (sensor) =>
          sensor.PhysicalId === PhysicalId ||
          (sensor.SitePath === SitePath && sensor.AssetPath === AssetPath),
      );
      if (isPaired) throw conflict('The sensor or the position is already paired.');

      // This may still refuse the device, so it runs before anything is stored.
      const Certificate = certifyDevice(device, now);
      // The stored status stays 'false' even after pairing; `toSensor` reports 'true' once there
      // is a measurement.
      const sensor = createSensor(
        { PhysicalId, SitePath, AssetPath, Created: now },
        { commissionStatus: 'false', deviceType: SensorType },
      );
      plant.commissionings.set(PhysicalId, sensor);
      return {
        CommissioningId: `commissioning-${PhysicalId}`,
        Certificate,
        DeviceGroupId: toDeviceGroupId(plant.project.Name),
        Sensor: sensor,
      };
    },
  },
);

export const finishSensorCommissioning = operation(
  { PhysicalId: key, CommissioningId: text },
  {
    right: ['WRITE', 'SENSOR'],
    // The request names no site, so it is taken from the waiting sensor.
    site: ({ PhysicalId }, plant) => plant.commissionings.get(PhysicalId)?.SitePath,
    run: ({ PhysicalId }, { plant, now }) => {
      const sensor = plant.commissionings.get(PhysicalId);
      if (!sensor) throw invalidRequest(`Nobody commissions sensor ${PhysicalId}.`);
      const position = findAsset(plant, sensor);
      // With the entry gone, finishing a second time is refused above unless the sensor was
      // started anew.
      plant.commissionings.delete(PhysicalId);
      plant.sensors.set(PhysicalId, sensor);
      plant.assets.save({ ...position, State: 'HEALTHY', ConnectivityState: 'ONLINE' });

      startMeasuring(plant, sensor, now);
      return { Sensor: toSensor(plant, sensor, now) };
    },
  },
);
