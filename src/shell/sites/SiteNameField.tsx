/*
 * Offers a text field for a site's name, with the value held by the caller and an error above the
 * usual hint while the name is invalid.
 */
import { useTranslation } from 'react-i18next';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { LabeledField } from '../../widgets/containers/LabeledField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { FormFieldErrorHint } from '../../widgets/forms/FormFieldErrorHint.tsx';

interface SiteNameFieldProps {
  label: string;
  hint: string;
  name: string;
  setName: (name: string) => void;
  disabled: boolean;
}

/** Says so when no site can have that name. */
export function SiteNameField({ label, hint, name, setName, disabled }: SiteNameFieldProps) {
  const { t } = useTranslation();
  // An empty field is not marked, so that the form does not open with an error. The caller still
  // has to test the name before sending it: one of 61 characters is marked here, but setName
  // receives it all the same.
  const isInvalid = name !== '' && !isValidDisplayName(name);
  return (
    <LabeledField
      label={label}
      hintTextAbove={hint}
      hintTextBelow={
        <>
          {isInvalid && (
            <FormFieldErrorHint>{t('common.display_name_error_text')}</FormFieldErrorHint>
          )}
          {t('common.display_name_hint_text')}
        </>
      }
    >
      <AppInput
        data-cy="site-name-input"
        autoFocus
        autoComplete={false}
        placeholder={t('site.add.placeholder.name')}
        value={name}
        invalid={isInvalid}
        disabled={disabled}
        onChange={({ detail }) => setName(detail.value)}
      />
    </LabeledField>
  );
}
