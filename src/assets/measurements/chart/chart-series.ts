import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import {
  FeatureChartLabelKeys,
  getFeatureLineColor,
  type MeasurementFeature,
  PartnerFeatures,
} from '../../../core/domain/measurements.ts';

/** Drawn beside their maximum. */
export const IsoAxisFeatures: readonly MeasurementFeature[] = [
  'xAxisVelocityRms',
  'yAxisVelocityRms',
  'zAxisVelocityRms',
];

/** What a chart can show beside its own feature. */
export function getCompanionFeatures(feature: MeasurementFeature): readonly MeasurementFeature[] {
  if (feature === 'isoRmsVelocity') return IsoAxisFeatures;
  const partner = PartnerFeatures[feature];
  return partner ? [partner] : [];
}

/** One line of a chart. */
export interface ChartSeries {
  feature: MeasurementFeature;
  /** In the user's language. */
  name: string;
  color: string;
  isMain: boolean;
  /** Measures something else, against an axis of its own. */
  isPartner: boolean;
  isHidden: boolean;
}

export function useChartSeries(
  feature: MeasurementFeature,
  hidden: ReadonlySet<MeasurementFeature>,
): ChartSeries[] {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  return useMemo(
    () =>
      [feature, ...getCompanionFeatures(feature)].map((it) => ({
        feature: it,
        name: t(FeatureChartLabelKeys[it]),
        color: getFeatureLineColor(brandConfig, it),
        isMain: it === feature,
        isPartner: it === PartnerFeatures[feature],
        isHidden: hidden.has(it),
      })),
    [t, brandConfig, feature, hidden],
  );
}

/** At least one series stays: as many may be hidden as the main one has companions. */
export function toggleSeries(
  hidden: ReadonlySet<MeasurementFeature>,
  series: MeasurementFeature,
  feature: MeasurementFeature,
): ReadonlySet<MeasurementFeature> {
  if (hidden.has(series)) return new Set([...hidden].filter((it) => it !== series));
  return hidden.size < getCompanionFeatures(feature).length ? new Set([...hidden, series]) : hidden;
}
