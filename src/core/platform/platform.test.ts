/*
 * Checks the platform helpers against fixed inputs and, for the short ids, against a large random
 * sample. The flag is mocked, while the shell and the version override are globals that the
 * helpers read at each call, so tests assign them directly and one hook clears them after each
 * test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { getFeatureFlagValue } from '../domain/flags.ts';
import {
  getAppVersion,
  getAppVersionNumber,
  getPlatform,
  isNativeApp,
  PathUtils,
  preventOverlayDismiss,
  randomShortId,
  replaceUrlHash,
} from './platform.ts';

vi.mock('../domain/flags.ts');

afterEach(() => {
  globalThis.nativeShell = undefined;
  globalThis.kelvaron = undefined;
});

// A known flag wins over the shell, and an unknown one such as "toaster" is passed over. The flag
// never changes whether the app counts as native.
test.each([
  [undefined, undefined, 'browser'],
  [undefined, 'ios', 'ios'],
  ['android', undefined, 'android'],
  ['android', 'ios', 'android'],
  ['toaster', 'ios', 'ios'],
] as const)('flag "%s" in the shell of "%s" is %s', (flag, platformId, platform) => {
  vi.mocked(getFeatureFlagValue).mockReturnValue(flag);
  if (platformId) globalThis.nativeShell = { platformId, exec: () => {} };
  expect(getPlatform()).toBe(platform);
  expect(isNativeApp()).toBe(platformId !== undefined);
});

test.each([
  [undefined, 3, '1.0.5380', 100005380],
  ['2.13.7.9', 4, '2.13.7.9', 201300007],
  ['2.13', 3, '2.13', 0],
])('version %s in %i parts is %s', (overriddenAppVersion, parts, text, number) => {
  globalThis.kelvaron = { overriddenAppVersion };
  expect(getAppVersion(parts)).toBe(text);
  expect(getAppVersionNumber()).toBe(number);
});

test('short ids use every letter as often', () => {
  const counts = new Map<string, number>();
  for (const letter of randomShortId(30_000)) counts.set(letter, (counts.get(letter) ?? 0) + 1);
  expect([...counts.keys()].sort().join('')).toBe('0123456789bcdfghjklmnpqrstvwxz');
  // With a remainder instead of a new draw, the first sixteen letters come an eighth too often.
  const first = [...'bcdfghjklmnpqrst'].reduce((sum, letter) => sum + (counts.get(letter) ?? 0), 0);
  // Sixteen of 30 letters should make up 0.533 of the draws. A plain remainder would give them 144
  // of 256 bytes, or 0.5625, about twice the tolerance away.
  expect(Math.abs(first / 30_000 - 16 / 30)).toBeLessThan(0.015);
  expect(randomShortId()).toHaveLength(10);
});

test('a touch beside a dialog does not close it', () => {
  const preventDefault = vi.fn();
  expect(preventOverlayDismiss({ detail: { reason: 'overlay' }, preventDefault })).toBe(false);
  expect(preventDefault).toHaveBeenCalledOnce();
  expect(preventOverlayDismiss({ detail: { reason: 'keyboard' }, preventDefault })).toBe(true);
  expect(preventOverlayDismiss()).toBe(true);
});

test.each([
  ['a/b', '/a/b'],
  ['/a', '/a'],
  [undefined, ''],
])('path %s is %s', (path, normalized) => {
  expect(PathUtils.normalizePath(path)).toBe(normalized);
});

test('a new hash takes the place of the old one', () => {
  expect(replaceUrlHash('/a?b=c#old#er', 'new')).toBe('/a?b=c#new');
});
