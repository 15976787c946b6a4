import { useMemo } from 'react';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { AssetClass } from '../../../core/domain/asset-classes.ts';
import type { IsoClass } from '../../../core/domain/assets.ts';
import {
  type FeatureTable,
  formatFeatureValue,
  type MeasurementFeature,
  type MeasurementPoint,
  PartnerFeatures,
} from '../../../core/domain/measurements.ts';
import type { MeasurementData } from '../loading/measurement-data.ts';
import { type MeasurementRange, toRangeWindow } from '../ranges/ranges.ts';
import { getPositionThresholds, getThresholdLines, type ThresholdLine } from './thresholds.ts';
import { computeTimeTicks, selectTimeTicks } from './time-ticks.ts';
import {
  renderTransitionMarks,
  type TimeWindow,
  type TransitionMarks,
} from './transition-marks.ts';
import { computeYDomain, computeYTicks, coverValues } from './y-axis.ts';

export interface ValueAxis {
  feature: MeasurementFeature;
  /** From the lowest to the highest value in view. */
  extent: readonly [lower: number, upper: number];
  ticks: { value: number; label: string }[];
  unit: string;
}

/** What a chart shows, before anyone knows how large it is. */
export interface ChartModel {
  points: readonly MeasurementPoint[];
  window: TimeWindow;
  timeTicks: readonly number[];
  leftAxis: ValueAxis;
  /** Of the feature that shares the chart. */
  rightAxis?: ValueAxis;
  thresholdLines: ThresholdLine[];
  marks: TransitionMarks;
}

export interface ChartContent {
  feature: MeasurementFeature;
  data: MeasurementData;
  isoClass?: IsoClass;
  /** The project's own class that the position has. */
  assetClass?: AssetClass;
  measurementsRange: MeasurementRange;
  /** When an offline position was last heard of, in ms; 0 when that was before the range. */
  offlineThreshold?: number;
}

/** Ends now for ranges that do; that moves on whenever the measurements are loaded anew. */
export function useChartModel({
  feature,
  data: { measurements: points, transitions },
  isoClass,
  assetClass,
  measurementsRange,
  offlineThreshold,
}: ChartContent): ChartModel {
  const { features, isoClasses, userPreferences } = useAppContext();
  return useMemo(() => {
    const now = Date.now();
    const { FromTimeMS, ToTimeMS } = toRangeWindow(measurementsRange, now);
    const window = [FromTimeMS, ToTimeMS] as const;
    // A range may end tonight. Nobody knows yet how the machine will be by then.
    const past = [FromTimeMS, Math.min(ToTimeMS, now)] as const;
    const thresholds =
      feature === 'isoRmsVelocity'
        ? getPositionThresholds({ isoClass, assetClass, isoClasses, userPreferences })
        : undefined;
    const domain = computeYDomain(points, feature, features, Object.values(thresholds ?? {}));
    const partner = PartnerFeatures[feature];
    return {
      points,
      window,
      timeTicks: selectTimeTicks(computeTimeTicks(measurementsRange, now), window),
      leftAxis: createAxis(points, feature, features, domain),
      rightAxis:
        partner && createAxis(points, partner, features, computeYDomain(points, partner, features)),
      thresholdLines: thresholds ? getThresholdLines(thresholds, domain) : [],
      marks: renderTransitionMarks(feature, transitions, past, offlineThreshold),
    };
  }, [
    feature,
    points,
    transitions,
    isoClass,
    assetClass,
    measurementsRange,
    offlineThreshold,
    features,
    isoClasses,
    userPreferences,
  ]);
}

function createAxis(
  points: readonly MeasurementPoint[],
  feature: MeasurementFeature,
  features: FeatureTable,
  domain: readonly [lower: number, upper: number],
): ValueAxis {
  return {
    feature,
    extent: coverValues(domain, points, feature),
    ticks: computeYTicks(domain).map((value) => ({
      value,
      label: formatFeatureValue(value, features, feature, { withoutUnit: true }),
    })),
    unit: features[feature].label.value,
  };
}
