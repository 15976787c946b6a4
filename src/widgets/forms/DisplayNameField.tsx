/*
 * Joins a label, a hint and a text field for a name that the owner keeps. Each change goes to
 * setName, also when the name is invalid: the field shows an error but holds nothing back.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { AppFormField } from './AppFormField.tsx';
import { AppInput } from './AppInput.tsx';
import { ScannableInput } from './ScannableInput.tsx';

interface DisplayNameFieldProps {
  label: ReactNode;
  description?: ReactNode;
  placeholder?: string;
  name: string;
  setName: (name: string) => void;
  /** The name may stand on the machine as a QR code. */
  isScannable?: boolean;
  disabled?: boolean;
  'data-cy'?: string;
}

/** Takes the name of something in the plant, and says so when nothing can have it. */
export function DisplayNameField({
  label,
  description,
  placeholder,
  name,
  setName,
  isScannable = false,
  disabled,
  'data-cy': dataCy = 'display-name-input',
}: DisplayNameFieldProps) {
  const { t } = useTranslation();
  // An empty name is no error here, so a new form does not open with a complaint.
  const isInvalid = name !== '' && !isValidDisplayName(name);
  // Shared by both kinds of input. They differ in onChange: the scannable one passes the name
  // itself, the other an event with the name in its detail.
  const input = {
    'data-cy': dataCy,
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
