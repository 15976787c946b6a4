/*
 * Checks what a restart leaves of the session in a browser, on a phone with a secure storage and
 * on a phone without one. Two maps play the local and the secure storage. They outlive a reset of
 * the modules, which discards the store held in its module, so a second import acts as a new start
 * on the same device. The store is imported inside the tests for that reason, after the globals
 * are in place.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { updateAuthIdentity } from './slices/identity.ts';

const local = new Map<string, string>();
const secure = new Map<string, string>();

/** Takes a moment, as on a phone. */
const secureStoragePlugin = {
  create: (_: string, succeed: (storage: object) => void) =>
    setTimeout(succeed, 5, {
      // A key that was never written goes to the failure callback, not to the other one with
      // nothing.
      get: (key: string, found: (text?: string) => void, fail: () => void) =>
        secure.has(key) ? found(secure.get(key)) : fail(),
      set: (key: string, text: string, done: () => void) => {
        secure.set(key, text);
        done();
      },
    }),
};

beforeEach(() => {
  vi.resetModules();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  local.clear();
  secure.clear();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => local.get(key) ?? null,
    setItem: (key: string, text: string) => local.set(key, text),
  });
});

/** Starts the program, signs in, and starts it again: the token that is left. */
async function restart(): Promise<string | undefined> {
  const first = await import('./store.ts');
  const store = await first.getStore();
  // Redux Toolkit matches actions by their type string, so the creator imported at the top works
  // with a freshly loaded store, too.
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  // A restart before the record is written would find nothing to load.
  await vi.waitFor(() => expect(local.has('state')).toBe(true));
  vi.resetModules();
  const second = await import('./store.ts');
  return (await second.getStore()).getState().identity.sessionToken;
}

/**
 * Looks through all keys at once. The search minds capitals, so the property name sessionToken
 * does not match, only the value does.
 */
const isInTheClear = () => [...local.values()].join().includes('token');

test('a browser stays signed in', async () => {
  expect(await restart()).toBe('token');
});

test('so does a phone, and keeps the token in its safe place alone', async () => {
  vi.stubGlobal('nativeShell', {});
  vi.stubGlobal('secureStoragePlugin', secureStoragePlugin);
  expect(await restart()).toBe('token');
  expect(isInTheClear()).toBe(false);
});

test('a phone without a safe place asks for a new sign-in', async () => {
  vi.stubGlobal('nativeShell', {});
  vi.stubGlobal('secureStoragePlugin', undefined);
  expect(await restart()).toBeUndefined();
  expect(isInTheClear()).toBe(false);
});

test('whoever asks while the store opens gets the same one', async () => {
  vi.stubGlobal('secureStoragePlugin', secureStoragePlugin);
  const { getStore } = await import('./store.ts');
  // The secure storage takes 5 ms to open, so the second call falls into that time and has to
  // share the pending promise.
  const [first, second] = await Promise.all([getStore(), getStore()]);
  expect(first).toBe(second);
  expect(await getStore()).toBe(first);
});
