import {
  type AssetClass,
  ThresholdUnits,
  toUserUnitThresholds,
} from '../../core/domain/asset-classes.ts';
import { hasAtMostDecimals } from '../../core/domain/thresholds.ts';
import type { LengthUnit } from '../../core/domain/units.ts';

/** What is typed for a custom class; the thresholds in the user's unit. */
export interface ClassTexts {
  name: string;
  description: string;
  warning: string;
  alarm: string;
}

export const emptyClassTexts: ClassTexts = { name: '', description: '', warning: '', alarm: '' };

export function toClassTexts(assetClass: AssetClass, lengthUnit: LengthUnit): ClassTexts {
  const thresholds = toUserUnitThresholds({ assetClass, userPreferences: { lengthUnit } });
  return {
    name: assetClass.AssetClassName,
    description: assetClass.AssetClassDescription ?? '',
    warning: String(thresholds.WarningThreshold),
    alarm: String(thresholds.AlarmThreshold),
  };
}

type ThresholdError = 'max_decimals' | 'positive' | 'alarm_greater';

/** What is wrong with each threshold. Nothing is wrong with one that is still to be typed. */
export function findThresholdErrors(
  { warning, alarm }: Pick<ClassTexts, 'warning' | 'alarm'>,
  lengthUnit: LengthUnit,
): { warning?: ThresholdError; alarm?: ThresholdError } {
  const { decimals } = ThresholdUnits[lengthUnit];
  const findError = (text: string): ThresholdError | undefined => {
    if (!hasAtMostDecimals(text, decimals)) return 'max_decimals';
    return text === '' || isPositiveNumber(text) ? undefined : 'positive';
  };
  const isAlarmGreater = alarm === '' || Number(alarm) > (Number(warning) || 0);
  return {
    warning: findError(warning),
    alarm: findError(alarm) ?? (isAlarmGreater ? undefined : 'alarm_greater'),
  };
}

/** "1,5" is none: nobody can tell whether it means 1.5 or 15. */
function isPositiveNumber(text: string): boolean {
  const value = Number(text);
  return value > 0 && Number.isFinite(value);
}

export function canSaveClass(texts: ClassTexts, lengthUnit: LengthUnit): boolean {
  const errors = findThresholdErrors(texts, lengthUnit);
  return Object.values(texts).every(Boolean) && !errors.warning && !errors.alarm;
}

/**
 * The fields of the record to be sent. Thresholds are shown rounded, so one that was not typed anew stays
 * exactly as it is stored.
 */
export function fromClassTexts(texts: ClassTexts, lengthUnit: LengthUnit, stored?: AssetClass) {
  const shown = stored && toClassTexts(stored, lengthUnit);
  const toMetres = (text: string) => ThresholdUnits[lengthUnit].toMetres(Number(text));
  const { WarningThreshold, AlarmThreshold } = stored?.AssetClassThresholds ?? {};
  return {
    AssetClassName: texts.name,
    AssetClassDescription: texts.description,
    AssetClassThresholds: {
      WarningThreshold:
        texts.warning === shown?.warning && WarningThreshold !== undefined
          ? WarningThreshold
          : toMetres(texts.warning),
      AlarmThreshold:
        texts.alarm === shown?.alarm && AlarmThreshold !== undefined
          ? AlarmThreshold
          : toMetres(texts.alarm),
    },
  };
}
