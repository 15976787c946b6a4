import { getShortAppVersion } from '../platform/platform.ts';

/** Compares the first three parts; one that a version lacks counts as equal. */
export function compareVersions(a: string, b: string): -1 | 0 | 1 {
  const others = b.split('.').map(Number);
  for (const [index, part] of a.split('.').slice(0, 3).map(Number).entries()) {
    const other = others[index] ?? part;
    if (part !== other) return part < other ? -1 : 1;
  }
  return 0;
}

export function isVersionReached(version: string | undefined): boolean {
  const running = getShortAppVersion();
  return Boolean(version && running) && compareVersions(running, version ?? '') >= 0;
}
