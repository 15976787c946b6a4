/*
 * Renders one setting as a labelled select. The caller keeps the value: a choice goes out through
 * onChange, and the select shows it once the new value comes back as a prop.
 */
import { useTranslation } from 'react-i18next';
import { UserSettingTitleKeys } from '../../core/context/user-settings.ts';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { ResponsiveSelect } from '../../widgets/selects/ResponsiveSelect.tsx';
import { getSettingLabel, type SettingKey, type SettingValue } from './setting-labels.ts';

interface SettingFieldProps<Value extends SettingValue> {
  setting: SettingKey;
  controlId: string;
  'data-cy': string;
  choices: readonly Value[];
  value: Value;
  onChange: (value: Value) => void;
}

export function SettingField<Value extends SettingValue>({
  setting,
  controlId,
  'data-cy': dataCy,
  choices,
  value,
  onChange,
}: SettingFieldProps<Value>) {
  const { t } = useTranslation();
  // The selected option is looked up by value in this same list, so a value that is missing from
  // choices leaves the select without a selected option.
  const options = choices.map((choice) => ({ value: choice, label: getSettingLabel(choice) }));
  return (
    <AppFormField label={t(UserSettingTitleKeys[setting])} controlId={controlId}>
      <ResponsiveSelect
        data-cy={dataCy}
        options={options}
        selectedOption={options.find((option) => option.value === value)}
        onChange={({ detail }) => onChange(detail.selectedOption.value as Value)}
      />
    </AppFormField>
  );
}
