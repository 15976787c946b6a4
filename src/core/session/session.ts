import { CredentialsStorageKey, secureStorage } from '../platform/secure-storage.ts';
import { requestRevokeSSOSession } from '../service/sign-in.ts';
import { getSessionNumber } from '../store/session-number.ts';
import { signOut } from '../store/slices/identity.ts';
import { getStore } from '../store/store.ts';

interface Navigation {
  history: { push: (path: string) => void };
}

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
  history.push('/signout');
}

/** The service no longer accepts the session. The user may be leaving it already for another project. */
export async function endInvalidSession({ history }: Navigation): Promise<void> {
  const session = getSessionNumber();
  const hasCredentials = Boolean(await secureStorage.get(CredentialsStorageKey));
  if (getSessionNumber() !== session) return;
  if (hasCredentials) {
    const store = await getStore();
    store.dispatch(signOut());
    history.push('/');
  } else {
    history.push('/signout');
  }
}
