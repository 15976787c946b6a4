// What sensors measure, in the units that the user reads.
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { TranslationKey } from '../../i18n/keys.ts';
import type { HealthModelName } from './asset-state-transitions.ts';
import type { IsoClass } from './assets.ts';
import { type IsoClassLimits, IsoClassLimitsByUnit } from './iso-classes.ts';
import {
  celsiusToFahrenheit,
  type LengthUnit,
  metersToInches,
  metersToMillimeters,
  type TemperatureUnit,
  TemperatureUnitSymbols,
} from './units.ts';

export type MeasurementFeature =
  | 'rmsVelocity'
  | 'isoRmsVelocity'
  | 'xAxisVelocityRms'
  | 'yAxisVelocityRms'
  | 'zAxisVelocityRms'
  | 'temperature';

export interface Measurement {
  /** In ms. */
  Timestamp: number;
  /** The sensor's own time; absent or -1 when it gave none. */
  SensorTimestamp?: number;
  /** Decimal texts: velocities in m/s, temperature in degrees Celsius. */
  FeatureValues?: Partial<Record<MeasurementFeature, string>>;
}

/** In the order of charts, tabs and CSV columns. */
export const MeasurementFeatureKeys: readonly MeasurementFeature[] = [
  'rmsVelocity',
  'isoRmsVelocity',
  'xAxisVelocityRms',
  'yAxisVelocityRms',
  'zAxisVelocityRms',
  'temperature',
];

export const FeatureChartLabelKeys = {
  rmsVelocity: 'measurement.features.chartLabels.rmsVelocity',
  isoRmsVelocity: 'measurement.features.chartLabels.isoRmsVelocity',
  xAxisVelocityRms: 'measurement.features.chartLabels.xAxisVelocityRms',
  yAxisVelocityRms: 'measurement.features.chartLabels.yAxisVelocityRms',
  zAxisVelocityRms: 'measurement.features.chartLabels.zAxisVelocityRms',
  temperature: 'measurement.features.chartLabels.temperature',
} satisfies Record<MeasurementFeature, TranslationKey>;

/** The health model that judges a feature. */
export const FeatureModelNames: Record<MeasurementFeature, HealthModelName> = {
  rmsVelocity: 'VIBRATION_ML',
  isoRmsVelocity: 'VIBRATION_ISO',
  xAxisVelocityRms: 'VIBRATION_ISO',
  yAxisVelocityRms: 'VIBRATION_ISO',
  zAxisVelocityRms: 'VIBRATION_ISO',
  temperature: 'TEMPERATURE_ML',
};

type FeatureValues = NonNullable<Measurement['FeatureValues']>;

/** How a feature is shown; its texts are translated. */
interface FeatureDescriptor {
  /** The unit. */
  label: { value: string };
  title: string;
  titleMobile: string;
  subtitle?: string;
  subtitleMobile?: string;
  format: Intl.NumberFormat;
  /** What a chart spans that has no data. */
  defaultMin: number;
  defaultMax: number;
  /** In the user's unit. */
  getValue: (values: FeatureValues) => number | undefined;
}

export type FeatureTable = Record<MeasurementFeature, FeatureDescriptor>;

interface Units {
  lengthUnit: LengthUnit;
  temperatureUnit: TemperatureUnit;
}

/** Both tables stay the same until the language or a unit changes. */
export function useMeasurementConfig({ lengthUnit, temperatureUnit }: Units): {
  features: FeatureTable;
  isoClasses: Record<IsoClass, IsoClassLimits>;
} {
  const { t } = useTranslation();
  return useMemo(
    () => ({
      features: createFeatureTable(t, { lengthUnit, temperatureUnit }),
      isoClasses: IsoClassLimitsByUnit[lengthUnit],
    }),
    [t, lengthUnit, temperatureUnit],
  );
}

