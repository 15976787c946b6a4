import type { Measurement } from '../../../src/core/domain/measurements.ts';

/** Never more nor less than 2 mm/s, at temperatures around freezing. */
export function staysConstant(measurement: Measurement, index: number): Measurement {
  const velocity = '0.002';
  return {
    ...measurement,
    FeatureValues: {
      rmsVelocity: velocity,
      isoRmsVelocity: velocity,
      xAxisVelocityRms: velocity,
      yAxisVelocityRms: velocity,
      zAxisVelocityRms: velocity,
      temperature: (5 * Math.sin(index / 8)).toFixed(1),
    },
  };
}

/** All that a bad connection does to a list. */
export function hasGaps(measurement: Measurement, index: number): Measurement | undefined {
  const { FeatureValues, SensorTimestamp = 0, ...bare } = measurement;
  if (index % 200 > 160) return undefined;
  if (index % 20 === 5) return { ...bare, SensorTimestamp };
  if (index % 20 === 10) return { ...measurement, SensorTimestamp: -1 };
  // The same measurement as the one before, reported twice.
  if (index % 20 === 16) return { ...measurement, SensorTimestamp: SensorTimestamp - 1_800_000 };
  if (index % 20 === 18) {
    return { ...measurement, FeatureValues: { ...FeatureValues, temperature: undefined } };
  }
  return measurement;
}

export function hasWordForValue(measurement: Measurement, index: number): Measurement {
  if (index !== 1400) return measurement;
  const FeatureValues = { ...measurement.FeatureValues, isoRmsVelocity: 'n/a' };
  return { ...measurement, FeatureValues };
}
