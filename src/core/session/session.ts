import type { UserConfig } from '../domain/projects.ts';
import { CredentialsStorageKey, secureStorage } from '../platform/secure-storage.ts';
import type { HashHistory } from '../router/hash-history.ts';
import { requestRevokeSSOSession } from '../service/sign-in.ts';
import { getSessionNumber } from '../store/session-number.ts';
import { signOut } from '../store/slices/identity.ts';
import { getStore } from '../store/store.ts';

interface Navigation {
  history: Pick<HashHistory, 'push' | 'replace' | 'location'>;
}

/** The page on which the service ended a session, such as that of an alarm which was tapped. */
let brokenOff:
  | { pathname: string; search: string; userName: string; userConfig: Partial<UserConfig> }
  | undefined;

/** Makes the session's token worthless. It stays in the store, and nothing tells whether it worked. */
export async function revokeSession(): Promise<void> {
  const store = await getStore();
  const { userConfig, identity } = store.getState();
  if (!identity.sessionToken) return;
  try {
    await requestRevokeSSOSession({
      ProjectId: userConfig.projectId ?? '',
      SessionToken: identity.sessionToken,
      QorAccountId: userConfig.qorAccountId ?? '',
    }).doRequest();
  } catch (error) {
    console.log(`Signout exception: ${JSON.stringify(error)}`);
  }
}

/**
 * Ends the session for good: what the sign-out page does once it shows. Until the revocation is
 * through, the user may have begun another session, which stays.
 */
export async function revokeAndSignOut(): Promise<void> {
  const store = await getStore();
  const session = getSessionNumber();
  await revokeSession();
  if (getSessionNumber() === session) store.dispatch(signOut());
}

/** Where the menus send the user who signs out. */
export async function navigateToSignOut({ history }: Navigation): Promise<void> {
  if (secureStorage.isInitialized) await secureStorage.remove(CredentialsStorageKey);
  brokenOff = undefined;
  history.push('/signout');
}

/** The service no longer accepts the session. The user may be leaving it already for another project. */
export async function endInvalidSession({ history }: Navigation): Promise<void> {
  const session = getSessionNumber();
  const hasCredentials = Boolean(await secureStorage.get(CredentialsStorageKey));
  const store = await getStore();
  // An alarm may have been tapped, and opened, only just now.
  const { pathname, search } = history.location;
  if (getSessionNumber() !== session || pathname === '/signout') return;
  if (hasCredentials) {
    store.dispatch(signOut());
    history.push('/');
  } else {
    const { identity, userConfig } = store.getState();
    const userName = identity.user?.Name;
    brokenOff = userName ? { pathname, search, userName, userConfig } : undefined;
    history.push('/signout');
  }
}

/** Begins a new sign-in where the last session broke off. Anybody but its user then goes to the start. */
export async function signInAgain({ history }: Navigation): Promise<void> {
  const store = await getStore();
  const place = brokenOff;
  if (!place || place.userConfig !== store.getState().userConfig) return history.push('/');
  const { pathname, search, userName } = place;
  history.push(pathname + search);
  const stop = store.subscribe(() => {
    const { user } = store.getState().identity;
    if (!user?.Name) return;
    stop();
    // Until then he may come back to the sign-out page, and begin once more.
    brokenOff = undefined;
    if (user.Name !== userName && history.location.pathname === pathname) history.replace('/');
  });
}
