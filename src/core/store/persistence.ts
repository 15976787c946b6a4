// What survives a restart, and where it is kept.
import { buildSwitches } from '../../settings.ts';
import type { StoreState } from './state.ts';

/** The service can tell these again, so they give way when the storage is full. */
const CachedSlices = [
  'accessRights',
  'assetClasses',
  'assetClassAssociations',
  'notifications',
  'policies',
  'project',
  'roles',
  'sensors',
  'siteInfo',
] as const;

const KeptSlices = [
  'locations',
  'userConfig',
  'userSettings',
  'projectConfig',
  'projects',
  'view',
] as const;

type PersistedState = Partial<
  Pick<StoreState, 'identity' | (typeof KeptSlices)[number] | (typeof CachedSlices)[number]>
>;

export function loadPersistedState(): PersistedState {
  try {
    const { view, ...loaded } = pickPersistedSlices({
      ...readPersistedJson(localStorage, 'state'),
      ...readPersistedJson(localStorage, 'cache'),
    });
    // The last run may have ended with a dialog open.
    return view ? { ...loaded, view: { ...view, fullscreenModals: undefined } } : loaded;
  } catch (error) {
    console.error(error);
    return {};
  }
}

/** Text that holds no record counts as an empty one. */
function readPersistedJson(storage: Storage, key: string): object {
  try {
    const value: unknown = JSON.parse(storage.getItem(key) ?? '{}');
    return typeof value === 'object' && value !== null ? value : {};
  } catch (error) {
    console.error(error);
    return {};
  }
}

/** Leaves out what no slice could start from. */
function pickPersistedSlices(loaded: PersistedState): PersistedState {
  const names = ['identity', ...KeptSlices, ...CachedSlices] as const;
  return Object.fromEntries(names.flatMap((name) => (loaded[name] ? [[name, loaded[name]]] : [])));
}

export type SecureRecord = Pick<StoreState, 'identity'>;
export type SecureWriter = (record: SecureRecord) => Promise<void>;

/**
 * Returns what is to be called with the state after each action. It writes everything once, and from
 * then on what an action has changed. With a secure writer the identity stays out of local storage.
 */
export function createPersister(writeSecurely?: SecureWriter): (state: StoreState) => void {
  const writeCache = createSlicesWriter('cache', CachedSlices);
  const writeKept = createSlicesWriter(
    'state',
    writeSecurely ? KeptSlices : ['identity', ...KeptSlices],
  );
  const writeIdentity = writeSecurely && createIdentityWriter(writeSecurely);
  let isCacheDisabled = buildSwitches.DISABLE_CACHE;

  function writeLocally(state: StoreState): void {
    try {
      if (!isCacheDisabled) writeCache(state);
      writeKept(state);
    } catch (error) {
      // After any other failure the next action tries again.
      if (!isQuotaError(error)) return;
      console.error(
        'Quota exceeded while attempting to sync state to localstorage. Disabling cache.',
      );
      localStorage.removeItem('cache');
      if (isCacheDisabled) return;
      isCacheDisabled = true;
      // Now there is room: this may be the sign-out, which must not leave its token behind.
      writeLocally(state);
    }
  }

  return (state) => {
    writeLocally(state);
    void writeIdentity?.(state.identity);
  };
}

function createSlicesWriter(key: string, names: readonly (keyof StoreState)[]) {
  let written: unknown[] | undefined;
  return (state: StoreState) => {
    if (written && names.every((name, index) => state[name] === written?.[index])) return;
    const record = Object.fromEntries(names.map((name) => [name, state[name]]));
    localStorage.setItem(key, JSON.stringify(record));
    written = Object.values(record);
  };
}

/** One write at a time, so that none overtakes another; of those that wait only the newest is made. */
function createIdentityWriter(write: SecureWriter) {
  let newest: StoreState['identity'];
  let written: StoreState['identity'] | undefined;
  let isWriting = false;
  return async (identity: StoreState['identity']) => {
    newest = identity;
    if (isWriting) return;
    isWriting = true;
    while (written !== newest) {
      const next = newest;
      try {
        await write({ identity: next });
        written = next;
      } catch {
        // The next action tries again.
        if (next === newest) break;
      }
    }
    isWriting = false;
  };
}

/** Whether a storage is full. Browsers have two names for it, each with its number. */
export function isQuotaError(error: unknown): boolean {
  if (!(error instanceof DOMException)) return false;
  const { code, name } = error;
  return (
    [22, 1014].includes(code) || ['QuotaExceededError', 'NS_ERROR_DOM_QUOTA_REACHED'].includes(name)
  );
}
