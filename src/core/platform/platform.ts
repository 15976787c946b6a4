import { appVersion } from '../../settings.ts';
import { getFeatureFlagValue } from '../domain/flags.ts';

const KnownPlatforms = ['browser', 'android', 'ios'] as const;
type Platform = (typeof KnownPlatforms)[number];

/** What builds from outside the release pipeline call themselves. */
const CustomBuildVersion = '1.0.0.0';

declare global {
  /** For whoever looks into a running program: set in the console. */
  var kelvaron: { overriddenAppVersion?: string } | undefined;
}

/** Whether the program runs in the phone app rather than in a browser. */
export const isNativeApp = () => globalThis.nativeShell !== undefined;

/** The flag "platform" lets a browser pass for a phone. */
export function getPlatform(): Platform {
  const named = [getFeatureFlagValue('platform'), globalThis.nativeShell?.platformId];
  return named.find(isKnownPlatform) ?? 'browser';
}

function isKnownPlatform(text: string | undefined): text is Platform {
  return KnownPlatforms.some((platform) => platform === text);
}

export const isIos = () => getPlatform() === 'ios';
export const isAndroid = () => getPlatform() === 'android';

/** The version, cut to its first parts: four for logs, three for people and updates. */
export function getAppVersion(partCount: number): string {
  const version = globalThis.kelvaron?.overriddenAppVersion || appVersion;
  return version.split('.').slice(0, partCount).join('.');
}

export const getShortAppVersion = () => getAppVersion(3);

/** The version as one number that grows with it: 1.0.5380 is 100005380. */
export function getAppVersionNumber(): number {
  const parts = getShortAppVersion().split('.');
  if (parts.length < 3) return 0;
  const [major = '', minor = '', build = ''] = parts;
  return Number(major.padStart(3, '0') + minor.padStart(3, '0') + build.padStart(5, '0'));
}

export const isCustomBuild = () => getAppVersion(4) === CustomBuildVersion;

const ShortIdAlphabet = 'bcdfghjklmnpqrstvwxz0123456789';

/** The last path segment of new sites, assets and positions: no vowels, so no words. */
export function randomShortId(length = 10): string {
  // A byte from the incomplete last round of the alphabet would favour its first letters.
  const limit = 256 - (256 % ShortIdAlphabet.length);
  let id = '';
  while (id.length < length) {
    const [byte = limit] = crypto.getRandomValues(new Uint8Array(1));
    if (byte < limit) id += ShortIdAlphabet[byte % ShortIdAlphabet.length];
  }
  return id;
}

/**
 * In ms, to tell what came first. Unlike the time of day it never goes back: people and networks set a
 * phone's clock.
 */
export const getSteadyTime = () => performance.now();

export function waitMs(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}

/** On iOS the keyboard only opens once the screen has settled. */
export function focusElement(element: HTMLElement | null | undefined): void {
  if (isIos()) setTimeout(() => element?.focus(), 200);
  else element?.focus();
}

/** Keeps a dialog open when the user touches beside it. Returns whether it may close. */
export function preventOverlayDismiss(event?: {
  detail: { reason: string };
  preventDefault: () => void;
}): boolean {
  if (event?.detail.reason !== 'overlay') return true;
  event.preventDefault();
  return false;
}

export function replaceUrlHash(url: string, hash: string): string {
  return `${url.split('#')[0]}#${hash}`;
}

export const PathUtils = {
  /** With a slash at its start, unless empty. */
  normalizePath: (path?: string) => (!path || path.startsWith('/') ? (path ?? '') : `/${path}`),
};
