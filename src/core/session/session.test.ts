/*
 * Plays the ways out of a session, and the way back in, against one test service and its store.
 * The service answers through a callback, so a test can renew the token or begin another session
 * while a request is under way. Navigation goes through a fake history that moves its own
 * location, because the session code reads the location after its waits. The store outlives a
 * test; beforeEach sets the answer and the sign-in anew.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { secureStorage } from '../platform/secure-storage.ts';
import { createApiRequest } from '../service/execute.ts';
import { renewSessionToken } from '../service/renewal.ts';
import { ApiTargets } from '../service/targets.ts';
import { createTestService } from '../service/testing.ts';
import { signOut, updateAuthIdentity } from '../store/slices/identity.ts';
import {
  endInvalidSession,
  navigateToSignOut,
  revokeAndSignOut,
  revokeSession,
  signInAgain,
} from './session.ts';

const service = await createTestService();
const { store } = service;
const currentToken = () => store.getState().identity.sessionToken;

/** Follows the user, who looks at an alarm. */
function openAlarm() {
  // Push and replace share this mock, so an expectation on push also sees a replace. The hash is
  // dropped: '/assets/fan-2?a=1' becomes pathname '/assets/fan-2' and search '?a=1'.
  const go = vi.fn((path: string) => {
    const [pathname = '', query] = path.split('?');
    history.location = { pathname, search: query ? `?${query}` : '', hash: '' };
  });
  const location = { pathname: '/assets/fan-2', search: '?a=1', hash: '#editPosition' };
  const history = { push: go, replace: go, location };
  return history;
}

beforeEach(() => {
  service.answerWith(() => ({ body: {} }));
  service.signIn();
});

test('signing out waits until the token is worthless', async () => {
  let tokenWhileRevoking: string | undefined;
  service.answerWith(() => {
    tokenWhileRevoking = currentToken();
    return {};
  });
  await revokeAndSignOut();
  expect(service.requests).toMatchObject([
    {
      path: '/v1/RevokeSSOSession',
      body: { ProjectId: 'p', SessionToken: 'token-1', QorAccountId: '1' },
    },
  ]);
  expect(tokenWhileRevoking).toBe('token-1');
  expect(currentToken()).toBeUndefined();

  // Without a token revokeSession returns before its request, so the count stays at 1.
  await revokeAndSignOut();
  expect(service.requests).toHaveLength(1);
});

test('a token that is renewed meanwhile keeps nobody signed in', async () => {
  service.answerWith(() => {
    // A renewal must leave the session number as it is, or the sign-out would be skipped and
    // token-2 would stay.
    store.dispatch(updateAuthIdentity({ sessionToken: 'token-2' }));
    return {};
  });
  await revokeAndSignOut();
  expect(currentToken()).toBeUndefined();
});

test('a session that began during the revocation stays', async () => {
  service.answerWith(() => {
    // This sign-in has to change the session number, which makes revokeAndSignOut leave the store
    // alone.
    service.signIn('South');
    store.dispatch(updateAuthIdentity({ sessionToken: 'token-2' }));
    return {};
  });
  await revokeAndSignOut();
  expect(currentToken()).toBe('token-2');
});

test('a failed revocation is printed without the token', async () => {
  const print = vi.spyOn(console, 'log').mockReturnValue();
  service.answerWith(() => ({ status: 500, body: { Message: 'Out of order' } }));
  await revokeSession();
  const printed = JSON.stringify(print.mock.calls);
  expect(printed).toContain('Out of order');
  expect(printed).not.toContain('token-1');
});

test('only the first data API prolongs the session', async () => {
  const headers = { 'X-Hxq-Session-Token': 'token-2' };
  service.answerWith(() => ({ headers }));
  await createApiRequest({ target: 'fes:v2/projects/p', method: 'get' }).doRequest();
  await createApiRequest({ target: ApiTargets.AUTH_PROXY_START_FEDERATION }).doRequest();
  expect(currentToken()).toBe('token-1');
  await createApiRequest({ target: ApiTargets.GET_PROJECT }).doRequest();
  await vi.waitFor(() => expect(currentToken()).toBe('token-2'));
});

test('a late renewal does not sign the user in again', async () => {
  const renewal = renewSessionToken('token-2');
  store.dispatch(signOut());
  await renewal;
  expect(currentToken()).toBeUndefined();
});

test.each([
  ['stored credentials', { account: 1 }, '/', undefined],
  ['none', undefined, '/signout', 'token-1'],
])('an invalid session with %s', async (_, credentials, path, token) => {
  vi.spyOn(secureStorage, 'get').mockResolvedValue(credentials);
  const history = openAlarm();
  await endInvalidSession({ history });
  expect(history.push).toHaveBeenCalledWith(path);
  // Without credentials the token stays, since revokeAndSignOut still needs it on the sign-out
  // page.
  expect(currentToken()).toBe(token);
  expect(service.requests).toEqual([]);
});

test('an invalid session keeps nobody from going on to another project', async () => {
  const history = openAlarm();
  // Not awaited: the call has noted the session number by its first wait, and the next line
  // changes it.
  const end = endInvalidSession({ history });
  service.signIn('South');
  await end;
  expect(history.push).not.toHaveBeenCalled();
});

test.each([
  ['the same user', 'maja', endInvalidSession, '/assets/fan-2'],
  ['somebody else', 'vera', endInvalidSession, '/'],
  ['the same user after a sign-out', 'maja', navigateToSignOut, '/'],
])('where a session broke off, %s goes on', async (_, Name, leave, path) => {
  vi.spyOn(secureStorage, 'get').mockResolvedValue(undefined);
  store.dispatch(updateAuthIdentity({ user: { Name: 'maja' } }));
  const history = openAlarm();
  // Remembers the page on a history of its own, so that the other one still shows the alarm when
  // leave runs. It also gives navigateToSignOut a page to forget.
  await endInvalidSession({ history: openAlarm() });
  await leave({ history });
  store.dispatch(signOut());
  await signInAgain({ history });
  // The token comes first, and signInAgain keeps listening until a name follows. If that is vera,
  // '/' replaces the page.
  store.dispatch(updateAuthIdentity({ sessionToken: 'token-2' }));
  store.dispatch(updateAuthIdentity({ user: { Name } }));
  expect(history.location.pathname).toBe(path);
});

test('an alarm that is opened while the session ends waits for a sign-in, also for a second try', async () => {
  vi.spyOn(secureStorage, 'get').mockResolvedValue(undefined);
  store.dispatch(updateAuthIdentity({ user: { Name: 'maja' } }));
  const history = openAlarm();
  const end = endInvalidSession({ history });
  // endInvalidSession is still waiting and reads the location later, so it remembers the pump and
  // not the fan.
  history.push('/assets/pump-1');
  await end;
  store.dispatch(signOut());
  // No name arrives between the tries, so the remembered page is still there for the second.
  for (let attempt = 1; attempt <= 2; attempt++) {
    history.push('/signout');
    await signInAgain({ history });
    expect(history.location.pathname).toBe('/assets/pump-1');
  }
});
