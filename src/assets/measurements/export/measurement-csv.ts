// Measurements as a file for a spreadsheet.
import {
  type FeatureTable,
  type Measurement,
  type MeasurementFeature,
  MeasurementFeatureKeys,
} from '../../../core/domain/measurements.ts';
import type { TranslationKey } from '../../../i18n/keys.ts';

const CsvSeparator = ',';
export const CsvPageSize = 500;
export const CsvMaxPages = 20;
export const CsvMaxMeasurements = CsvMaxPages * CsvPageSize;

/** A line for each measurement that has a time and values, in the order given, below a line of titles. */
export function writeMeasurementCsv(
  measurements: readonly Measurement[],
  features: FeatureTable,
  translate: (key: TranslationKey) => string,
): string {
  const titles = (['time', ...MeasurementFeatureKeys] as const).map((column) =>
    translate(`measurement.downloadCSV.${column}`),
  );
  const rows = measurements.flatMap(({ Timestamp, FeatureValues }) => {
    if (!Timestamp || !FeatureValues) return [];
    const date = new Date(Timestamp);
    const time = `${date.toLocaleDateString()} ${date.toLocaleTimeString()}`;
    return [[time, ...MeasurementFeatureKeys.map(makeCsvCellFormatter(features, FeatureValues))]];
  });
  return [titles, ...rows].map((cells) => cells.map(quoteCsvCell).join(CsvSeparator)).join('\n');
}

/** Returns what writes one measurement's features, in the user's units; a missing one is empty. */
export function makeCsvCellFormatter(
  features: FeatureTable,
  values: NonNullable<Measurement['FeatureValues']>,
): (feature: MeasurementFeature) => string {
  return (feature) => {
    const { getValue, format } = features[feature];
    const value = getValue(values);
    // Some languages write a minus of their own, which spreadsheets take for text.
    return value === undefined ? '' : format.format(value).replace('\u2212', '-');
  };
}

export function quoteCsvCell(text: string): string {
  return `"${text.replaceAll('"', '""')}"`;
}

/** What some system refuses in a file name, or an address gives a meaning. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: these are what it is to find.
const UnsafeInFileNames = /[/\\?%*:|"<>.,;\u0000-\u001f\u007f\u00a0\u00ad#[\]@!$&'()+=^{}~]/g;

/** Without its extension. A name of which no letter is left gives way to the position's id. */
export function sanitizeCsvFileName(name: string, position: { Id: string }): string {
  const safeName = name.replace(UnsafeInFileNames, '');
  return /[^_\s]/.test(safeName) ? safeName : position.Id.replace(/[^A-Za-z0-9]/g, '-');
}
