import type {
  FeatureTable,
  MeasurementFeature,
  MeasurementPoint,
} from '../../../core/domain/measurements.ts';
import { IsoAxisFeatures } from './chart-series.ts';
import { MinMaxTracker, readSeriesValues } from './series-values.ts';

type Domain = readonly [lower: number, upper: number];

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
  // Both ends can't be a threshold when there is only one value.
  const isEnd = (value: number) => max > min && extras.includes(value);
  const lower = isEnd(min) ? min : min - padding;
  return [
    feature === 'temperature' ? lower : Math.max(lower, defaultMin),
    isEnd(max) ? max : max + padding,
  ];
}

/** Of all that the chart of a feature can show on its axis. */
function trackValues(
  points: readonly MeasurementPoint[],
  feature: MeasurementFeature,
): MinMaxTracker {
  const drawn = feature === 'isoRmsVelocity' ? [...IsoAxisFeatures, feature] : [feature];
  const whole = new MinMaxTracker();
  for (const it of drawn) {
    const { range } = readSeriesValues(points, it);
    if (!range.isValid) continue;
    whole.update(range.min);
    whole.update(range.max);
  }
  return whole;
}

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
