/*
 * Hands a sign-in answer from the browser over to the phone app. The answer is the query and hash
 * of the current address: the main button links to another address with both attached, and the
 * read-only field and its copy button offer the same string as text. Nothing here reads the answer
 * or signs anyone in; a copied code is meant for SystemBrowserPanel, which puts it behind the
 * app's address.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppHost, isRedirectCallback, SsoRedirectPath } from '../core/session/callback.ts';
import { Popover, StatusIndicator } from '../kit/index.ts';
import { appAddress, signInAddress } from '../settings.ts';
import { AppButton } from '../widgets/buttons/AppButton.tsx';
import { AppInput } from '../widgets/forms/AppInput.tsx';
import styles from './finish-sign-in-page.module.css';
import { WelcomeHeader } from './WelcomeHeader.tsx';

/**
 * Where a browser lands with the identity provider's answer to the phone app. The app takes it by a link
 * or, should the phone not hand that over, as a code to paste.
 */
export function FinishSignInPage() {
  const { t } = useTranslation();
  // Keeps the leading `?` or `#`, because SystemBrowserPanel joins the pasted text to appAddress
  // as it is.
  const code = location.search + location.hash;
  return (
    <div className={styles.page}>
      <WelcomeHeader logoAlt="QOR" />
      <main className={styles.body}>
        <h1 className={styles.title}>{t('welcome.finish_sign_in.title')}</h1>
        <p>{t('welcome.finish_sign_in.description')}</p>
        <AppButton variant="primary" fullWidth href={buildReturnAddress(location)}>
          {t('welcome.finish_sign_in.button')}
        </AppButton>
        <p>{t('welcome.finish_sign_in.additional_instruction')}</p>
        <div className={styles.code}>
          <AppInput
            readOnly
            autoFocus
            value={code}
            ariaLabel={t('welcome.finish_sign_in.additional_instruction')}
            disableBrowserAutocorrect
            spellcheck={false}
          />
          <CopyButton text={code} />
        </div>
      </main>
    </div>
  );
}

/** A phone only hands a link to the app that leads away from the page's own host. */
export function buildReturnAddress({ href, host, search, hash }: Location | URL): string {
  const otherAddress = host === AppHost ? signInAddress : appAddress;
  // The path of the current address is dropped. With `?a=1` and `#b`, a recognised callback gives
  // otherAddress + `?a=1#b`; for any other address SsoRedirectPath follows at the very end, behind
  // the hash.
  return otherAddress + search + hash + (isRedirectCallback(href) ? '' : SsoRedirectPath);
}

function CopyButton({ text }: { text: string }) {
  const { t } = useTranslation();
  // Picks the popover's content. Once set, it stays until a later write succeeds, since a new
  // click does not clear it beforehand.
  const [hasFailed, setHasFailed] = useState(false);

  const copy = async () => {
    try {
      // Outside a secure context `navigator.clipboard` is undefined, and reading `writeText`
      // throws. Inside the try, that case and a denied permission both end in the catch.
      await navigator.clipboard.writeText(text);
      setHasFailed(false);
    } catch {
      setHasFailed(true);
    }
  };
  return (
    <Popover
      triggerType="custom"
      position="top"
      size="small"
      dismissButton={false}
      dismissAriaLabel={t('common.close')}
      content={
        hasFailed ? (
          <StatusIndicator type="error">{t('errors.unexpected')}</StatusIndicator>
        ) : (
          <StatusIndicator type="success">
            {t('welcome.finish_sign_in.copy_auth_code_success')}
          </StatusIndicator>
        )
      }
    >
      <AppButton iconName="copy" onClick={copy}>
        {t('welcome.finish_sign_in.copy_auth_code_button')}
      </AppButton>
    </Popover>
  );
}
