import { weakMapMemoize } from '@reduxjs/toolkit';
import type { MeasurementFeature, MeasurementPoint } from '../../../core/domain/measurements.ts';

export class MinMaxTracker {
  min = Number.POSITIVE_INFINITY;
  max = Number.NEGATIVE_INFINITY;

  update(value: number) {
    if (value < this.min) this.min = value;
    if (value > this.max) this.max = value;
  }

  get isValid(): boolean {
    return this.min <= this.max;
  }
}

/** Not a number where the measurement has none. */
export function readValue(point: MeasurementPoint, feature: MeasurementFeature): number {
  const value = Number.parseFloat(point[feature] ?? '');
  return Number.isFinite(value) ? value : Number.NaN;
}

interface SeriesValues {
  /** In the order of the points. */
  values: Float64Array;
  range: Readonly<MinMaxTracker>;
}

/** The texts of a feature are read once for each load, whoever asks. */
export const readSeriesValues = weakMapMemoize(
  (points: readonly MeasurementPoint[], feature: MeasurementFeature): SeriesValues => {
    const values = new Float64Array(points.length);
    const range = new MinMaxTracker();
    points.forEach((point, index) => {
      const value = readValue(point, feature);
      values[index] = value;
      range.update(value);
    });
    return { values, range };
  },
);

/** In ms, in the order of the points. */
export const readTimes = weakMapMemoize((points: readonly MeasurementPoint[]): Float64Array => {
  const times = new Float64Array(points.length);
  points.forEach(({ Timestamp }, index) => {
    times[index] = Timestamp;
  });
  return times;
});
