import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { changeLanguage } from '../../i18n/translations.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { resolveLanguage } from '../context/languages.ts';
import { isNativeApp } from '../platform/platform.ts';
import { useHistory } from '../router/router.tsx';
import { compareSessions } from '../store/compare-sessions.ts';
import { useStoreSelector } from '../store/hooks.ts';
import { keepUnchanged } from '../store/keep-unchanged.ts';
import type { PersistedState } from '../store/persisted-slices.ts';
import { signOut } from '../store/slices/identity.ts';
import { type StoreState, takeOver } from '../store/state.ts';
import { StoredRecord } from '../store/stored-record.ts';

/**
 * Follows what other tabs of the browser save: settings and saved projects are the same everywhere, and
 * who signs out, or signs in as somebody else, does so in all of them.
 */
export function useOtherTabs(): void {
  const { dispatch, getState } = useStore<StoreState>();
  const history = useHistory();
  const leaveWhenOver = useLatestCallback((session: ReturnType<typeof compareSessions>) => {
    if (session !== 'over' || !getState().identity.sessionToken) return;
    history.push('/signout');
    dispatch(signOut());
  });

  // A name that comes late may tell that the session in the storage is somebody else's.
  const userName = useStoreSelector(({ identity }) => identity.user?.Name);
  useEffect(() => {
    const stored = new StoredRecord('state').readPersistedJson();
    // One that is full holds no session, which says nothing.
    if (!userName || !stored.identity?.sessionToken) return;
    leaveWhenOver(compareSessions(stored, getState()));
  }, [userName, getState, leaveWhenOver]);

  useEffect(() => {
    // A phone has one page only, and keeps its identity elsewhere.
    if (isNativeApp()) return;
    const record = new StoredRecord('state');
    let known: PersistedState | undefined;

    const follow = () => {
      const stored = record.readPersistedJson();
      if (stored === known) return;
      known = stored;
      const session = compareSessions(stored, getState());
      leaveWhenOver(session);
      const { language } = getState().userSettings;
      const news = pickNews(stored, getState(), session);
      dispatch(takeOver(keepUnchanged<Partial<StoreState>>(getState(), news)));
      const { language: newLanguage } = getState().userSettings;
      if (newLanguage && newLanguage !== language) {
        changeLanguage(resolveLanguage(newLanguage)).catch(console.error);
      }
    };
    // A tab in the background may be asleep when the others write.
    window.addEventListener('storage', follow);
    document.addEventListener('visibilitychange', follow);
    // Nor was this one listening from when it read the storage until now.
    follow();
    return () => {
      window.removeEventListener('storage', follow);
      document.removeEventListener('visibilitychange', follow);
    };
  }, [dispatch, getState, leaveWhenOver]);
}

/** Settings belong to the project. The time range and the zoom of the charts stay as this tab shows them. */
function pickNews(
  { identity, userSettings, projects }: PersistedState,
  { userSettings: { measurementsRange, measurementsChartZoomLevel } }: StoreState,
  session: ReturnType<typeof compareSessions>,
) {
  return {
    ...(identity?.sessionToken && session === 'same' && { identity }),
    ...(projects && { projects }),
    ...(userSettings &&
      session !== 'elsewhere' && {
        userSettings: { ...userSettings, measurementsRange, measurementsChartZoomLevel },
      }),
  };
}
