import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../core/context/app-context.tsx';
import { isSameUserConfig } from '../core/domain/project-links.ts';
import { useHistory } from '../core/router/router.tsx';
import { pendingSignInReason } from '../core/session/federation.ts';
import { revokeAndSignOut } from '../core/session/session.ts';
import { useStoreSelector } from '../core/store/hooks.ts';
import { useRecordPageView } from '../core/telemetry.ts';
import { SignInScreen } from './SignInScreen.tsx';
import styles from './sign-out-page.module.css';

/** Ends the session, and offers the ways back in. */
export function SignOutPage() {
  const { t } = useTranslation();
  const history = useHistory();
  useRecordPageView('signOut');

  useEffect(() => void revokeAndSignOut(), []);

  const signInAgain = () => {
    pendingSignInReason.reason = 'sign_out';
    history.push('/');
  };
  return (
    <SignInScreen
      showFallbackBrand
      description={<Farewell />}
      signInButtonText={t('login.sign_back_in')}
      signInClbk={signInAgain}
      projectPageClbk={() => history.push('/projects')}
    />
  );
}

function Farewell() {
  const { t } = useTranslation();
  const { productDescriptionTrl, brandLoginNameTrl } = useAppContext().brandConfig;
  const lastProject = useStoreSelector(({ projects, userConfig }) =>
    projects.find((saved) => isSameUserConfig(saved.UserConfig, userConfig)),
  );
  return (
    <>
      {t(productDescriptionTrl)}
      <p className={styles.farewell}>
        {t('login.sign_out_description', { product: t(brandLoginNameTrl) })}
      </p>
      {lastProject && (
        <p className={styles.project}>
          {t('projects.last_sign_in')}{' '}
          <b>
            {lastProject.Name} - {lastProject.Account}
          </b>
        </p>
      )}
    </>
  );
}
