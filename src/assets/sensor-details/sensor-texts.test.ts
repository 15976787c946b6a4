import type { TFunction } from 'i18next';
import { describe, expect, test } from 'vitest';
import { formatDate, formatDateTime } from '../../core/domain/dates.ts';
import type { SensorProperties, SensorSettings } from '../../core/domain/sensors.ts';
import { getBatteryState } from './battery.ts';
import { formatLastMeasurement, formatNextMeasurement, formatSensorType } from './sensor-texts.ts';

/** The key, with what is filled in. */
const t = ((key: string, values?: object) =>
  [key, ...Object.values(values ?? {})].join('|')) as TFunction;

const firmware = (version: string): SensorProperties => {
  // A version with two parts, such as "2.0", leaves the build undefined, which is how the case of
  // an incomplete version is made.
  const [fwVersionMajor, fwVersionMinor, fwVersionBuild] = version.split('.');
  return { fwVersionMajor, fwVersionMinor, fwVersionBuild };
};

// The levels sit on both sides of each limit. The last three rows have firmware that is too old,
// firmware that is incomplete and a level that is no number.
test.each([
  ['20', '1.6.0', 'normal'],
  ['19', '1.6.0', 'low'],
  ['5', '1.10.0', 'low'],
  ['4', '2.0.0', 'urgent'],
  ['0', '2.0.0', 'urgent'],
  ['90', '1.5.9', undefined],
  ['90', '2.0', undefined],
  ['full', '2.0.0', undefined],
])('a battery at %s %% with firmware %s is %s', (batteryLevel, version, state) => {
  expect(getBatteryState({ Properties: { ...firmware(version), batteryLevel } })).toBe(state);
});

const byMotion = { sensorBehaviorMode: 'WakeOnMotionForRotation' };

// The expected text ends in "|" when the mode is empty, as the join keeps the empty value.
test.each<[string, SensorSettings, string | undefined, string]>([
  ['periodic', { measurementFrequency: '60min' }, 'VQ7A001', 'non_ex|sensor.sensorType.periodic|'],
  [
    'measuring every minute',
    { measurementFrequency: '1min' },
    'VQ7A195',
    'ex|sensor.sensorType.periodic|sensor.sensorType.demo',
  ],
  [
    'woken by motion',
    { ...byMotion, deepSleepTime: '60' },
    undefined,
    'non_ex|sensor.sensorType.wakeOnMotion|sensor.sensorType.demo',
  ],
])('the type of a sensor %s', (_, Settings, deviceType, text) => {
  expect(formatSensorType({ sensor: { Settings, Properties: { deviceType } }, t })).toBe(
    `sensor.sensorType.${text}`,
  );
});

describe('the next measurement', () => {
  // Noon on 15 June in local time, as months count from 0. The hour matters: 11 hours later is
  // still the same day, 12 hours later is midnight of the next.
  const last = new Date(2026, 5, 15, 12).getTime();
  const day = (time: number) =>
    formatDate(new Date(time), { day: '2-digit', month: 'short', year: 'numeric' });
  const clock = (time: number) =>
    formatDateTime(new Date(time), { hour: 'numeric', minute: '2-digit' });
  const single = (time: number) => `sensor.singleMeasurementTime|${day(time)}|${clock(time)}`;
  const hours = (count: number) => last + count * 3_600_000;
  // With 2 hours asleep, the window opens after 2 + 1 = 3 hours and closes after 2 + 2 = 4, so
  // from 15:00 to 16:00. With 10 it runs from 23:00 to 00:00 and needs a second date.
  const motion = (hoursAsleep: number) => ({
    ...byMotion,
    deepSleepTime: String(hoursAsleep * 3600),
    listenTime: '7200',
    delayTime: '3600',
  });

  test.each<[string, SensorSettings, string]>([
    ['comes after an hour', { measurementFrequency: 'auto' }, single(hours(1))],
    ['comes after a minute', { measurementFrequency: '1min' }, single(last + 60_000)],
    ['is not known', { measurementFrequency: 'weekly' }, 'common.unknown'],
    [
      'comes within a time of one day',
      motion(2),
      `sensor.nextMeasurementRange|${day(last)}|${clock(hours(3))}||${clock(hours(4))}`,
    ],
    [
      'comes within a time that ends on another day',
      motion(10),
      `sensor.nextMeasurementRange|${day(last)}|${clock(hours(11))}|${day(hours(12))}, |${clock(hours(12))}`,
    ],
    ['needs all settings', byMotion, 'common.unknown'],
  ])('%s', (_, Settings, text) => {
    const sensor = {
      Settings,
      Properties: { commissionStatus: 'true', lastMeasurement: String(last) },
    };
    // A position without a ConnectivityState is not offline, so the commissioned sensor counts as
    // online; the same sensor at an offline position must lose its forecast.
    expect(formatNextMeasurement({ sensor, position: {}, t })).toBe(text);
    const offline = { ConnectivityState: 'OFFLINE' } as const;
    expect(formatNextMeasurement({ sensor, position: offline, t })).toBe(
      'sensor.nextMeasurementOffline',
    );
  });
});

test('a last measurement that is no time is unknown', () => {
  expect(formatLastMeasurement({ lastMeasurement: 'never', t })).toBe('common.unknown');
});
