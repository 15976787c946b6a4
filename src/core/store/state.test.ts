/*
 * Exercises the root reducer on its own and through a store: which slices survive a sign-out or a
 * change of project, and when the session number rises. One state with several slices filled is
 * the common starting point. Expected states are written as the untouched start plus what has to
 * remain, so a slice that wrongly survives fails a case just as one that is wrongly lost.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test } from 'vitest';
import { getSessionNumber } from './session-number.ts';
import { addAlert } from './slices/alerts.ts';
import { signOut, updateAuthIdentity } from './slices/identity.ts';
import { setLoading } from './slices/loading.ts';
import { setLegacySites } from './slices/locations.ts';
import { addSavedProject } from './slices/projects.ts';
import { updateUserConfig } from './slices/user-config.ts';
import { setBulkUserSettings } from './slices/user-settings.ts';
import { setViewport } from './slices/view.ts';
import { rootReducer, type StoreState } from './state.ts';
import { createPersistentStore } from './store.ts';

/**
 * No slice knows this action, so each one answers with its initial state.
 */
const start = rootReducer(undefined, { type: 'start' });

const north = {
  qorAccountId: '1',
  projectId: 'n',
  projectName: 'North',
  region: 'eu',
  stage: 'prod',
};
const south = { ...north, projectId: 's', projectName: 'South' };

const range = { type: 'relative', amount: 1, unit: 'day' } as const;

/**
 * The user config has to come first: the root reducer resets most slices on that action, so
 * further down it would wipe the identity, the sites and the loading flag set before it.
 */
const inUse = [
  updateUserConfig(north),
  updateAuthIdentity({ sessionToken: 'token' }),
  setViewport({ width: 390, height: 844 }),
  addSavedProject({ Name: 'North', UserConfig: north }),
  setBulkUserSettings({ language: 'de', measurementsRange: range }),
  setLegacySites({ SiteList: [{ Path: '/a', DisplayName: 'A' }] }),
  setLoading(true),
].reduce<StoreState>(rootReducer, start);

test.each<[string, UnknownAction, Partial<StoreState>]>([
  [
    'after sign-out the project, the view and the settings',
    signOut(),
    { userConfig: north, userSettings: inUse.userSettings },
  ],
  [
    'after a change of project the saved projects and the view',
    updateUserConfig(south),
    { userConfig: south },
  ],
  [
    'after the link of the open project all settings',
    updateUserConfig({ ...north }),
    { userConfig: north, userSettings: inUse.userSettings },
  ],
  ['even without a new project the session ends', updateUserConfig(null), { userConfig: north }],
])('%s remain', (_, action, others) => {
  // The view and the saved projects are expected in each case; a row adds only what remains
  // besides them.
  expect(rootReducer(inUse, action)).toEqual({
    ...start,
    view: inUse.view,
    projects: inUse.projects,
    ...others,
  });
});

test.each([signOut(), updateUserConfig(south)])(
  '%s shows a dismissed guide never again',
  (action) => {
    // Puts the guide into the given state, then lets the session end. Only a dismissal is carried
    // over, while a guide left at a step starts from nothing.
    const guide = (gettingStartedState: 'DISMISSED' | 'EXECUTE_STEP2') =>
      rootReducer(rootReducer(inUse, setBulkUserSettings({ gettingStartedState })), action)
        .userSettings.gettingStartedState;
    expect(guide('DISMISSED')).toBe('DISMISSED');
    expect(guide('EXECUTE_STEP2')).toBeUndefined();
  },
);

test('the session number has risen before anybody hears of the new session', () => {
  const store = createPersistentStore({});
  const numbers = [getSessionNumber()];
  // Subscribers run after the reducer, so each entry is the number a listener would see for that
  // action.
  store.subscribe(() => numbers.push(getSessionNumber()));
  for (const action of [
    signOut(),
    setLoading(true),
    updateUserConfig(null),
    updateAuthIdentity({ sessionToken: 'token' }),
  ]) {
    store.dispatch(action);
  }
  const first = numbers[0] ?? 0;
  // Sign-out and the update of the user config raise the number by one each, even with null;
  // loading and a new token leave it alone.
  expect(numbers).toEqual([first, first + 1, first + 1, first + 2, first + 2]);
});

test('an alert may hold elements that still change', () => {
  const reference = { current: 0 };
  const store = createPersistentStore({});
  const alert = { key: '1', alertType: 'info', dismissible: true, onUserDismiss() {} } as const;
  store.dispatch(addAlert({ ...alert, content: [{ type: 'b', props: { reference } } as never] }));
  // Modules run in strict mode, so this assignment throws if the dispatch has frozen the alert
  // deeply, as Immer does with plain data that enters its state.
  reference.current = 1;
  expect(store.getState().alerts).toHaveLength(1);
});
