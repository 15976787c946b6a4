/*
 * Runs the persistent store over a fake localStorage and checks what lands in its two records,
 * "state" and "cache", and what a new store makes of them. Two stores opened on the same storage
 * stand for two tabs. No storage event is fired, so a tab meets the other's changes in the records
 * themselves. The last group passes a function that writes the identity elsewhere, and settles its
 * promises by hand to play slow and failing writes.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { compareSessions } from './compare-sessions.ts';
import { loadPersistedState } from './persistence.ts';
import { setAccessRights } from './slices/access-rights.ts';
import { signOut, updateAuthIdentity } from './slices/identity.ts';
import { setLoading } from './slices/loading.ts';
import { updateProjectConfig } from './slices/project-config.ts';
import { addSavedProject } from './slices/projects.ts';
import { setRoles } from './slices/roles.ts';
import { updateUserConfig } from './slices/user-config.ts';
import { setBulkUserSettings } from './slices/user-settings.ts';
import { setViewport } from './slices/view.ts';
import { createPersistentStore } from './store.ts';

const storage = {
  texts: new Map<string, string>(),
  /** In characters, all keys together. */
  quota: Number.POSITIVE_INFINITY,
  getItem: (key: string) => storage.texts.get(key) ?? null,
  removeItem: (key: string) => storage.texts.delete(key),
  setItem: vi.fn((key: string, text: string) => {
    // The old text of the same key is left out, since the new one replaces it. With a quota of 100
    // and 30 characters in the cache, a state of 70 fits and one of 71 throws, which leaves the
    // old text in place.
    const others = [...storage.texts].filter(([other]) => other !== key);
    const size = others.reduce((sum, [, other]) => sum + other.length, text.length);
    if (size > storage.quota) throw new DOMException('Full', 'QuotaExceededError');
    storage.texts.set(key, text);
  }),
};
vi.stubGlobal('localStorage', storage);

const stored = (key: string) => JSON.parse(storage.getItem(key) ?? 'null');

beforeEach(() => {
  storage.texts.clear();
  storage.quota = Number.POSITIVE_INFINITY;
  storage.setItem.mockClear();
});

test('a browser finds everything again that it is to remember', () => {
  const store = createPersistentStore({});
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  store.dispatch(setAccessRights({ currentSitePath: '/a', accessRights: { ASSET: 'READ' } }));
  expect(Object.keys(stored('state'))).toEqual([
    'identity',
    'locations',
    'userConfig',
    'userSettings',
    'projectConfig',
    'projects',
    'view',
  ]);
  expect(Object.keys(stored('cache'))).toEqual([
    'accessRights',
    'assetClasses',
    'assetClassAssociations',
    'notifications',
    'policies',
    'project',
    'roles',
    'sensors',
    'siteInfo',
  ]);
  expect(createPersistentStore(loadPersistedState()).getState()).toEqual(store.getState());
});

test('only the first action and those that change something persisted are written', () => {
  const store = createPersistentStore({});
  store.dispatch(setLoading(true));
  // Loading is not persisted, yet the first action writes both records, with one call for each.
  expect(storage.setItem).toHaveBeenCalledTimes(2);
  store.dispatch(setLoading(false));
  expect(storage.setItem).toHaveBeenCalledTimes(2);
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  // Skips the two writes of the first action. The token changes no cached slice, so the cache is
  // not written again.
  expect(storage.setItem.mock.calls.slice(2).map(([key]) => key)).toEqual(['state']);
});

test.each([
  ['state', '{"view":{"mob', {}],
  ['state', 'null', {}],
  ['cache', '"text"', {}],
  ['state', '{"locations":null,"other":1}', {}],
])('"%s" with the text %s counts as empty', (key, text) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // A valid state comes first, so that in the cache row nothing but the cache is broken; in the
  // other rows the next line overwrites it.
  storage.texts.set('state', '{}');
  storage.texts.set(key, text);
  expect(createPersistentStore(loadPersistedState()).getState()).toEqual(
    createPersistentStore({}).getState(),
  );
});

test('when the storage is full the cache gives way, so that a sign-out leaves no token behind', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const store = createPersistentStore({});
  store.dispatch(setAccessRights({ currentSitePath: '/a', accessRights: { ASSET: 'READ' } }));
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  // Just enough for the state with its token. After the sign-out the state is shorter and fits
  // alone, but not with the cache beside it.
  storage.quota = storage.getItem('state')?.length ?? 0;

  store.dispatch(signOut());
  expect(stored('state').identity).toEqual({});
  expect(storage.getItem('cache')).toBeNull();
  expect(error).toHaveBeenCalledWith(
    'Quota exceeded while attempting to sync state to localstorage. Disabling cache.',
  );

  // Room alone does not bring the cache back: this store goes on without it.
  storage.quota = Number.POSITIVE_INFINITY;
  store.dispatch(setAccessRights({ currentSitePath: '/a', accessRights: { ASSET: 'READ' } }));
  expect(storage.getItem('cache')).toBeNull();
});

