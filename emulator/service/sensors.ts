/*
 * Lists, shows, changes and deletes paired sensors. A stored sensor does not change when it
 * measures: `toSensor` adds the status and the last measurement on reading, out of the recording
 * kept under the id of its asset. A change of settings or a deletion therefore has to reach two
 * maps, the sensors and the recordings.
 */
import { isPathOrBelow, toAssetId } from '../../src/core/domain/ids.ts';
import type { Sensor, SensorSettings } from '../../src/core/domain/sensors.ts';
import { findAsset } from './assets.ts';
import { invalidRequest, notFound } from './errors.ts';
import { flag, key, optional, texts } from './input.ts';
import { operation } from './operation.ts';
import type { Plant } from './plant/plant.ts';
import { changeRhythm, hour, minute, readMeasurements } from './plant/recording.ts';
import { getOpenSites } from './rights.ts';

/** The sensors of a position, or all at a path and below it. */
export const listSensors = operation(
  { SitePath: key, AssetPath: optional(key), Recursive: optional(flag) },
  {
    right: ['READ', 'SENSOR'],
    run: ({ SitePath, AssetPath = '', Recursive = false }, caller) => {
      const { plant, now } = caller;
      const openSites = getOpenSites(caller);
      const isAsked = (sensor: Sensor) => {
        // Without an asset path a recursive question crosses sites: /plant also finds the sensors
        // of /plant/hall-a. With one it stays on the given site.
        if (Recursive && !AssetPath) return isPathOrBelow(sensor.SitePath, SitePath);
        const isHere = Recursive ? isPathOrBelow : Object.is;
        return sensor.SitePath === SitePath && isHere(sensor.AssetPath, AssetPath);
      };
      // Sensors on sites without a role for the user are left out silently, as one question can
      // span open and closed sites.
      const sensors = [...plant.sensors.values()].filter(
        (sensor) => openSites.has(sensor.SitePath) && isAsked(sensor),
      );
      return { Sensors: sensors.map((sensor) => toSensor(plant, sensor, now)) };
    },
  },
);

/**
 * The right is checked where the sensor is stored, even for `updateSensor`, whose request has a
 * `SitePath` of its own.
 */
const site = ({ PhysicalId }: { PhysicalId: string }, plant: Plant) =>
  plant.sensors.get(PhysicalId)?.SitePath;

export const getSensor = operation(
  { PhysicalId: key },
  {
    right: ['READ', 'SENSOR'],
    site,
    run: ({ PhysicalId }, { plant, now }) => ({
      Sensor: toSensor(plant, findSensor(plant, PhysicalId), now),
    }),
  },
);

export const updateSensor = operation(
  { PhysicalId: key, SitePath: key, AssetPath: key, Settings: texts },
  {
    right: ['WRITE', 'SENSOR'],
    site,
    run: ({ PhysicalId, Settings }, { plant, now }) => {
      const sensor = findSensor(plant, PhysicalId);
      // Settings that were not sent keep their values.
      const changed = { ...sensor, Settings: { ...sensor.Settings, ...Settings } };
      plant.sensors.set(PhysicalId, changed);

      const id = toAssetId(sensor);
      const recording = plant.recordings.get(id);
      if (recording) {
        // The rhythm comes from the merged settings, so a request about another setting does not
        // reset it.
        plant.recordings.set(id, changeRhythm(recording, now, getRhythm(changed.Settings)));
      }
      return { Sensor: toSensor(plant, changed, now) };
    },
  },
);

export const deleteSensor = operation(
  { PhysicalId: key },
  {
    right: ['WRITE', 'SENSOR'],
    site,
    run: ({ PhysicalId }, { plant, now }) => {
      const sensor = findSensor(plant, PhysicalId, notFound);
      const position = findAsset(plant, sensor);
      // Any other state counts as an open issue. The check comes before the first change, so a
      // refusal leaves sensor and position as they were.
      if (position.State !== 'HEALTHY' && position.State !== 'UNKNOWN') {
        throw invalidRequest('The position of the sensor has an open issue.');
      }
      plant.sensors.delete(PhysicalId);
      plant.assets.save({ ...position, State: 'UNKNOWN', ConnectivityState: 'ONLINE' });

      // What it has measured stays.
      const id = toAssetId(sensor);
      const recording = plant.recordings.get(id);
      // Without a rhythm the recording goes on no further, but its entry stays readable.
      if (recording) plant.recordings.set(id, changeRhythm(recording, now));
      return undefined;
    },
  },
);

function findSensor(plant: Plant, physicalId: string, refuse = invalidRequest): Sensor {
  const sensor = plant.sensors.get(physicalId);
  if (!sensor) throw refuse(`Sensor ${physicalId} was not found.`);
  return sensor;
}

/** In ms. */
function getRhythm({ measurementFrequency, deepSleepTime }: SensorSettings): number {
  // Anything else, missing settings included, means an hour.
  return measurementFrequency === '1min' || deepSleepTime === '60' ? minute : hour;
}

/** A sensor counts as commissioned from its first measurement on. */
export function toSensor(plant: Plant, sensor: Sensor, now: number): Sensor {
  const recording = plant.recordings.get(toAssetId(sensor));
  // Descending order puts the latest first. Starting at `Created` keeps out what a former sensor
  // measured at this position; otherwise a new one would count as commissioned at once.
  const window = { from: sensor.Created ?? 0, to: now, isDescending: true };
  const [last] = recording ? readMeasurements(recording, window) : [];
  if (!last) return sensor;
  const heard = { commissionStatus: 'true', lastMeasurement: String(last.Timestamp) };
  return { ...sensor, Properties: { ...sensor.Properties, ...heard } };
}
