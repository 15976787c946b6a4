/*
 * Turns standard and custom classes into options for a select, each described in the user's
 * language and the custom ones with thresholds in the user's unit. The request only has to be made
 * here: its answer is not used, and the custom classes come from the store, so changes made there
 * by others show up as well. Standard classes come from the app context and do not wait for the
 * request.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getIsoAssetClasses, toUserUnitThresholds } from '../../core/domain/asset-classes.ts';
import { requestAllAssetClasses } from '../../core/service/asset-classes.ts';
import { isRequestPending, useRequest } from '../../core/service/use-request.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { ThresholdUnitTexts } from './threshold-units.ts';

/**
 * The classes that a position can get. They are read once, also while a dialog keeps the page from
 * refreshing itself.
 */
export function useAssetClassOptions() {
  const { t } = useTranslation();
  const { isoClasses, userPreferences } = useAppContext();
  const assetClasses = useStoreSelector((state) => state.assetClasses);
  const { status } = useRequest((_: object) => requestAllAssetClasses(), noParameters);

  const options = useMemo(() => {
    const unit = ThresholdUnitTexts[userPreferences.lengthUnit];
    const custom = assetClasses.map((assetClass) => {
      // Custom thresholds are stored in metres, so 0.02 reads as 20 with mm. They are converted
      // here for display only, and the options do not carry the numbers.
      const { WarningThreshold, AlarmThreshold } = toUserUnitThresholds({
        assetClass,
        userPreferences,
      });
      return {
        value: assetClass.AssetClassId,
        label: assetClass.AssetClassName,
        description: t('asset_class.option_description', {
          description: assetClass.AssetClassDescription,
          warningText: t('asset_class.min_warning', {
            value: WarningThreshold.toLocaleString(),
            unit,
          }),
          alarmText: t('asset_class.min_alarm', {
            value: AlarmThreshold.toLocaleString(),
            unit,
          }),
        }),
      };
    });
    // The value is the name of the class, not its id as for custom ones. fromOption relies on this
    // to tell the two kinds apart and to look up the id of a standard class.
    const standard = getIsoAssetClasses(isoClasses, t).map((isoClass) => ({
      value: isoClass.AssetClassName,
      label: isoClass.trlName,
      description: isoClass.AssetClassDescription,
    }));
    // Both shapes hold the same option objects, so one found in the flat list is also the very one
    // in its group.
    return {
      /** For finding the chosen one. */
      assetClassSelectOptions: [...custom, ...standard],
      groupedOptions: [
        { label: t('asset.iso_class_select_group'), options: standard },
        { label: t('asset_class.asset_class_select_group'), options: custom },
      ],
    };
  }, [t, isoClasses, userPreferences, assetClasses]);

  return { loading: isRequestPending(status), ...options };
}

/**
 * Kept outside the hook so that each render passes the same object. A literal in the call would be
 * a new one every time.
 */
const noParameters = {};
