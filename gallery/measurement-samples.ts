import type { AssetStateTransition } from '../src/core/domain/asset-state-transitions.ts';
import type { Measurement } from '../src/core/domain/measurements.ts';

/** The same "noise" each time, between -1 and 1. */
const noise = (seed: number) => {
  const value = Math.sin(seed * 12.9898) * 43758.5453;
  return (value - Math.floor(value)) * 2 - 1;
};

/** A machine that runs by day and wears out towards the end. */
export function createSampleMeasurements(
  count: number,
  length: number,
  end = Date.now(),
): Measurement[] {
  return Array.from({ length: count }, (_, index) => {
    const Timestamp = Math.round(end - length * (1 - (index + 1) / count));
    const load = 1 + 0.4 * Math.sin((Timestamp / 86_400_000) * 2 * Math.PI);
    const wear = 1 + 1.6 * (index / count) ** 6;
    const axis = (size: number, seed: number) =>
      (size * load * wear * (1 + 0.12 * noise(index + seed))) / 1000;
    const axes = [axis(1.6, 1), axis(1.1, 2), axis(0.7, 3)] as const;
    return {
      Timestamp,
      SensorTimestamp: Timestamp,
      FeatureValues: {
        rmsVelocity: String(Math.hypot(...axes)),
        isoRmsVelocity: String(Math.max(...axes)),
        xAxisVelocityRms: String(axes[0]),
        yAxisVelocityRms: String(axes[1]),
        zAxisVelocityRms: String(axes[2]),
        temperature: String(28 + 9 * load + 6 * (wear - 1) + 0.5 * noise(index + 4)),
      },
    };
  });
}

/** A warning, an alarm that was acknowledged, and its repair; places are parts of the range. */
export function createSampleTransitions(length: number, end = Date.now()): AssetStateTransition[] {
  const at = (part: number) => end - length * (1 - part);
  return [
    { NewState: 'HEALTHY', Timestamp: at(-0.2) },
    { NewState: 'WARNING', Timestamp: at(0.2) },
    { NewState: 'ALARM', Timestamp: at(0.4) },
    { NewState: 'NEEDS_MAINTENANCE', Timestamp: at(0.55) },
    { NewState: 'HEALTHY', Timestamp: at(0.75) },
  ];
}
