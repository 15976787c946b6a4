import { formatDate, toDate } from './dates.ts';
import type { Sensor } from './sensors.ts';

/** Gateways come out of the factory with the maker's name. */
export function renameGatewayForBrand(
  name: string,
  { gatewayNamePrefixText }: { gatewayNamePrefixText: string },
): string {
  return name.replace('ZophGateway-', () => gatewayNamePrefixText);
}

/** Nothing unless all three parts are known. */
export function formatFirmwareVersion({ Properties }: Pick<Sensor, 'Properties'>) {
  const { fwVersionMajor, fwVersionMinor, fwVersionBuild } = Properties ?? {};
  const parts = [fwVersionMajor, fwVersionMinor, fwVersionBuild];
  return parts.every(Boolean) ? parts.join('.') : undefined;
}

/** Whether `a` is newer than `b`; each lists its parts, the major one first. */
export function isVersionNewer(a: readonly number[], b: readonly number[]): boolean {
  const index = a.findIndex((part, place) => part !== b[place]);
  return (a[index] ?? 0) > (b[index] ?? 0);
}

/** The Monday of a build week: 119 is the first week of 2019. */
export function weekCodeToDate(weekCode: number): string {
  const year = 2000 + (weekCode % 100);
  const week = Math.floor(weekCode / 100);
  // 4 January always lies in the first week.
  const daysSinceMonday = (toDate({ year, monthIndex: 0, day: 4 }).getDay() + 6) % 7;
  return formatDate(toDate({ year, monthIndex: 0, day: 4 - daysSinceMonday + 7 * (week - 1) }));
}
