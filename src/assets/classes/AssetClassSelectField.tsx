/*
 * Offers the classes in a select and translates between the caller's choice and the options. The
 * choice lives with the caller: it comes in as assetClass, is turned into an option value to find
 * the selected entry, and a new selection goes back through fromOption to onChoose.
 */
import { useTranslation } from 'react-i18next';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { ResponsiveSelect } from '../../widgets/selects/ResponsiveSelect.tsx';
import { type AssetClassChoice, fromOption, toOptionValue } from './asset-class-choice.ts';
import { useAssetClassOptions } from './use-asset-class-options.ts';

interface AssetClassSelectFieldProps {
  assetClass: AssetClassChoice;
  onChoose: (assetClass: AssetClassChoice) => void;
  disabled?: boolean;
}

/** Chooses the class that gives a position its thresholds. */
export function AssetClassSelectField({
  assetClass,
  onChoose,
  disabled,
}: AssetClassSelectFieldProps) {
  const { t } = useTranslation();
  // The same hook gives the options in two forms: the groups are displayed, and the flat list
  // serves to look up the selected one.
  const { loading, assetClassSelectOptions, groupedOptions } = useAssetClassOptions();
  // Compared by value, not by object, so the selection survives rebuilt options. Without a match,
  // as may happen while they load, null means that nothing is selected.
  const chosen = toOptionValue(assetClass);
  return (
    <AppFormField
      label={t('asset.label.iso_class')}
      description={
        <RichTranslation i18nKey="asset.iso_class_hint_text" components={{ i: <i /> }} />
      }
    >
      <ResponsiveSelect
        data-cy="asset-class-select"
        filteringType="auto"
        filteringPlaceholder={t('asset_class.filtering.placeholder')}
        filteringAriaLabel={t('asset_class.filtering.placeholder')}
        statusType={loading ? 'loading' : 'finished'}
        placeholder={t('asset.iso_class_select_placeholder')}
        options={groupedOptions}
        selectedOption={assetClassSelectOptions.find(({ value }) => value === chosen) ?? null}
        disabled={disabled}
        onChange={({ detail }) => onChoose(fromOption(detail.selectedOption))}
      />
    </AppFormField>
  );
}
