import { configureStore, Tuple } from '@reduxjs/toolkit';
import { isNativeApp } from '../platform/platform.ts';
import { secureStorage } from '../platform/secure-storage.ts';
import {
  createPersister,
  loadPersistedState,
  type SecureRecord,
  type SecureWriter,
} from './persistence.ts';
import { countSessions } from './session-number.ts';
import { rootReducer, type StoreState } from './state.ts';

export type AppStore = ReturnType<typeof createPersistentStore>;
export type AppDispatch = AppStore['dispatch'];

let storeInstance: Promise<AppStore> | undefined;

/** The one store of the page, with what the last run left. */
export function getStore(): Promise<AppStore> {
  storeInstance ??= openStore();
  return storeInstance;
}

async function openStore(): Promise<AppStore> {
  const persisted = loadPersistedState();
  try {
    await secureStorage.init();
    console.log('SecureStorage initialized');
    const secured = (await secureStorage.get('state')) as SecureRecord | undefined;
    return createPersistentStore({ ...persisted, ...secured }, (record) =>
      secureStorage.set('state', record),
    );
  } catch {
    console.log('SecureStorage not available');
    return createPersistentStore(persisted, isNativeApp() ? forgetIdentity : undefined);
  }
}

/** A phone without its safe place asks for a new sign-in rather than keep the token in the clear. */
const forgetIdentity: SecureWriter = async () => {};

export function createPersistentStore(
  preloadedState: Partial<StoreState>,
  writeSecurely?: SecureWriter,
) {
  const created = configureStore({
    reducer: rootReducer,
    preloadedState,
    middleware: () => new Tuple(countSessions),
    // They show the session token.
    devTools: import.meta.env.DEV,
  });
  const persistState = createPersister(created.getState(), writeSecurely);
  created.subscribe(() => persistState(created.getState()));
  return created;
}
