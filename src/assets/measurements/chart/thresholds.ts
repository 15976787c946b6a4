import {
  type AssetClass,
  type AssetClassThresholds,
  toUserUnitThresholds,
} from '../../../core/domain/asset-classes.ts';
import type { IsoClass } from '../../../core/domain/assets.ts';
import { type IsoClassLimits, isStandardIsoClass } from '../../../core/domain/iso-classes.ts';
import type { LengthUnit } from '../../../core/domain/units.ts';

interface ThresholdSources {
  isoClass?: IsoClass;
  /** Of a position without a standard class, once it is loaded. */
  assetClass?: AssetClass;
  isoClasses: Record<IsoClass, IsoClassLimits>;
  userPreferences: { lengthUnit: LengthUnit };
}

/** From which vibration on a position warns and raises an alarm, in the user's unit. */
export function getPositionThresholds({
  isoClass,
  assetClass,
  isoClasses,
  userPreferences,
}: ThresholdSources): AssetClassThresholds | undefined {
  const limits = isStandardIsoClass(isoClass) ? isoClasses[isoClass] : undefined;
  const { WarningThreshold, AlarmThreshold } = limits
    ? { WarningThreshold: limits.warningThreshold, AlarmThreshold: limits.alarmThreshold }
    : (toUserUnitThresholds({ assetClass, userPreferences }) ?? {});
  return WarningThreshold && AlarmThreshold ? { WarningThreshold, AlarmThreshold } : undefined;
}

export interface ThresholdLine {
  kind: 'warning' | 'alarm';
  value: number;
  /** Above it the label would lie on the other line. */
  isLabelBelow: boolean;
}

/** The lines to draw on an axis from `lower` to `upper`. */
export function getThresholdLines(
  { WarningThreshold, AlarmThreshold }: AssetClassThresholds,
  [lower, upper]: readonly [lower: number, upper: number],
): ThresholdLine[] {
  const distance = Math.abs(AlarmThreshold - WarningThreshold);
  const isClose = distance > 0 && distance < (upper - lower) * 0.1;
  const lines: ThresholdLine[] = [];
  if (WarningThreshold !== upper) {
    lines.push({ kind: 'alarm', value: AlarmThreshold, isLabelBelow: false });
  }
  if (AlarmThreshold !== lower) {
    lines.push({ kind: 'warning', value: WarningThreshold, isLabelBelow: isClose });
  }
  return lines;
}
