/*
 * Sends the user to the home page and notes the time in the app context, which outlives this
 * component. If the page is reached again within a second, home itself was not found, and the
 * message is shown instead of redirecting forever.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useHistory } from '../../core/router/router.tsx';
import { AppContainer } from '../containers/AppContainer.tsx';

const RedirectPauseMs = 1000;

/** Leads home. Who comes back at once, for home leads here too, is told that nothing was found. */
export function NotFoundPage() {
  const { t } = useTranslation();
  const history = useHistory();
  const { lastNotFound, setLastNotFound } = useAppContext();
  const [isShown, setIsShown] = useState(false);

  // Should the page still be mounted when the new `lastNotFound` arrives, this runs again, finds a
  // gap of a few milliseconds and shows the message.
  useEffect(() => {
    const now = Date.now();
    if (now - lastNotFound <= RedirectPauseMs) return setIsShown(true);
    setLastNotFound(now);
    history.replace('/');
  }, [lastNotFound, setLastNotFound, history]);

  return (
    isShown && (
      <AppContainer title="Not Found">
        <p>{t('navigation.not_found')}</p>
        <p>
          <a href="#/">{t('navigation.back_to_home')}</a>
        </p>
      </AppContainer>
    )
  );
}
