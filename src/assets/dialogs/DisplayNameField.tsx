import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { ScannableInput } from '../../widgets/forms/ScannableInput.tsx';

interface DisplayNameFieldProps {
  label: ReactNode;
  description?: ReactNode;
  placeholder: string;
  name: string;
  setName: (name: string) => void;
  /** The name may stand on the machine as a QR code. */
  isScannable?: boolean;
  disabled?: boolean;
}

/** Takes the name of an asset or a position, and says so when none can have it. */
export function DisplayNameField({
  label,
  description,
  placeholder,
  name,
  setName,
  isScannable = false,
  disabled,
}: DisplayNameFieldProps) {
  const { t } = useTranslation();
  const isInvalid = name !== '' && !isValidDisplayName(name);
  const input = {
    'data-cy': 'display-name-input',
    autoFocus: true,
    autoComplete: false,
    placeholder,
    value: name,
    disabled,
  };
  return (
    <AppFormField
      label={label}
      description={description}
      constraintText={t('common.display_name_hint_text')}
      errorText={isInvalid && t('common.display_name_error_text')}
    >
      {isScannable ? (
        <ScannableInput {...input} onChange={setName} />
      ) : (
        <AppInput {...input} onChange={({ detail }) => setName(detail.value)} />
      )}
    </AppFormField>
  );
}
