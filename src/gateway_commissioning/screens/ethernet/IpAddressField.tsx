/*
 * An input for one IPv4 address or subnet mask that checks itself and reports to its form. Typing
 * changes only the local value; leaving the field or pressing Enter judges it and passes value and
 * verdict to onSubmitted. The form therefore knows nothing of a field that was never left.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppFormField } from '../../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../../widgets/forms/AppInput.tsx';
import { Ipv4AddressPattern, SubnetMaskPattern } from '../../protocol/ethernet-config.ts';

interface IpAddressFieldProps {
  label: string;
  type: 'address' | 'mask';
  required: boolean;
  autoFocus: boolean;
  disabled: boolean;
  /** Says that it is empty before the user was in it. */
  showInitialError: boolean;
  /** Told when the user leaves the field. */
  onSubmitted: (value: string, isValid: boolean) => void;
}

/**
 * The placeholder is only an example of the format and is never submitted. Each error name
 * completes a translation key.
 */
const formats = {
  address: { pattern: Ipv4AddressPattern, placeholder: '0.0.0.0', error: 'invalid_ip' },
  mask: { pattern: SubnetMaskPattern, placeholder: '255.255.0.0', error: 'invalid_mask' },
} as const;

export function IpAddressField({
  label,
  type,
  required,
  autoFocus,
  disabled,
  showInitialError,
  onSubmitted,
}: IpAddressFieldProps) {
  const { t } = useTranslation();
  const [value, setValue] = useState('');
  // The verdict of the last check. Typing does not touch it, so a format error stays until the
  // field is left again or Enter is pressed.
  const [error, setError] = useState<'empty_field' | 'invalid_ip' | 'invalid_mask'>();
  const { pattern, placeholder, error: formatError } = formats[type];

  function submit() {
    const isValid = value === '' ? !required : pattern.test(value);
    setError(isValid ? undefined : value === '' ? 'empty_field' : formatError);
    // Invalid values are reported too, so that they replace an earlier valid one in the form.
    onSubmitted(value, isValid);
  }

  // After a failed confirmation a required field that is empty shows empty_field, even if it was
  // never entered. With text in it, the verdict of the last check counts.
  const shownError = showInitialError && required && !value ? 'empty_field' : error;
  return (
    <AppFormField
      label={
        required ? (
          label
        ) : (
          <>
            {label} <i>{t('gateway.commissioning.ip_config.optional')}</i>
          </>
        )
      }
      errorText={shownError && t(`gateway.commissioning.ip_config.error.${shownError}`)}
    >
      <AppInput
        inputMode="decimal"
        autoComplete={false}
        autoFocus={autoFocus}
        disabled={disabled}
        placeholder={placeholder}
        value={value}
        // Phones of many countries offer a comma beside the digits, and no dot.
        onChange={({ detail }) => setValue(detail.value.replaceAll(',', '.'))}
        onBlur={submit}
        onKeyDown={({ detail }) => {
          // The key also confirms the form.
          if (detail.key === 'Enter') submit();
        }}
      />
    </AppFormField>
  );
}
