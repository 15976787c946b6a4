/*
 * Takes a new session token from an answer's headers into the store.
 */
import { getSessionNumber } from '../store/session-number.ts';
import { updateAuthIdentity } from '../store/slices/identity.ts';
import { getStore } from '../store/store.ts';
import type { HttpResponse } from './http.ts';

/** The data API prolongs a session by naming a new token in its answers. */
export function renewSessionTokenFromHeaders(
  { target }: { target: string },
  headers: HttpResponse<unknown>['headers'] | undefined,
): void {
  const token = headers?.['x-hxq-session-token'];
  // Not awaited, so the answer does not wait for the store.
  if (target.includes('fes:v1/') && token) void renewSessionToken(token);
}

export async function renewSessionToken(token: string): Promise<void> {
  // Read before the wait: if the session changes meanwhile, the token belongs to the old one and
  // is dropped.
  const session = getSessionNumber();
  const store = await getStore();
  const isOutdated = getSessionNumber() !== session;
  if (isOutdated || store.getState().identity.sessionToken === token) return;
  console.log('Sign-in session extended!');
  store.dispatch(updateAuthIdentity({ sessionToken: token }));
}
