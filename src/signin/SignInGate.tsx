/*
 * Shows the children or the sign-in screen, depending on the progress a sign-in hook reports.
 * Until the user is authenticated, each federation state but 'Error' counts as loading. 'Error'
 * brings the start button, wired to resetFederationFlow, and shows a brand even if only the
 * fallback one is known.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../core/context/app-context.tsx';
import { useHistory } from '../core/router/router.tsx';
import { type SignInProgress, useBrandWhileRedirecting } from '../core/session/flows/flow.ts';
import { SignInScreen } from './SignInScreen.tsx';

/** Keeps the signed-in app behind the sign-in screen until there is a session. */
export function SignInGate({
  isAuthenticated,
  federationState,
  resetFederationFlow,
  errorMessageKey,
  showResetButton,
  resetButtonClicked,
  handleAuthCode,
  children,
}: SignInProgress & { children: ReactNode }) {
  const { t } = useTranslation();
  const history = useHistory();
  const { productDescriptionTrl } = useAppContext().brandConfig;
  useBrandWhileRedirecting(federationState);

  // Must stay below the hooks, whose order React needs unchanged when isAuthenticated flips. The
  // children mount only from here on.
  if (isAuthenticated) return children;
  const hasFailed = federationState === 'Error';
  return (
    <SignInScreen
      description={t(productDescriptionTrl)}
      signInButtonText={t('common.start')}
      signInClbk={hasFailed ? resetFederationFlow : undefined}
      projectPageClbk={() => history.push('/projects')}
      loading={!hasFailed}
      showFallbackBrand={hasFailed}
      {...{ errorMessageKey, showResetButton, resetButtonClicked, handleAuthCode }}
    />
  );
}
