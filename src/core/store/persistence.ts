// What survives a restart, and where it is kept.
import { buildSwitches } from '../../settings.ts';
import { isSameUserConfig } from '../domain/project-links.ts';
import { compareSessions } from './compare-sessions.ts';
import {
  CachedSlices,
  isSessionFree,
  KeptSlices,
  type PersistedSlice,
  type PersistedState,
} from './persisted-slices.ts';
import type { Identity } from './slices/identity.ts';
import type { UserSettings } from './slices/user-settings.ts';
import type { StoreState } from './state.ts';
import { StoredRecord } from './stored-record.ts';

export function loadPersistedState(): PersistedState {
  try {
    const { view, ...loaded } = pickPersistedSlices({
      ...new StoredRecord('state').readPersistedJson(),
      ...new StoredRecord('cache').readPersistedJson(),
    });
    // The last run may have ended with a dialog open.
    return view ? { ...loaded, view: { ...view, fullscreenModals: undefined } } : loaded;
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
 * Returns what is to be called with the state after each action. It writes only what changed since then:
 * the rest of the storage may be the work of another tab. With a secure writer the identity stays out of
 * local storage.
 */
export function createPersister(
  initialState: StoreState,
  writeSecurely?: SecureWriter,
): (state: StoreState) => void {
  const cache = new StoredRecord('cache');
  const kept = new StoredRecord('state');
  const keptNames: readonly PersistedSlice[] = writeSecurely
    ? KeptSlices
    : ['identity', ...KeptSlices];
  const writeIdentity = writeSecurely && createIdentityWriter(writeSecurely);
  let cacheDisabled = buildSwitches.DISABLE_CACHE;
  let written: StoreState | undefined;

  function writeLocally(state: StoreState): void {
    const before = written ?? initialState;
    const isChanged = [...keptNames, ...CachedSlices].some((name) => state[name] !== before[name]);
    if (written && !isChanged) return;
    try {
      // A phone has one page only.
      const session = writeSecurely ? 'ours' : findSession(kept.readPersistedJson(), before, state);
      const merge = (record: StoredRecord, names: readonly PersistedSlice[]) =>
        record.writeStorageJson(
          mergeChanges(record.readPersistedJson(), { names, before, state, session }),
        );
      if (!cacheDisabled) merge(cache, CachedSlices);
      merge(kept, keptNames);
      written = state;
    } catch (error) {
      // After any other failure the next action tries again.
      if (!isQuotaError(error)) return;
      console.error(
        'Quota exceeded while attempting to sync state to localstorage. Disabling cache.',
      );
      localStorage.removeItem('cache');
      if (cacheDisabled) return;
      cacheDisabled = true;
      // Now there is room: this may be the sign-out, which must not leave its token behind.
      writeLocally(state);
    }
  }

  return (state) => {
    writeLocally(state);
    void writeIdentity?.(state.identity);
  };
}

/** Whose session the storage holds: that of this tab, which may just begin or end, or that of another. */
type SessionInStorage = 'new' | 'ours' | 'ended' | 'foreign';

function findSession(
  stored: PersistedState,
  before: StoreState,
  state: StoreState,
): SessionInStorage {
  const isSignIn = !before.identity.sessionToken && state.identity.sessionToken;
  const isProjectChange =
    state.userConfig !== before.userConfig &&
    !isSameUserConfig(state.userConfig, before.userConfig);
  if (isSignIn || isProjectChange) return 'new';
  const relation = compareSessions(stored, before);
  const isSignOut = before.identity.sessionToken && !state.identity.sessionToken;
  if (!isSignOut) return relation === 'same' ? 'ours' : 'foreign';
  const { sessionToken, user } = stored.identity ?? {};
  // A sign-out leaves no token of another project behind, unless that sign-in has only just begun.
  const isOverElsewhere = relation === 'elsewhere' && user?.Name;
  return relation === 'same' || isOverElsewhere || !sessionToken ? 'ended' : 'foreign';
}

interface Changes {
  names: readonly PersistedSlice[];
  before: StoreState;
  state: StoreState;
  session: SessionInStorage;
}

function mergeChanges(
  stored: PersistedState,
  { names, before, state, session }: Changes,
): PersistedState {
  const isOurs = (name: PersistedSlice) => {
    if (!isSessionFree(name)) {
      if (session === 'new' || session === 'foreign') return session === 'new';
      // Other tabs may have saved more of the plant than this one knows.
      if (session === 'ended' && name !== 'userConfig' && name !== 'projectConfig') return true;
    }
    return state[name] !== before[name] || !(name in stored);
  };
  const pickValue = (name: PersistedSlice) => {
    if (name === 'userSettings' && stored.userSettings) {
      return mergeSettings(stored.userSettings, before.userSettings, state.userSettings);
    }
    if (!isOurs(name)) return stored[name];
    return name === 'identity' ? pickIdentity(stored, before, state) : state[name];
  };
  return Object.fromEntries(names.map((name) => [name, pickValue(name)]));
}

/**
 * A user without a token lets the other tabs of the stored project go on. He stays when he signs out of
 * another project, and when the link of the open one asks for a new sign-in, which is no sign-out: then
 * without a name if nobody knows it yet.
 */
function pickIdentity(
  stored: PersistedState,
  before: StoreState,
  { identity, userConfig }: StoreState,
): Identity {
  if (identity.sessionToken) return identity;
  if (!before.identity.sessionToken && !stored.identity?.sessionToken) {
    return stored.identity ?? identity;
  }
  if (userConfig === before.userConfig) {
    const user = stored.identity?.user;
    const isElsewhere = compareSessions(stored, before) === 'elsewhere';
    return isElsewhere && user ? { user: { Name: user.Name } } : identity;
  }
  const isSignInAnew = isSameUserConfig(userConfig, before.userConfig);
  return isSignInAnew ? { user: before.identity.user ?? { Name: '' } } : identity;
}

/** Each setting for itself: a tab that shows another time range knows nothing of a new language. */
function mergeSettings(
  stored: UserSettings,
  before: UserSettings,
  settings: UserSettings,
): UserSettings {
  const names = Object.keys({ ...before, ...settings }) as (keyof UserSettings)[];
  const changed = names.filter((name) => settings[name] !== before[name]);
  return { ...stored, ...Object.fromEntries(changed.map((name) => [name, settings[name]])) };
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
