/*
 * Draws the brand, the middle part and the footer for a signed-out user. `loading` and
 * showResetButton choose the middle part: the system browser panel, a spinner, or the action
 * buttons with a possible error. The actions hold their main button back for a while after an
 * error, timed by useIsErrorNew.
 */
import clsx from 'clsx';
import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../core/context/app-context.tsx';
import { useMobileView } from '../core/store/hooks.ts';
import type { TranslationKey } from '../i18n/keys.ts';
import { Alert, SpaceBetween, Spinner } from '../kit/index.ts';
import { AppButton } from '../widgets/buttons/AppButton.tsx';
import { SystemBrowserPanel } from './SystemBrowserPanel.tsx';
import styles from './sign-in-screen.module.css';
import { WelcomeFooter } from './WelcomeFooter.tsx';

interface SignInScreenProps {
  /** Stands below the brand's name. */
  description?: ReactNode;
  /**
   * While true, signInClbk and errorMessageKey have no effect; while false, showResetButton,
   * resetButtonClicked and handleAuthCode have none.
   */
  loading?: boolean;
  /** Names a brand also while the project's own is not known. */
  showFallbackBrand?: boolean;
  signInButtonText?: string;
  /** Without it there is nothing to press. */
  signInClbk?: () => void;
  projectPageClbk?: () => void;
  errorMessageKey?: TranslationKey;
  /** While loading: the provider's page is open in the phone's own browser. */
  showResetButton?: boolean;
  resetButtonClicked?: () => void;
  handleAuthCode?: (address: string) => boolean;
}

/** All that a signed-out user sees: a sign-in under way, one that failed, or none. */
export function SignInScreen({
  description,
  loading = false,
  showFallbackBrand = false,
  showResetButton = false,
  resetButtonClicked,
  handleAuthCode,
  projectPageClbk,
  ...actions
}: SignInScreenProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isMobile = useMobileView();
  const brandName = t(brandConfig.brandLoginNameTrl);
  // When false, the header is still rendered, but with the `unseen` class, and the card goes
  // without its frame.
  const isBrandShown = showFallbackBrand || !brandConfig.isFallbackConfig;
  // Holds the image's address or something falsy; a mobile view gets no background even when the
  // brand has one.
  const background = isBrandShown && !isMobile && brandConfig.welcomeScreenBackground;

  return (
    <div
      className={styles.page}
      style={{ backgroundImage: background ? `url("${background}")` : undefined }}
    >
      <div className={clsx(styles.card, isBrandShown && styles.framed)}>
        <main className={styles.content}>
          <header className={clsx(!isBrandShown && styles.unseen)}>
            <img className={styles.logo} src={brandConfig.productIconInvertedImg} alt={brandName} />
            <h1 className={styles.title}>{brandName}</h1>
            <div className={styles.description}>{description}</div>
          </header>
          {loading && showResetButton && (
            <SystemBrowserPanel
              onRestart={resetButtonClicked}
              onLeave={projectPageClbk}
              handleAuthCode={handleAuthCode}
            />
          )}
          {loading && !showResetButton && (
            <p className={styles.progress} role="status">
              <Spinner size="large" />
              {t('login.loading_message')}
            </p>
          )}
          {!loading && <SignInActions {...actions} projectPageClbk={projectPageClbk} />}
        </main>
        <WelcomeFooter displayBadges={isMobile} displayLinks={!loading} />
      </div>
    </div>
  );
}

function SignInActions({
  signInButtonText,
  signInClbk,
  projectPageClbk,
  errorMessageKey,
}: Pick<
  SignInScreenProps,
  'signInButtonText' | 'signInClbk' | 'projectPageClbk' | 'errorMessageKey'
>) {
  const { t } = useTranslation();
  const { brandLoginNameTrl } = useAppContext().brandConfig;
  const isErrorNew = useIsErrorNew(errorMessageKey);
  // Leaves out the error as well as the buttons. The return has to follow the hooks above.
  if (!signInClbk) return null;
  return (
    <SpaceBetween size="s">
      <AppButton variant="primary" fullWidth disabled={isErrorNew} onClick={signInClbk}>
        {signInButtonText}
      </AppButton>
      {projectPageClbk && (
        <AppButton fullWidth onClick={projectPageClbk}>
          {t('projects.new_project')}
        </AppButton>
      )}
      {errorMessageKey && (
        <div role="alert" className={styles.error}>
          <Alert type="error">{t(errorMessageKey, { product: t(brandLoginNameTrl) })}</Alert>
        </div>
      )}
    </SpaceBetween>
  );
}

const ErrorPauseMs = 5000;

/** Gives the user time to read, and the service time to recover, before the next attempt. */
function useIsErrorNew(errorMessageKey: TranslationKey | undefined): boolean {
  // Starts from the key, so that a screen mounted with an error has its button disabled in the
  // first render, before the effect has run.
  const [isNew, setIsNew] = useState(Boolean(errorMessageKey));

  useEffect(() => {
    // A different key starts the pause anew: errors at 0 and 3000 ms keep the button disabled
    // until 8000 ms. The same key again does not rerun the effect and adds no time.
    setIsNew(Boolean(errorMessageKey));
    if (!errorMessageKey) return;
    const timer = setTimeout(() => setIsNew(false), ErrorPauseMs);
    // Stops the old error's timer from ending the pause of the new one early.
    return () => clearTimeout(timer);
  }, [errorMessageKey]);

  return isNew;
}
