import { appAddress } from '../../settings.ts';
import type { UserConfig } from './projects.ts';

const LinkKeys = ['qorAccountId', 'projectId', 'projectName', 'region', 'stage'] as const;

/** What one user sends to another, to open the same project. */
export function buildProjectLink(userConfig: UserConfig): string {
  const query = LinkKeys.map((key) => `${key}=${encodeURIComponent(userConfig[key])}`);
  return `${appAddress}?${query.join('&')}`;
}

/** Takes the query with or without its "?". Other parameters are left out. */
export function parseProjectLinkQuery(query: string): Partial<UserConfig> {
  const parameters = new URLSearchParams(query);
  return Object.fromEntries(
    LinkKeys.flatMap((key) => (parameters.has(key) ? [[key, parameters.get(key)]] : [])),
  );
}

/** Whether it says all that a sign-in needs. */
export function isValidUserConfig(
  userConfig: Partial<UserConfig> | null | undefined,
): userConfig is UserConfig {
  return LinkKeys.every((key) => userConfig?.[key]);
}

/** The empty configuration of a program that has seen no project yet equals none. */
export function isSameUserConfig(
  a: Partial<UserConfig> | null | undefined,
  b: Partial<UserConfig> | null | undefined,
): boolean {
  return isValidUserConfig(a) && isValidUserConfig(b) && LinkKeys.every((key) => a[key] === b[key]);
}
