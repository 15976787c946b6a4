/*
 * These tests check how the two providers obtain, keep and renew credentials. `window.fetch` is
 * replaced by a spy that answers by operation, and the number of its calls shows what came from
 * memory. Two things are remembered separately: the credentials inside a provider, and the
 * identity in localStorage under `jyd_i`.
 */
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import {
  GuestRoleCredentialProvider,
  IdentityPoolCredentialProvider,
} from './credential-providers.ts';

const pool = { identityPoolId: 'eu:pool', guestRoleArn: 'role/guest' };
let fetchSpy: MockInstance<typeof fetch>;

beforeEach(() => {
  // A remembered identity would spare the GetId request and upset the counts.
  localStorage.removeItem('jyd_i');
  fetchSpy = vi.spyOn(window, 'fetch');
});
afterEach(() => vi.useRealTimers());

/** Answers each request by its target, or by its host. */
function answerWith(answers: Record<string, object | string>) {
  fetchSpy.mockImplementation(async (url, init) => {
    // The operation is the part of this header after the dot. A request without the header, as for
    // the role, is known by the first label of its host, 'jxt'.
    const target = new Headers(init?.headers).get('x-hxq-target')?.split('.')[1];
    const answer = answers[target ?? new URL(String(url)).hostname.split('.')[0] ?? ''];
    return new Response(typeof answer === 'string' ? answer : JSON.stringify(answer));
  });
}

function credentialsFor(secondsLeft: number) {
  // The service gives the time in seconds, not in milliseconds.
  const Expiration = Date.now() / 1000 + secondsLeft;
  return { Credentials: { AccessKeyId: 'KEY', SecretKey: 's', SessionToken: 't', Expiration } };
}

test('a guest of the pool takes on the role', async () => {
  answerWith({
    GetId: { IdentityId: 'me' },
    GetOpenIdToken: { Token: 'a&b' },
    jxt: `<Credentials><AccessKeyId>KEY</AccessKeyId><SecretAccessKey>secret</SecretAccessKey>
      <SessionToken>token</SessionToken><Expiration>2099-01-01T00:00:00Z</Expiration></Credentials>`,
  });
  const provider = new GuestRoleCredentialProvider(pool);

  expect(await provider.ChainAnonymousCredentialsProvider()).toEqual({
    accessKeyId: 'KEY',
    secretAccessKey: 'secret',
    sessionToken: 'token',
    expiration: new Date('2099-01-01T00:00:00Z'),
  });
  // Parsing the form again shows that the '&' within the token was escaped and did not split it.
  expect(
    Object.fromEntries(new URLSearchParams(String(fetchSpy.mock.lastCall?.[1]?.body))),
  ).toEqual({
    Action: 'AssumeRoleWithWebIdentity',
    Version: '2011-06-15',
    RoleArn: 'role/guest',
    RoleSessionName: 'jyd',
    WebIdentityToken: 'a&b',
  });

  await provider.ChainAnonymousCredentialsProvider();
  // Identity, token and role take one request each; the second use is served from memory.
  expect(fetchSpy).toHaveBeenCalledTimes(3);
});

// Credentials are renewed once less than 30 s remain. With 31 s the two requests of the first use
// suffice; with 29 s the second use fetches credentials again, but not the identity, which makes
// three.
test.each([
  [31, 2],
  [29, 3],
])('credentials that last %d s more take %d requests for two uses', async (seconds, requests) => {
  // The date stands still, so no passing second can move 31 s towards the margin. Timers stay
  // real.
  vi.useFakeTimers({ toFake: ['Date'] });
  answerWith({ GetId: { IdentityId: 'me' }, GetCredentialsForIdentity: credentialsFor(seconds) });
  const provider = new IdentityPoolCredentialProvider(pool);
  await provider.ChainAnonymousCredentialsProvider();
  await provider.ChainAnonymousCredentialsProvider();
  expect(fetchSpy).toHaveBeenCalledTimes(requests);
});

test('credentials whose end cannot be read are used once', async () => {
  answerWith({
    GetId: { IdentityId: 'me' },
    GetOpenIdToken: { Token: 'a' },
    jxt: `<AccessKeyId>KEY</AccessKeyId><SecretAccessKey>secret</SecretAccessKey>
      <SessionToken>token</SessionToken><Expiration>soon</Expiration>`,
  });
  const provider = new GuestRoleCredentialProvider(pool);
  await provider.ChainAnonymousCredentialsProvider();
  await provider.ChainAnonymousCredentialsProvider();
  // The first use takes three requests. The second takes two, for token and role, as the identity
  // is remembered.
  expect(fetchSpy).toHaveBeenCalledTimes(5);
});

test('an identity that the service has forgotten is replaced at the next try', async () => {
  localStorage.setItem('jyd_i', JSON.stringify({ IdentityId: 'old' }));
  answerWith({
    GetId: { IdentityId: 'new' },
    GetCredentialsForIdentity: { __type: 'ResourceNotFoundException', message: 'who?' },
  });
  const provider = new IdentityPoolCredentialProvider(pool);
  await expect(provider.ChainAnonymousCredentialsProvider()).rejects.toThrow(
    'Jyd: Failed to retrieve credentials for Zephyd identity: ResourceNotFoundException: who?',
  );
  // Dropping the stored identity is what lets the next try ask for a new one, instead of failing
  // on 'old' again.
  expect(localStorage.getItem('jyd_i')).toBeNull();

  answerWith({ GetId: { IdentityId: 'new' }, GetCredentialsForIdentity: credentialsFor(3600) });
  await provider.ChainAnonymousCredentialsProvider();
  expect(localStorage.getItem('jyd_i')).toBe('{"IdentityId":"new"}');
});

test('an answer that holds no credentials fails without repeating what it holds', async () => {
  answerWith({
    GetId: { IdentityId: 'me' },
    GetOpenIdToken: { Token: 'a' },
    jxt: '<AccessKeyId>KEY</AccessKeyId><SecretAccessKey>secret',
  });
  await expect(
    new GuestRoleCredentialProvider(pool).ChainAnonymousCredentialsProvider(),
  ).rejects.toThrow(
    'Jyd: Failed to retrieve credentials from Jxt: no SecretAccessKey in the answer',
  );
});
