/*
 * Shows one measurement as a row of values with its date beneath. SelectedMeasurementStrip decides
 * which features get a cell, from the main feature, its companions and the hidden names, and
 * FeatureSummaryCell reads, formats and labels the value of one feature. Neither holds state: the
 * measurement and the hidden names arrive as props, while number formats and line colours come
 * from the app context.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import type { BrandConfig } from '../../../core/brand/brand-config.ts';
import { useAppContext } from '../../../core/context/app-context.tsx';
import { formatDateTime, toDate } from '../../../core/domain/dates.ts';
import {
  FeatureChartLabelKeys,
  type FeatureTable,
  getFeatureLineColor,
  type MeasurementFeature,
  MeasurementFeatureKeys,
  type MeasurementPoint,
} from '../../../core/domain/measurements.ts';
import { getCompanionFeatures } from './chart-series.ts';
import { SeriesBar } from './SeriesBar.tsx';
import styles from './selected-measurement-strip.module.css';
import { readValue } from './series-values.ts';

interface SelectedMeasurementStripProps {
  mainFeature: MeasurementFeature;
  selectedMeasurement?: MeasurementPoint;
  /** The names of the hidden series. */
  disabledItems: readonly string[];
}

/** The values of one measurement, above a chart on phones. */
export function SelectedMeasurementStrip({
  mainFeature,
  selectedMeasurement,
  disabledItems,
}: SelectedMeasurementStripProps) {
  const { t } = useTranslation();
  const { features, brandConfig } = useAppContext();
  // React needs the same hooks in the same order on each render, so this exit has to stay below
  // them.
  if (!selectedMeasurement) return null;

  // The main feature is listed along with its companions because it can be hidden like them.
  const drawn = [mainFeature, ...getCompanionFeatures(mainFeature)];
  // Filtering the key list, not drawn, gives the cells the fixed order of that list, whichever
  // feature is the main one. Hidden series are matched by translated label, so disabledItems must
  // hold names in the current language; a feature key or a name in another language would hide
  // nothing.
  const shown = MeasurementFeatureKeys.filter(
    (feature) =>
      drawn.includes(feature) && !disabledItems.includes(t(FeatureChartLabelKeys[feature])),
  );
  return (
    <div className={styles.strip}>
      <div className={clsx(styles.cells, mainFeature === 'isoRmsVelocity' && styles.quarters)}>
        {shown.map((feature, index) => (
          <FeatureSummaryCell
            key={feature}
            feature={feature}
            features={features}
            measurement={selectedMeasurement}
            brandConfig={brandConfig}
            divider={index < shown.length - 1}
          />
        ))}
      </div>
      <div className={styles.date}>
        {formatDateTime(toDate(selectedMeasurement.Timestamp), DateFormat)}
      </div>
    </div>
  );
}

const DateFormat = {
  year: 'numeric',
  month: 'short',
  day: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
} as const;

interface FeatureSummaryCellProps {
  feature: MeasurementFeature;
  features: FeatureTable;
  measurement: MeasurementPoint;
  brandConfig: BrandConfig;
  /** Sets it off from the next cell. */
  divider: boolean;
}

function FeatureSummaryCell({
  feature,
  features,
  measurement,
  brandConfig,
  divider,
}: FeatureSummaryCellProps) {
  const { t } = useTranslation();
  // NaN leaves the value blank but keeps the cell and its name, so the row has the same cells for
  // each measurement.
  const value = readValue(measurement, feature);
  return (
    <div className={clsx(styles.cell, divider && styles.divider)}>
      <div className={styles.value}>
        {Number.isNaN(value) ? '' : features[feature].format.format(value)}
      </div>
      <div className={styles.name}>
        <SeriesBar feature={feature} color={getFeatureLineColor(brandConfig, feature)} />
        {t(FeatureChartLabelKeys[feature])}
      </div>
    </div>
  );
}
