/*
 * Rates a battery as normal, low or urgent, and gives undefined when level or firmware can't be
 * relied on.
 */
import { isVersionNewer } from '../../core/domain/devices.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { readWholeNumber } from './sensor-texts.ts';

export type BatteryState = 'normal' | 'low' | 'urgent';

/** In percent. */
const BatteryNormalMinLevel = 20;
const BatteryLowMinLevel = 5;

/** Older firmware reports a level that means nothing. */
const FirstReliableFirmware = [1, 6, 0];

/** Nothing while it is not known. */
export function getBatteryState({ Properties }: Pick<Sensor, 'Properties'>) {
  const { batteryLevel, fwVersionMajor, fwVersionMinor, fwVersionBuild } = Properties ?? {};
  const level = readWholeNumber(batteryLevel);
  // map also passes an index, which readWholeNumber ignores as it takes one parameter.
  const firmware = [fwVersionMajor, fwVersionMinor, fwVersionBuild].map(readWholeNumber);
  if (level === undefined || !firmware.every((part) => part !== undefined)) return undefined;
  // The first reliable version itself passes, and parts compare as numbers: 1.10.0 is newer than
  // 1.6.0.
  if (isVersionNewer(FirstReliableFirmware, firmware)) return undefined;
  return chooseState(level);
}

function chooseState(level: number): BatteryState {
  // Both limits are inclusive: 20 is normal, 19 and 5 are low, 4 is urgent.
  if (level >= BatteryNormalMinLevel) return 'normal';
  return level >= BatteryLowMinLevel ? 'low' : 'urgent';
}
