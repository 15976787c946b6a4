/*
 * Runs whole addresses through the readers of callbacks, to hold that the route in the fragment
 * decides what is an answer and that its values stay encoded as they came.
 */
import { expect, test } from 'vitest';
import { getSsoCallbackParams, isOwnAddress, isRedirectCallback } from './callback.ts';

// The first row is cut at its first "=" only, so the code keeps its own "==". An empty query still
// gives one parameter, with an empty name.
test.each([
  ['/?code=a%2Fb==&state=1#/auth/sso', { code: 'a%2Fb==', state: '1' }],
  ['/?error=access_denied&flag#/auth/sso/redirect', { error: 'access_denied', flag: undefined }],
  // What follows the fragment is no answer of the provider.
  ['/#/auth/sso?code=1', { '': undefined }],
  ['/?code=1#/plant/@assets?next=/auth/sso', undefined],
  ['/?code=1', undefined],
])('%s holds the answer %o', (path, parameters) => {
  expect(getSsoCallbackParams(`https://app.example${path}`)).toEqual(parameters);
});

test.each([
  ['/#/auth/sso/redirect', true],
  ['/#/auth/sso?from=/redirect', false],
])('%s came by the return button: %s', (path, isRedirect) => {
  expect(isRedirectCallback(`https://app.example${path}`)).toBe(isRedirect);
});

// A host includes its port, so localhost:8080 is another host than localhost.
test.each([
  ['http://localhost/?code=1#/auth/sso', true],
  ['http://localhost.evil.example/?code=1#/auth/sso', false],
  ['http://localhost:8080/?code=1#/auth/sso', false],
  ['https://evil.example/?code=1#/auth/sso', false],
  ['about:blank#/auth/sso', false],
])('the phone app listens to %s: %s', (address, isOwn) => {
  expect(isOwnAddress(address)).toBe(isOwn);
});
