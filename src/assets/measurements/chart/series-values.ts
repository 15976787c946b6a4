import { weakMapMemoize } from '@reduxjs/toolkit';
import type { MeasurementFeature, MeasurementPoint } from '../../../core/domain/measurements.ts';

/** Not a number where the measurement has none. */
export function readValue(point: MeasurementPoint, feature: MeasurementFeature): number {
  const value = Number.parseFloat(point[feature] ?? '');
  return Number.isFinite(value) ? value : Number.NaN;
}

/** A feature's values in the order of the points. They are read once for each load, whoever asks. */
export const readFeatureValues = weakMapMemoize(
  (points: readonly MeasurementPoint[], feature: MeasurementFeature): Float64Array => {
    const values = new Float64Array(points.length);
    points.forEach((point, index) => {
      values[index] = readValue(point, feature);
    });
    return values;
  },
);
