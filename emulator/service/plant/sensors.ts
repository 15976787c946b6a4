/*
 * Fills in a whole sensor record from little more than its identity. The varied properties are
 * drawn from noise seeded with the physical id, and what the caller passes is spread last, so it
 * wins over both drawn and fixed values.
 */
import type { Sensor, SensorProperties, SensorSettings } from '../../../src/core/domain/sensors.ts';
import { noise, toSeed } from './noise.ts';

const models = ['VQ7A101', 'VQ7A001', 'VQ7A105', 'VQ7A195'];

/** A commissioned sensor that works well, unless the given properties say otherwise. */
export function createSensor(
  sensor: Omit<Sensor, 'Properties' | 'Settings'>,
  properties: SensorProperties = {},
  settings: SensorSettings = {},
): Sensor {
  const { PhysicalId, Created } = sensor;
  const seed = toSeed(PhysicalId);
  // A noise of -1 gives `from`, 0 the middle and 1 `to`: for the battery 40, 70 and 100. Each
  // property has an index of its own, so they draw separately.
  const pick = (index: number, from: number, to: number) =>
    Math.round(from + ((noise(seed, index) + 1) / 2) * (to - from));
  return {
    ...sensor,
    Properties: {
      commissionStatus: 'true',
      serialNumber: PhysicalId,
      deviceType: models[pick(1, 0, models.length - 1)],
      typeName: 'Vibration and temperature',
      batteryLevel: String(pick(2, 40, 100)),
      fwVersionMajor: '1',
      fwVersionMinor: String(pick(3, 6, 9)),
      fwVersionBuild: String(pick(4, 0, 5)),
      hwRevision: 'C',
      // Week and year.
      buildDate: `${pick(5, 1, 52)}23`,
      rssi: String(pick(6, -88, -48)),
      lastCommission: String(Created),
      ...properties,
    },
    Settings: {
      sensorBehaviorMode: 'Periodic',
      measurementFrequency: '60min',
      otaEnable: 'true',
      ...settings,
    },
  };
}