export function createFeatureTable(
  translate: (key: TranslationKey) => string,
  { lengthUnit, temperatureUnit }: Units,
): FeatureTable {
  const isInch = lengthUnit === 'inch';
  const velocity = {
    label: {
      value: translate(
        isInch ? 'measurement.units.inch_in_second' : 'measurement.units.mm_in_second',
      ),
    },
    subtitleMobile: translate('measurement.features.vibrationDescriptionHz'),
    format: createFormat(isInch ? 3 : 2),
    defaultMin: 0,
    defaultMax: isInch ? 0.5 : 10,
  };
  const singleAxis = {
    ...velocity,
    title: translate('measurement.features.isoRmsVelocity'),
    titleMobile: translate('measurement.features.isoRmsVelocityMobile'),
    subtitle: translate('measurement.features.isoRmsVelocityDescription'),
  };
  const readVelocity = (feature: MeasurementFeature) =>
    createReader(feature, isInch ? metersToInches : metersToMillimeters);

  const isFahrenheit = temperatureUnit === 'fahrenheit';
  const temperatureTitle = translate('measurement.features.temperature');

  return {
    rmsVelocity: {
      ...velocity,
      title: translate('measurement.features.rmsVelocity'),
      titleMobile: translate('measurement.features.rmsVelocityMobile'),
      subtitle: translate('measurement.features.mlVibrationDescription'),
      getValue: readVelocity('rmsVelocity'),
    },
    isoRmsVelocity: { ...singleAxis, getValue: readVelocity('isoRmsVelocity') },
    xAxisVelocityRms: { ...singleAxis, getValue: readVelocity('xAxisVelocityRms') },
    yAxisVelocityRms: { ...singleAxis, getValue: readVelocity('yAxisVelocityRms') },
    zAxisVelocityRms: { ...singleAxis, getValue: readVelocity('zAxisVelocityRms') },
    temperature: {
      label: { value: TemperatureUnitSymbols[temperatureUnit] },
      title: temperatureTitle,
      titleMobile: temperatureTitle,
      format: createFormat(1),
      defaultMin: isFahrenheit ? 30 : 0,
      defaultMax: isFahrenheit ? 90 : 30,
      getValue: createReader('temperature', isFahrenheit ? celsiusToFahrenheit : Number),
    },
  };
}

/** Numbers follow the device, whatever language the program speaks. */
function createFormat(decimals: number): Intl.NumberFormat {
  return new Intl.NumberFormat(undefined, {
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
  });
}

/** A text that is no number counts as missing. */
function createReader(feature: MeasurementFeature, convert: (value: number) => number) {
  return (values: FeatureValues) => {
    const value = Number.parseFloat(values[feature] ?? '');
    return Number.isFinite(value) ? convert(value) : undefined;
  };
}

/** Turns the values of measurements into the user's units. */
export function makeFeatureValueConverter(
  features: FeatureTable,
): (measurement: Measurement) => Measurement {
  return (measurement) => {
    const values = measurement.FeatureValues;
    if (!values) return measurement;
    const converted = { ...values };
    for (const key of MeasurementFeatureKeys) {
      if (key in values) converted[key] = String(features[key].getValue(values) ?? '');
    }
    return { ...measurement, FeatureValues: converted };
  };
}

/** A measurement as charts plot it. */
export interface MeasurementPoint
  extends Pick<Measurement, 'Timestamp' | 'SensorTimestamp'>,
    FeatureValues {}

/** Thousands are made at once: each field by its name takes a fraction of the time of a copy of all. */
export function flattenMeasurement({
  Timestamp,
  SensorTimestamp,
  FeatureValues: values = {},
}: Measurement): MeasurementPoint {
  return {
    Timestamp,
    SensorTimestamp,
    rmsVelocity: values.rmsVelocity,
    isoRmsVelocity: values.isoRmsVelocity,
    xAxisVelocityRms: values.xAxisVelocityRms,
    yAxisVelocityRms: values.yAxisVelocityRms,
    zAxisVelocityRms: values.zAxisVelocityRms,
    temperature: values.temperature,
  };
}

/** The feature that shares a chart, drawn against an axis of its own. */
export const PartnerFeatures: Partial<Record<MeasurementFeature, MeasurementFeature>> = {
  rmsVelocity: 'temperature',
  temperature: 'rmsVelocity',
};

/** The text of a value in a chart of the feature. */
export function formatFeatureValue(
  value: number,
  features: FeatureTable,
  feature: MeasurementFeature | undefined,
  {
    seriesName,
    partnerSeriesName,
    withoutUnit = false,
  }: { seriesName?: string; partnerSeriesName?: string; withoutUnit?: boolean } = {},
): string {
  if (!feature) return '';
  const isPartner = seriesName !== undefined && seriesName === partnerSeriesName;
  const { format, label } = features[(isPartner && PartnerFeatures[feature]) || feature];
  return withoutUnit ? format.format(value) : `${format.format(value)}\u00a0${label.value}`;
}

const LineColorFields = {
  rmsVelocity: 'chartLineColorRmsVelocity',
  isoRmsVelocity: 'chartLineColorIsoRms',
  xAxisVelocityRms: 'chartLineColorXRms',
  yAxisVelocityRms: 'chartLineColorYRms',
  zAxisVelocityRms: 'chartLineColorZRms',
  temperature: 'chartLineColorTemperature',
} as const satisfies Record<MeasurementFeature, string>;

export function getFeatureLineColor(
  brandConfig: Record<(typeof LineColorFields)[MeasurementFeature], string>,
  feature: MeasurementFeature,
): string {
  return brandConfig[LineColorFields[feature]];
}
