import type { Sensor } from '../../core/domain/sensors.ts';

/** How often a sensor measures: as in normal use, or so that one can watch it. */
export type FrequencyMode = 'oneHour' | 'oneMinute';

/** Wakes up when its machine turns, instead of measuring at fixed times. */
export function isWakeOnMotionSensor({ Settings }: Pick<Sensor, 'Settings'>): boolean {
  return Settings?.sensorBehaviorMode === 'WakeOnMotionForRotation';
}

/** The mode that a sensor can be switched to: the one that it isn't in. */
export function getTargetFrequencyMode(sensor: Pick<Sensor, 'Settings'>): FrequencyMode {
  const { deepSleepTime, measurementFrequency } = sensor.Settings ?? {};
  const isFast = isWakeOnMotionSensor(sensor)
    ? deepSleepTime === '60'
    : measurementFrequency === '1min';
  return isFast ? 'oneHour' : 'oneMinute';
}

/** Labels the action that switches a sensor to the mode. */
export const FrequencyActionLabelKeys = {
  oneHour: 'sensor.frequencyMode.oneHour.buttonText',
  oneMinute: 'sensor.frequencyMode.oneMinute.buttonText',
} as const;
