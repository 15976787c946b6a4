import { weakMapMemoize } from '@reduxjs/toolkit';
import type {
  FeatureTable,
  MeasurementFeature,
  MeasurementPoint,
} from '../../../core/domain/measurements.ts';
import { IsoAxisFeatures } from './chart-series.ts';
import { readFeatureValues } from './series-values.ts';

type Domain = readonly [lower: number, upper: number];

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

/** What the axis of a feature is labelled with. Extra values, such as thresholds, are in view too. */
export function computeYDomain(
  points: readonly MeasurementPoint[],
  feature: MeasurementFeature,
  features: FeatureTable,
  extraValues: readonly (number | undefined)[] = [],
): Domain {
  const { defaultMin, defaultMax } = features[feature];
  const extras = extraValues.filter((value) => value !== undefined);
  const measured = trackValues(points, feature);
  if (!measured.isValid) return [defaultMin, Math.max(defaultMax, ...extras)];

  const min = Math.min(measured.min, ...extras);
  const max = Math.max(measured.max, ...extras);
  const padding = max > min ? (max - min) * 0.1 : 1;
  const lower = extras.includes(min) ? min : min - padding;
  return [
    feature === 'temperature' ? lower : Math.max(lower, defaultMin),
    extras.includes(max) ? max : max + padding,
  ];
}

const trackValues = weakMapMemoize(
  (points: readonly MeasurementPoint[], feature: MeasurementFeature): Readonly<MinMaxTracker> => {
    const drawn = feature === 'isoRmsVelocity' ? [...IsoAxisFeatures, feature] : [feature];
    const range = new MinMaxTracker();
    for (const it of drawn) {
      for (const value of readFeatureValues(points, it)) range.update(value);
    }
    return range;
  },
);

/** What the axis spans: what it is labelled with, and any value beyond. */
export function coverValues(
  [lower, upper]: Domain,
  points: readonly MeasurementPoint[],
  feature: MeasurementFeature,
): Domain {
  const { min, max } = trackValues(points, feature);
  return [Math.min(lower, min), Math.max(upper, max)];
}

export function computeYTicks([lower, upper]: Domain): number[] {
  const step = (upper - lower) / 5;
  return [...[0, 1, 2, 3, 4].map((index) => lower + index * step), upper];
}
