import {
  CsvSeparator,
  makeCsvCellFormatter,
  quoteCsvCell,
} from '../../../core/domain/measurement-export.ts';
import {
  type FeatureTable,
  type Measurement,
  MeasurementFeatureKeys,
} from '../../../core/domain/measurements.ts';
import type { TranslationKey } from '../../../i18n/keys.ts';

/** A line for each measurement that has values, in the order given, below a line of titles. */
export function writeMeasurementCsv(
  measurements: readonly Measurement[],
  features: FeatureTable,
  translate: (key: TranslationKey) => string,
): string {
  const titles = (['time', ...MeasurementFeatureKeys] as const).map((column) =>
    translate(`measurement.downloadCSV.${column}`),
  );
  const rows = measurements.flatMap(({ Timestamp, FeatureValues }) => {
    if (!FeatureValues) return [];
    const date = new Date(Timestamp);
    const time = `${date.toLocaleDateString()} ${date.toLocaleTimeString()}`;
    return [[time, ...MeasurementFeatureKeys.map(makeCsvCellFormatter(features, FeatureValues))]];
  });
  return [titles, ...rows].map((cells) => cells.map(quoteCsvCell).join(CsvSeparator)).join('\n');
}
