/*
 * Chooses between three views by the locations in the store and the loading flag: a refusal with a
 * way to sign out, a sign to wait, or an error page whose retry calls reload.
 */
import { useTranslation } from 'react-i18next';
import { shallowEqual } from 'react-redux';
import { useHistory } from '../../core/router/router.tsx';
import { navigateToSignOut } from '../../core/session/session.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { CrashPage } from '../../widgets/crash/CrashPage.tsx';
import { Waiting } from '../../widgets/Waiting.tsx';

interface NoLocationPageProps {
  isLoading: boolean;
  reload: () => void;
}

/** Stands where the pages will be, until the user has a location to work in. */
export function NoLocationPage({ isLoading, reload }: NoLocationPageProps) {
  const { t } = useTranslation();
  const history = useHistory();
  // Object.values builds a new array each time; shallowEqual compares the entries, so unchanged
  // locations cause no rendering.
  const locations = useStoreSelector(
    (state) => Object.values(state.locations.locationsById),
    shallowEqual,
  );

  // The length is checked because every is also true for an empty list.
  if (locations.length > 0 && locations.every(({ Restricted }) => Restricted)) {
    return (
      <AppContainer title={t('common.access_denied')}>
        <div>{t('project.access_denied')}</div>
        <div>
          <AppButton onClick={() => navigateToSignOut({ history })}>
            {t('login.sign_out')}
          </AppButton>
        </div>
      </AppContainer>
    );
  }
  // If there is an open location, it only remains to be made the current one.
  if (isLoading || locations.length > 0) return <Waiting isPage />;
  return <CrashPage onRetry={reload} />;
}