describe('of two tabs', () => {
  const link = { qorAccountId: '1', projectId: 'p', region: 'eu', stage: 'prod' };
  const north = { ...link, projectName: 'North' };
  const south = { ...link, projectName: 'South' };
  const maja = { sessionToken: 'maja-1', user: { Name: 'maja' } };
  const vera = { sessionToken: 'vera-1', user: { Name: 'vera' } };
  const openTab = () => createPersistentStore(loadPersistedState());

  /** Both are signed in. */
  function openTabs() {
    const first = openTab();
    first.dispatch(updateUserConfig(north));
    first.dispatch(updateAuthIdentity(maja));
    // The second tab is opened after the dispatches, so it starts with the same project, token and
    // user.
    return [first, openTab()] as const;
  }

  test('each writes only what it has changed', () => {
    const [first, second] = openTabs();
    first.dispatch(setBulkUserSettings({ language: 'de' }));
    first.dispatch(addSavedProject({ Name: 'North', UserConfig: north }));
    first.dispatch(setAccessRights({ currentSitePath: '/a', accessRights: { ASSET: 'READ' } }));
    second.dispatch(setViewport({ width: 800, height: 600 }));
    // This tab was opened before 'de' was chosen. Both settings must survive, so a write has to
    // merge single fields of userSettings and not put the tab's whole slice in place.
    second.dispatch(setBulkUserSettings({ lengthUnit: 'inch' }));
    second.dispatch(setRoles([{ Name: 'viewer' }]));
    expect(openTab().getState()).toMatchObject({
      userSettings: { language: 'de', lengthUnit: 'inch' },
      view: { width: 800 },
      projects: [{ Name: 'North' }],
      roles: [{ Name: 'viewer' }],
      accessRights: { '/a': { ASSET: 'READ' } },
    });
  });

  test.each([
    ['nobody', undefined],
    ['somebody else', vera],
  ])('the one that slept brings no token back when %s is signed in', (_, next) => {
    const [first, second] = openTabs();
    first.dispatch(signOut());
    if (next) first.dispatch(updateAuthIdentity(next));
    // The second tab still holds maja's session. Its renewal, its access rights and even its
    // sign-out must leave the storage as the first tab left it.
    second.dispatch(updateAuthIdentity({ sessionToken: 'maja-2' }));
    second.dispatch(setAccessRights({ currentSitePath: '/a', accessRights: { ASSET: 'WRITE' } }));
    second.dispatch(signOut());
    expect(stored('state').identity).toEqual(next ?? {});
    expect(stored('cache').accessRights).toEqual({});
  });

  test('either renews the session of both', () => {
    const [first, second] = openTabs();
    first.dispatch(updateAuthIdentity({ sessionToken: 'maja-2' }));
    second.dispatch(updateAuthIdentity({ sessionToken: 'maja-3' }));
    expect(stored('state').identity.sessionToken).toBe('maja-3');
    // The first tab still holds maja-2 while maja-3 is stored. Both carry the name maja, so
    // compareSessions calls them the same, and the sign-out has to end that session.
    first.dispatch(signOut());
    expect(stored('state').identity).toEqual({});
  });

  test('one may sign in anew by the project link, and the other goes on until somebody else has', () => {
    const [first, second] = openTabs();
    const hears = () => compareSessions(stored('state'), second.getState());
    // An equal copy of the project still begins a new sign-in, which takes the token out of the
    // storage and leaves the user.
    first.dispatch(updateUserConfig({ ...north }));
    first.dispatch(updateProjectConfig({ projectStyle: { id: 'KELVARON' } }));
    // Had this token been stored, both sides would hold maja-2 and the answer would be "same".
    second.dispatch(updateAuthIdentity({ sessionToken: 'maja-2' }));
    expect(hears()).toBe('unclear');
    // The provider has refused, and the user tries again.
    openTab().dispatch(signOut());
    expect(stored('state').identity).toEqual({ user: maja.user });
    first.dispatch(updateAuthIdentity({ sessionToken: 'new', user: undefined }));
    expect(hears()).toBe('unclear');
    first.dispatch(updateAuthIdentity({ user: maja.user }));
    expect(hears()).toBe('same');
    first.dispatch(updateAuthIdentity({ user: vera.user }));
    expect(hears()).toBe('over');
  });

  test('one goes on whose user has no name yet, while the other signs in anew', () => {
    const first = openTab();
    first.dispatch(updateUserConfig(north));
    first.dispatch(updateAuthIdentity({ sessionToken: 'maja-1' }));
    openTab().dispatch(updateUserConfig({ ...north }));
    // Without a stored token compareSessions looks for a user object. One must be there even
    // without a name, or the answer would be "over" and the first tab would have to leave.
    expect(compareSessions(stored('state'), first.getState())).toBe('unclear');
  });

  test('a sign-out counts for all, also while one of them signs in anew', () => {
    const [first, second] = openTabs();
    first.dispatch(updateUserConfig({ ...north }));
    second.dispatch(signOut());
    // Not even the user remains, unlike after the sign-out of a tab that held no token.
    expect(stored('state').identity).toEqual({});
  });

  test('a sign-out leaves nothing to the next person, not even what only the other tab knew', () => {
    const [first, second] = openTabs();
    second.dispatch(setRoles([{ Name: 'viewer' }]));
    // The first tab's own roles are empty before and after, so writing just its changes would
    // leave the viewer in the cache.
    first.dispatch(signOut());
    expect(openTab().getState().roles).toEqual([]);
  });

  test('one may go to another project, which is the one that opens next', () => {
    const [first, second] = openTabs();
    first.dispatch(updateUserConfig(south));
    first.dispatch(updateAuthIdentity({ sessionToken: 'south-1' }));
    // Renewal and sign-out concern North, while the storage holds South by now; neither may touch
    // it.
    second.dispatch(updateAuthIdentity({ sessionToken: 'maja-2' }));
    second.dispatch(signOut());
    expect(stored('state')).toMatchObject({
      userConfig: south,
      identity: { sessionToken: 'south-1' },
    });
    // A new sign-in does claim the storage, and takes its project along although this tab has not
    // changed it.
    second.dispatch(updateAuthIdentity(vera));
    expect(stored('state')).toMatchObject({ userConfig: north, identity: vera });
  });

  test('a sign-out leaves nothing of the other project to whoever comes next, but its tab at work', () => {
    const [first, second] = openTabs();
    first.dispatch(updateUserConfig(south));
    first.dispatch(updateAuthIdentity({ ...maja, sessionToken: 'south-1' }));
    first.dispatch(setRoles([{ Name: 'viewer' }]));
    // The stored session in South is maja's too, so the sign-out takes its token and roles out of
    // the storage, while project and user remain.
    second.dispatch(signOut());
    const { userConfig, identity, roles } = openTab().getState();
    expect({ userConfig, identity, roles }).toEqual({
      userConfig: south,
      identity: { user: maja.user },
      roles: [],
    });
    // The tab in South works on with the token in its memory. The renewal must not write it back,
    // and "unclear" keeps useOtherTabs from leaving.
    first.dispatch(updateAuthIdentity({ sessionToken: 'south-2' }));
    expect(compareSessions(stored('state'), first.getState())).toBe('unclear');
    expect(JSON.stringify([...storage.texts])).not.toContain('south-');
  });

  test('two people who sign in at the same time are not taken for one', () => {
    const [first, second] = [openTab(), openTab()];
    for (const tab of [first, second]) tab.dispatch(updateUserConfig(north));
    first.dispatch(updateAuthIdentity({ sessionToken: 'maja-1' }));
    second.dispatch(updateAuthIdentity({ sessionToken: 'vera-1' }));
    // Both names are undefined and thus equal, which is why compareSessions asks for a stored name
    // before it says "same".
    expect(compareSessions(stored('state'), first.getState())).toBe('unclear');
    second.dispatch(updateAuthIdentity({ user: vera.user }));
    // This name must not end up beside vera's token.
    first.dispatch(updateAuthIdentity({ user: maja.user }));
    expect(stored('state').identity).toEqual(vera);
    expect(compareSessions(stored('state'), first.getState())).toBe('over');
  });
});

