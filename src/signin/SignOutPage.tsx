import { useEffect, useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'react-redux';
import { useAppContext } from '../core/context/app-context.tsx';
import { isSameUserConfig } from '../core/domain/project-links.ts';
import { useHistory } from '../core/router/router.tsx';
import { pendingSignInReason } from '../core/session/federation.ts';
import { revokeAndSignOut, signInAgain } from '../core/session/session.ts';
import { isSignedOutHere, saveSignedOutHere } from '../core/session/sign-in-record.ts';
import { useStoreSelector } from '../core/store/hooks.ts';
import { signOut } from '../core/store/slices/identity.ts';
import type { StoreState } from '../core/store/state.ts';
import { useRecordPageView } from '../core/telemetry.ts';
import { useLatestCallback } from '../kit/foundation/base/callbacks.ts';
import { SignInScreen } from './SignInScreen.tsx';
import styles from './sign-out-page.module.css';

/** Ends the session, and offers the ways back in. */
export function SignOutPage() {
  const { t } = useTranslation();
  const history = useHistory();
  useRecordPageView('signOut');
  const signOutNow = useSignOut();

  return (
    <SignInScreen
      showFallbackBrand
      description={<Farewell />}
      signInButtonText={t('login.sign_back_in')}
      signInClbk={() => {
        signOutNow();
        pendingSignInReason.reason = 'sign_out';
        void signInAgain({ history });
      }}
      projectPageClbk={() => {
        signOutNow();
        history.push('/projects');
      }}
    />
  );
}

/**
 * Ends the session once it is revoked, which may take a while. Whoever leaves before that, or closes the
 * page, is signed out at once: the returned function does it.
 */
function useSignOut(): () => void {
  const { dispatch, getState } = useStore<StoreState>();
  const history = useHistory();
  const hasSession = useStoreSelector(({ identity }) => Boolean(identity.sessionToken));
  const signOutNow = useLatestCallback(() => {
    if (getState().identity.sessionToken) dispatch(signOut());
  });

  useLayoutEffect(() => {
    if (isSignedOutHere()) {
      // After a reload, or Back. There may be a new session, which nobody has asked to end.
      if (getState().identity.sessionToken) history.replace('/');
      return;
    }
    void revokeAndSignOut();
    window.addEventListener('pagehide', signOutNow);
    document.addEventListener('visibilitychange', signOutNow);
    return () => {
      window.removeEventListener('pagehide', signOutNow);
      document.removeEventListener('visibilitychange', signOutNow);
      signOutNow();
    };
  }, [getState, history, signOutNow]);

  useEffect(() => {
    if (!hasSession) saveSignedOutHere();
  }, [hasSession]);

  return () => {
    signOutNow();
    // Back leads here again, and must not end the next session.
    saveSignedOutHere();
  };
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
            {lastProject.Name}
            {lastProject.Account && ` - ${lastProject.Account}`}
          </b>
        </p>
      )}
    </>
  );
}
