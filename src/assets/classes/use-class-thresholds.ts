import { useAppContext } from '../../core/context/app-context.tsx';
import { getShownThresholds, type ListedAssetClass } from '../../core/domain/asset-classes.ts';

/** The thresholds of a class as texts of its page show them, with their unit. */
export function useClassThresholds(assetClass: ListedAssetClass) {
  const { userPreferences, features } = useAppContext();
  const { WarningThreshold, AlarmThreshold } = getShownThresholds(assetClass, userPreferences);
  return {
    warning: WarningThreshold.toLocaleString(),
    alarm: AlarmThreshold.toLocaleString(),
    unit: features.isoRmsVelocity.label.value,
  };
}
