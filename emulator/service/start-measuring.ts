import { type AssetPaths, isPathOrBelow, toAssetId } from '../../src/core/domain/ids.ts';
import { findAsset } from './assets.ts';
import { getThresholds } from './plant/asset-classes.ts';
import type { Plant } from './plant/plant.ts';
import { changeRhythm, createRecording, hour } from './plant/recording.ts';

/** So long after somebody hears the sensor does its first measurement arrive. */
const firstMeasurementDelay = 20_000;

/** The measurements of a sensor arrive once a gateway of its site, or of one above, hears it. */
export function startMeasuring(plant: Plant, sensor: AssetPaths, now: number): void {
  const isHeard = [...plant.gateways.values()].some(
    ({ SitePath, DeviceStatus }) =>
      isPathOrBelow(sensor.SitePath, SitePath) && DeviceStatus === 'CONNECTED',
  );
  if (!isHeard) return;
  const id = toAssetId(sensor);
  const from = now + firstMeasurementDelay;
  const former = plant.recordings.get(id);
  const thresholds = getThresholds(plant.assetClasses, findAsset(plant, sensor).AssetClassId);
  const span = { from, to: Number.POSITIVE_INFINITY, every: hour };
  plant.recordings.set(
    id,
    former ? changeRhythm(former, from, hour) : createRecording(id, thresholds, span),
  );
}
