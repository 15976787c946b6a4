// What every view of a sensor says of it.
import type { TFunction } from 'i18next';
import type { PositionItem } from '../../core/domain/assets.ts';
import { formatDate, formatDateTime } from '../../core/domain/dates.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import {
  getTargetFrequencyMode,
  isWakeOnMotionSensor,
} from '../../widgets/sensor-buttons/frequency-mode.ts';

export type SensorStatus = 'offline' | 'online' | 'pending';

/**
 * Picks just the fields that are read, so that callers and tests can pass small objects.
 */
interface PairedSensor {
  position: Pick<PositionItem, 'ConnectivityState'>;
  sensor: Pick<Sensor, 'Properties' | 'Settings'>;
}

/**
 * Offline wins: a commissioned sensor at an offline position is still offline. Otherwise the
 * property has to be the text "true", and anything else, a missing one included, means pending.
 */
export function getSensorStatus({ position, sensor }: PairedSensor): SensorStatus {
  if (position.ConnectivityState === 'OFFLINE') return 'offline';
  return sensor.Properties?.commissionStatus === 'true' ? 'online' : 'pending';
}

/**
 * The keys of this object define SensorPropertyKey, so an entry added here widens that type;
 * satisfies has the compiler check each label against the known translation keys.
 */
const SensorPropertyLabelKeys = {
  serialNumber: 'sensor.properties_serialNumber',
  sensorStatus: 'sensor.properties_sensorStatus',
  batteryLevel: 'sensor.properties_batteryLevel',
  lastMeasurement: 'sensor.properties_lastMeasurement',
  lastGateway: 'sensor.properties_lastGateway',
  rssi: 'sensor.properties_rssi',
  deviceType: 'sensor.properties_deviceType',
  typeName: 'sensor.properties_typeName',
  buildDate: 'sensor.properties_buildDate',
  fwVersion: 'sensor.properties_fwVersion',
  hwRevision: 'sensor.properties_hwRevision',
  measurementFrequency: 'sensor.properties_sensorType',
  nextMeasurement: 'sensor.properties_nextMeasurement',
} as const satisfies Record<string, TranslationKey>;

export type SensorPropertyKey = keyof typeof SensorPropertyLabelKeys;

export const getSensorPropertyLabelKey = (key: SensorPropertyKey) => SensorPropertyLabelKeys[key];

/** Made for places where gas or dust may explode. */
const ExplosionProofModels: readonly (string | undefined)[] = ['VQ7A195', 'VQ7B094'];

export function formatSensorType({
  sensor,
  t,
}: {
  sensor: Pick<Sensor, 'Properties' | 'Settings'>;
  t: TFunction;
}): string {
  // The target is the mode the sensor can be switched to, not the one it is in. If that is hourly,
  // it now measures in the demo mode: a setting of "1min" gives the demo text, "60min" does not.
  const isDemo = getTargetFrequencyMode(sensor) === 'oneHour';
  // A sensor without a deviceType is not in the list and is described as not explosion-proof.
  const isExplosionProof = ExplosionProofModels.includes(sensor.Properties?.deviceType);
  return t(isExplosionProof ? 'sensor.sensorType.ex' : 'sensor.sensorType.non_ex', {
    Type: t(
      isWakeOnMotionSensor(sensor)
        ? 'sensor.sensorType.wakeOnMotion'
        : 'sensor.sensorType.periodic',
    ),
    Mode: isDemo ? t('sensor.sensorType.demo') : '',
  });
}

const toDay = (date: Date) => formatDate(date, { day: '2-digit', month: 'short', year: 'numeric' });
const toMinute = (date: Date) => formatDateTime(date, { hour: 'numeric', minute: '2-digit' });

export function formatLastMeasurement({
  lastMeasurement,
  t,
}: {
  lastMeasurement?: string;
  t: TFunction;
}): string {
  // The text holds milliseconds since 1970, as Date takes them.
  const time = readWholeNumber(lastMeasurement);
  if (time === undefined) return t('common.unknown');
  const date = new Date(time);
  return t('sensor.singleMeasurementTime', {
    date: toDay(date),
    time: formatDateTime(date, { hour: 'numeric', minute: '2-digit', second: '2-digit' }),
  });
}

/** In ms. Other settings say nothing about the next measurement. */
const MeasurementIntervals: Partial<Record<string, number>> = {
  '60min': 3_600_000,
  auto: 3_600_000,
  '1min': 60_000,
};

export function formatNextMeasurement({
  position,
  sensor,
  t,
}: PairedSensor & { t: TFunction }): string {
  // A pending sensor gets the offline text too, as nothing can be forecast before it is
  // commissioned.
  if (getSensorStatus({ position, sensor }) !== 'online') return t('sensor.nextMeasurementOffline');
  const last = readWholeNumber(sensor.Properties?.lastMeasurement);
  if (last === undefined) return t('common.unknown');
  // Has to come before the lookup of the interval: a sensor woken by motion has a window made of
  // three settings instead of a fixed period.
  if (isWakeOnMotionSensor(sensor)) return formatMotionWindow(last, sensor.Settings, t);

  const interval = MeasurementIntervals[sensor.Settings?.measurementFrequency ?? ''];
  if (!interval) return t('common.unknown');
  // Counted from the last measurement and not from now, so the time shown can lie in the past if a
  // measurement is overdue.
  const next = new Date(last + interval);
  return t('sensor.singleMeasurementTime', { date: toDay(next), time: toMinute(next) });
}

/** Between which times the sensor wakes up next, should its machine turn. */
function formatMotionWindow(last: number, settings: Sensor['Settings'], t: TFunction): string {
  const sleep = readWholeNumber(settings?.deepSleepTime);
  const listen = readWholeNumber(settings?.listenTime);
  const delay = readWholeNumber(settings?.delayTime);
  // All three settings are needed, and 0 is a valid value for each, hence the comparison with
  // undefined.
  if (sleep === undefined || listen === undefined || delay === undefined) {
    return t('common.unknown');
  }
  // The settings are in seconds, the timestamp in milliseconds. With sleep 7200, delay 3600 and
  // listen 7200, the window runs from 3 to 4 hours after the last measurement.
  const first = new Date(last + (sleep + delay) * 1000);
  const second = new Date(last + (sleep + listen) * 1000);
  // The days are compared as formatted texts, so the second date is left out exactly when it would
  // read the same as the first.
  const [firstDate, secondDate] = [toDay(first), toDay(second)];
  return t('sensor.nextMeasurementRange', {
    firstDate,
    firstTime: toMinute(first),
    secondDate: secondDate === firstDate ? '' : `${secondDate}, `,
    secondTime: toMinute(second),
  });
}

/**
 * parseInt reads the leading digits and drops the rest: "12.7" gives 12 and "-67" gives -67, while
 * "full", an empty or a missing text gives undefined. Callers must compare with undefined, since 0
 * is a valid result.
 */
export function readWholeNumber(text: string | undefined): number | undefined {
  const value = Number.parseInt(text ?? '', 10);
  return Number.isNaN(value) ? undefined : value;
}
