/*
 * Offers the ways on while sign-in takes place in the system browser: start again, paste a code,
 * or leave for the projects if a handler is given. A pasted code is the query and hash that
 * FinishSignInPage shows. Put behind appAddress it forms a whole address for handleAuthCode, whose
 * answer decides whether the field is emptied or marked invalid.
 */
import { type FormEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { appAddress } from '../settings.ts';
import { AppButton } from '../widgets/buttons/AppButton.tsx';
import { AppFormField } from '../widgets/forms/AppFormField.tsx';
import { AppInput } from '../widgets/forms/AppInput.tsx';
import styles from './system-browser-panel.module.css';

interface SystemBrowserPanelProps {
  onRestart?: () => void;
  /** To the other projects. */
  onLeave?: () => void;
  /** Takes the address that a code stands for. False when it holds no answer of the provider. */
  handleAuthCode?: (address: string) => boolean;
}

/** While the user signs in elsewhere: the ways on, should the phone not lead back by itself. */
export function SystemBrowserPanel({
  onRestart,
  onLeave,
  handleAuthCode,
}: SystemBrowserPanelProps) {
  const { t } = useTranslation();
  const [code, setCode] = useState('');
  const [isInvalid, setIsInvalid] = useState(false);

  const submitCode = (event: FormEvent) => {
    event.preventDefault();
    // `?a=1` is handed over as appAddress + `?a=1`, with no trimming. A missing handler yields
    // undefined and so counts as a refusal. Refused text stays in the field to be corrected.
    if (handleAuthCode?.(appAddress + code)) setCode('');
    else setIsInvalid(true);
  };

  return (
    <div className={styles.panel}>
      <p>{t('login.system_browser.message')}</p>
      <AppButton variant="primary" fullWidth onClick={onRestart}>
        {t('login.system_browser.button')}
      </AppButton>
      <form className={styles.code} onSubmit={submitCode}>
        <AppFormField
          stretch
          label={
            <span className={styles.text}>{t('login.system_browser.enter_auth_code_text')}</span>
          }
          errorText={isInvalid && t('login.invalid_auth_code')}
        >
          <AppInput
            value={code}
            invalid={isInvalid}
            autoComplete={false}
            disableBrowserAutocorrect
            spellcheck={false}
            onChange={({ detail }) => {
              setCode(detail.value);
              // The error belongs to the text that was submitted, so the first edit removes it.
              setIsInvalid(false);
            }}
          />
        </AppFormField>
        <AppButton fullWidth disabled={!code}>
          {t('login.system_browser.enter_auth_code_button')}
        </AppButton>
      </form>
      {onLeave && (
        <AppButton fullWidth onClick={onLeave}>
          {t('projects.new_project')}
        </AppButton>
      )}
    </div>
  );
}