describe('with a safe place for secrets', () => {
  test('the token is kept there alone', async () => {
    const writeSecurely = vi.fn(async () => {});
    const store = createPersistentStore({}, writeSecurely);
    store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
    expect(writeSecurely).toHaveBeenCalledWith({ identity: { sessionToken: 'token' } });
    expect(stored('state')).not.toHaveProperty('identity');
    expect([...storage.texts.values()].join()).not.toContain('token');
  });

  test('a slow or failing write never brings a signed-out token back', async () => {
    // Collects the writes and settles none by itself: end() resolves one, and end(error) rejects
    // it.
    const writes: { token?: string; end: (failure?: Error) => void }[] = [];
    const store = createPersistentStore(
      {},
      ({ identity }) =>
        new Promise((resolve, reject) => {
          const end = (failure?: Error) => (failure ? reject(failure) : resolve());
          writes.push({ token: identity.sessionToken, end });
        }),
    );
    for (const sessionToken of ['1', '2', '3'])
      store.dispatch(updateAuthIdentity({ sessionToken }));
    expect(writes.map(({ token }) => token)).toEqual(['1']);
    store.dispatch(signOut());
    writes[0]?.end(new Error('Locked'));
    // What waited is not sent in turn: after the failure the latest identity goes out, the
    // signed-out one, and tokens 2 and 3 are skipped.
    await vi.waitFor(() => expect(writes.map(({ token }) => token)).toEqual(['1', undefined]));

    writes[1]?.end(new Error('Locked'));
    await Promise.resolve();
    // An unrelated action is enough to try the failed write again.
    store.dispatch(setLoading(true));
    await vi.waitFor(() => expect(writes).toHaveLength(3));
    writes[2]?.end();
    await Promise.resolve();
    store.dispatch(setLoading(false));
    // The third write went through, so there is nothing left to repeat.
    expect(writes).toHaveLength(3);
  });
});
