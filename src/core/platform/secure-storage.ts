import type { SecureKeyValues } from './native-shell.ts';

const SecureStorageNamespace = 'zoph';
const SecureStorageTestKey = 'SecureStorageTestKey';
const SecureStorageTestValue = 'SecureStorageTestValue';

/** While it holds a value, a session that turned invalid is followed by a new sign-in at once. */
export const CredentialsStorageKey = 'credentials';

let storage: SecureKeyValues | undefined;

/** The phone's safe place for secrets. A browser has none, and `init` fails there. */
export const secureStorage = {
  get isInitialized(): boolean {
    return storage !== undefined;
  },

  async init(): Promise<void> {
    storage = await createStorage();
    try {
      await secureStorage.set(SecureStorageTestKey, SecureStorageTestValue);
    } catch (error) {
      storage = undefined;
      throw error;
    }
  },

  /** Nothing for a key that is missing or cannot be read. */
  async get(key: string): Promise<unknown> {
    try {
      const text = await new Promise<string>((resolve, reject) => {
        getStorage().get(key, resolve, reject);
      });
      return JSON.parse(text);
    } catch {
      return undefined;
    }
  },

  async set(key: string, value: unknown): Promise<void> {
    await new Promise<void>((resolve, reject) => {
      getStorage().set(key, JSON.stringify(value), resolve, reject);
    });
  },

  /** Succeeds also when the phone reports a failure: there may have been nothing to remove. */
  async remove(key: string): Promise<void> {
    const initialized = getStorage();
    await new Promise<void>((resolve) => {
      initialized.remove(key, resolve, () => resolve());
    });
  },
};

function createStorage(): Promise<SecureKeyValues> {
  return new Promise((resolve, reject) => {
    const plugin = globalThis.secureStoragePlugin;
    if (!plugin) throw new Error('SecureStorage is not available');
    plugin.create(SecureStorageNamespace, resolve, reject);
  });
}

function getStorage(): SecureKeyValues {
  if (!storage) throw new Error('SecureStorage is not initialized');
  return storage;
}
