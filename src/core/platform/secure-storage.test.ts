/*
 * Runs the secure storage against a fake phone plugin that keeps its texts in a map. The tests get
 * that map too, so they can look at the stored text or plant a broken one. Each test opens a fresh
 * copy of the module, because whether it is initialized lasts as long as the module does.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { SecureKeyValues } from './native-shell.ts';

afterEach(() => {
  globalThis.secureStoragePlugin = undefined;
});

/** A phone that keeps texts, and refuses to write when it is locked. */
async function openOn(phone: { isLocked?: boolean } = {}) {
  const texts = new Map<string, string>();
  const storage: SecureKeyValues = {
    get: (key, success, failure) => {
      const text = texts.get(key);
      text === undefined ? failure('missing') : success(text);
    },
    set: (key, text, success, failure) => {
      if (phone.isLocked) return failure('locked');
      texts.set(key, text);
      success();
    },
    remove: (key, success, failure) => (texts.delete(key) ? success() : failure('missing')),
  };
  globalThis.secureStoragePlugin = { create: (_, success) => success(storage) };
  // Without the reset, the import would return the module that an earlier test had already
  // initialized.
  vi.resetModules();
  const { secureStorage } = await import('./secure-storage.ts');
  return { secureStorage, texts };
}

test('keeps values, and forgets them on demand', async () => {
  const { secureStorage, texts } = await openOn();
  await secureStorage.init();
  expect(secureStorage.isInitialized).toBe(true);

  await secureStorage.set('state', { identity: { sessionToken: 'a' } });
  expect(texts.get('state')).toBe('{"identity":{"sessionToken":"a"}}');
  expect(await secureStorage.get('state')).toEqual({ identity: { sessionToken: 'a' } });

  await secureStorage.remove('state');
  // The fake fails for a key that is gone, so this second call shows that removing twice is no
  // error.
  await secureStorage.remove('state');
  expect(await secureStorage.get('state')).toBeUndefined();

  texts.set('state', 'no JSON');
  expect(await secureStorage.get('state')).toBeUndefined();
});

test('a phone that cannot write has no safe place', async () => {
  const { secureStorage } = await openOn({ isLocked: true });
  // The fake refuses only writes, so init has to try one to notice the lock.
  await expect(secureStorage.init()).rejects.toBe('locked');
  expect(secureStorage.isInitialized).toBe(false);
  // Without a successful init, reading finds nothing, while writing and removing reject.
  expect(await secureStorage.get('state')).toBeUndefined();
  await expect(secureStorage.set('state', {})).rejects.toThrow('SecureStorage is not initialized');
  await expect(secureStorage.remove('state')).rejects.toThrow('SecureStorage is not initialized');
});

test('a browser has none either', async () => {
  const { secureStorage } = await openOn();
  globalThis.secureStoragePlugin = undefined;
  await expect(secureStorage.init()).rejects.toThrow('SecureStorage is not available');
});
