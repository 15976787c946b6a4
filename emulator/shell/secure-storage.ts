/*
 * Keeps texts by key in IndexedDB, with a database of its own for each namespace. `create` opens
 * it and hands over an object whose methods each report through callbacks.
 */
import type { SecureKeyValues, SecureStoragePlugin } from '../../src/core/platform/native-shell.ts';

const storeName = 'values';

/** Stands apart from the page's own storage, as the phone's safe does, and lasts as long. */
export const secureStoragePlugin: SecureStoragePlugin = {
  create(namespace, success, failure) {
    const opening = indexedDB.open(`secure-storage-${namespace}`);
    // Runs only when the database is new, and before `onsuccess`, so the store exists by the time
    // anyone uses it.
    opening.onupgradeneeded = () => opening.result.createObjectStore(storeName);
    opening.onsuccess = () => success(createStorage(opening.result));
    opening.onerror = () => failure(opening.error);
  },
};

function createStorage(database: IDBDatabase): SecureKeyValues {
  // Each operation opens its own transaction, since IndexedDB closes one as soon as it has nothing
  // left to do.
  const open = () => database.transaction(storeName, 'readwrite').objectStore(storeName);
  return {
    get(key, success, failure) {
      const reading = open().get(key);
      // IndexedDB reads a missing key successfully as undefined, which becomes a failure here. An
      // empty text still counts as found.
      reading.onsuccess = () =>
        reading.result === undefined ? failure(`There is no "${key}".`) : success(reading.result);
      reading.onerror = () => failure(reading.error);
    },
    set(key, text, success, failure) {
      const writing = open().put(text, key);
      writing.onsuccess = success;
      writing.onerror = () => failure(writing.error);
    },
    remove(key, success, failure) {
      // Removing a key that does not exist succeeds too.
      const removal = open().delete(key);
      removal.onsuccess = success;
      removal.onerror = () => failure(removal.error);
    },
  };
}
