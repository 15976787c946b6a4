/*
 * Checks the comparison of versions and the update check built on it, without a network. The HTTP
 * client gets an adapter that notes each address asked for and answers with a policy, which
 * `checkForAppUpdate` weighs against the running version. That version is steered through
 * `globalThis.kelvaron`, set before each test because the last one changes it.
 */
import { beforeEach, expect, test } from 'vitest';
import { defaultHttpClient } from './http.ts';
import { compareVersions, isVersionReached } from './update-versions.ts';
import { checkForAppUpdate } from './updates.ts';

test.each([
  ['1.0.5380', '1.0.3757', 1],
  ['1.0.5380', '1.0.10000', -1],
  ['1.0.5380.0', '1.0.5380', 0],
  ['1.0', '1.0.5380', 0],
  ['2.0', '10.0.1', -1],
] as const)('%s against %s', (a, b, order) => {
  expect(compareVersions(a, b)).toBe(order);
  // Swapped sides must turn the sign around. Zero is handled apart because `toBe` tells `-0` from
  // `0`.
  expect(compareVersions(b, a)).toBe(order === 0 ? 0 : -order);
});

beforeEach(() => {
  globalThis.kelvaron = { overriddenAppVersion: '1.0.5380.0' };
});

test('a version is reached when the program is as new', () => {
  expect(isVersionReached('1.0.5380')).toBe(true);
  expect(isVersionReached('1.0.5381')).toBe(false);
  expect(isVersionReached(undefined)).toBe(false);
});

const policy = (mandatory: string, recommended: string) => ({
  updates: { browser: { mandatory, recommended } },
});

test.each([
  ['mandatory', policy('1.0.10000', '1.0.20000'), [true, false, '1.0.10000']],
  ['recommended', policy('1.0.3757', '1.0.6000'), [false, true, '1.0.6000']],
  ['none', policy('1.0.3757', '0.0.0'), [false, false, undefined]],
  ['installed already', policy('1.0.5380', '1.0.5380'), [false, false, undefined]],
  ['not named for this platform', { updates: {} }, [false, false, undefined]],
])('an update that is %s', async (_, body, [mandatory, recommended, newVersion]) => {
  const asked: string[] = [];
  defaultHttpClient.defaults.adapter = async (config) => {
    asked.push(defaultHttpClient.getUri(config));
    return { data: body, status: 200, statusText: '', headers: {}, config };
  };
  expect(await checkForAppUpdate()).toEqual({
    isMandatoryUpdateRequired: mandatory,
    isRecommendedUpdateRequired: recommended,
    newVersion,
  });
  expect(asked).toEqual(['https://app.kelvaron.example/static-config.json']);

  // This version ends the check before it asks for anything. The adapter is still in place, so a
  // second request would show in `asked`.
  globalThis.kelvaron = { overriddenAppVersion: '1.0.0.0' };
  expect(await checkForAppUpdate()).toMatchObject({ isMandatoryUpdateRequired: false });
  expect(asked).toHaveLength(1);
});
