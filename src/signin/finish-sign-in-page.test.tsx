/*
 * Checks that buildReturnAddress sends an answer from the app's address to the sign-in address,
 * and one from elsewhere to the app's.
 */
import { expect, test } from 'vitest';
import { appAddress, signInAddress } from '../settings.ts';
import { buildReturnAddress } from './FinishSignInPage.tsx';

/**
 * The encoded %3D must come out unchanged, and /redirect must not pile up.
 */
const answer = '?code=a%3D&state=s#/auth/sso';

test.each([
  ['the app', `${appAddress}${answer}`, `${signInAddress}${answer}/redirect`],
  ['any other host', `https://login.example/${answer}`, `${appAddress}${answer}/redirect`],
  ['the app, once more', `${appAddress}${answer}/redirect`, `${signInAddress}${answer}/redirect`],
])('an answer that reached %s goes on to the other host', (_, address, returnAddress) => {
  expect(buildReturnAddress(new URL(address))).toBe(returnAddress);
});
