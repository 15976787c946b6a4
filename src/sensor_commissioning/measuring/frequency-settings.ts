/*
 * Picks the settings that give a sensor its measuring rhythm, first the table by the kind of
 * sensor, then the entry by mode.
 */
import type { Sensor, SensorSettings } from '../../core/domain/sensors.ts';
import {
  type FrequencyMode,
  isWakeOnMotionSensor,
} from '../../widgets/sensor-buttons/frequency-mode.ts';

/** In seconds. While somebody watches, a sensor takes no time for updates. */
const WakeOnMotionSettings = {
  oneHour: { deepSleepTime: '3600', listenTime: '7200', delayTime: '5', otaEnable: 'true' },
  oneMinute: { deepSleepTime: '60', listenTime: '120', delayTime: '0', otaEnable: 'false' },
};

const PeriodicSettings = {
  oneHour: { measurementFrequency: '60min', otaEnable: 'true' },
  oneMinute: { measurementFrequency: '1min', otaEnable: 'false' },
};

/**
 * For oneMinute, a wake-on-motion sensor gets a deepSleepTime of 60, and another one a
 * measurementFrequency of 1min.
 */
export const getFrequencySettings = (
  sensor: Pick<Sensor, 'Settings'>,
  mode: FrequencyMode,
): SensorSettings => (isWakeOnMotionSensor(sensor) ? WakeOnMotionSettings : PeriodicSettings)[mode];
