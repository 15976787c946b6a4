import { beforeEach, describe, expect, test, vi } from 'vitest';
import { loadPersistedState } from './persistence.ts';
import { setAccessRights } from './slices/access-rights.ts';
import { signOut, updateAuthIdentity } from './slices/identity.ts';
import { setLoading } from './slices/loading.ts';
import { createPersistentStore } from './store.ts';

const storage = {
  texts: new Map<string, string>(),
  /** In characters, all keys together. */
  quota: Number.POSITIVE_INFINITY,
  getItem: (key: string) => storage.texts.get(key) ?? null,
  removeItem: (key: string) => storage.texts.delete(key),
  setItem: vi.fn((key: string, text: string) => {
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
  expect(storage.setItem).toHaveBeenCalledTimes(2);
  store.dispatch(setLoading(false));
  expect(storage.setItem).toHaveBeenCalledTimes(2);
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  expect(storage.setItem.mock.calls.slice(2).map(([key]) => key)).toEqual(['state']);
});

test.each([
  ['state', '{"view":{"mob', {}],
  ['state', 'null', {}],
  ['cache', '"text"', {}],
  ['state', '{"locations":null,"other":1}', {}],
])('"%s" with the text %s counts as empty', (key, text) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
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
  storage.quota = storage.getItem('state')?.length ?? 0;

  store.dispatch(signOut());
  expect(stored('state').identity).toEqual({});
  expect(storage.getItem('cache')).toBeNull();
  expect(error).toHaveBeenCalledWith(
    'Quota exceeded while attempting to sync state to localstorage. Disabling cache.',
  );

  storage.quota = Number.POSITIVE_INFINITY;
  store.dispatch(setAccessRights({ currentSitePath: '/a', accessRights: { ASSET: 'READ' } }));
  expect(storage.getItem('cache')).toBeNull();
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
    await vi.waitFor(() => expect(writes.map(({ token }) => token)).toEqual(['1', undefined]));

    writes[1]?.end(new Error('Locked'));
    await Promise.resolve();
    store.dispatch(setLoading(true));
    await vi.waitFor(() => expect(writes).toHaveLength(3));
    writes[2]?.end();
    await Promise.resolve();
    store.dispatch(setLoading(false));
    expect(writes).toHaveLength(3);
  });
});
