/*
 * Works out what a user may do on a site from the roles in the plant's associations, which pass
 * from a site down to those below it. `findRole` settles the role for one path. The access rights,
 * the set of open sites and the check that throws all rest on it, so a change in how roles are
 * inherited reaches all three.
 */
import { isPathOrBelow } from '../../src/core/domain/ids.ts';
import type { AccessLevel, AccessRights } from '../../src/core/domain/people.ts';
import type { DemoUser } from './contract.ts';
import { accessDenied } from './errors.ts';
import { accessRoles, userNames } from './plant/people.ts';
import type { Plant } from './plant/plant.ts';

const resourceTypes = [
  'ASSET',
  'ASSET_CLASS',
  'ASSET_STATE_TRANSITION',
  'GATEWAY',
  'LOG_EVENT',
  'MEASUREMENT',
  'NOTIFICATION',
  'NOTIFICATION_ENDPOINT',
  'PROJECT',
  'ROLE',
  'SENSOR',
  'SITE',
  'USER',
  'ZOPH_POLICY',
] as const;
export type ResourceType = (typeof resourceTypes)[number];

/** Whoever has a role may read everything. */
const writableByRole: Record<string, readonly ResourceType[]> = {
  'reliability-manager': resourceTypes,
  'maintenance-technician': [
    'ASSET',
    'ASSET_STATE_TRANSITION',
    'GATEWAY',
    'NOTIFICATION',
    'SENSOR',
  ],
};

interface Caller {
  plant: Plant;
  user: DemoUser;
}

/** Without a site, the right is enough that the user has somewhere. */
export function assertRight(
  caller: Caller,
  [level, resource]: readonly [AccessLevel, ResourceType],
  sitePath?: string,
): void {
  const sitePaths = sitePath === undefined ? [...caller.plant.sites.keys()] : [sitePath];
  const isGranted = sitePaths.some((path) => {
    const granted = getAccessRights(caller, path)[resource];
    // WRITE includes READ: a technician's WRITE on SENSOR passes a READ check, but READ on SITE
    // fails a WRITE check.
    return granted === 'WRITE' || granted === level;
  });
  if (!isGranted) throw accessDenied(`You have no ${level} access to ${resource} on this site.`);
}

export function getAccessRights({ plant, user }: Caller, sitePath: string): AccessRights {
  const role = findRole(plant, userNames[user], sitePath);
  // An empty record grants nothing, since looking up a resource in it gives undefined.
  if (!role) return {};
  const writable = writableByRole[role] ?? [];
  return Object.fromEntries(
    resourceTypes.map((type) => [type, writable.includes(type) ? 'WRITE' : 'READ'] as const),
  );
}

export function getOpenSites({ plant, user }: Caller): Set<string> {
  const paths = [...plant.sites.keys()];
  return new Set(paths.filter((path) => findRole(plant, userNames[user], path)));
}

/** The strongest role on the site, else that of the root; a restricted site takes none over. */
function findRole(plant: Plant, userName: string, sitePath: string): string | undefined {
  // Keeps the site and those above it, in the order of the map. The loop walks them backwards, so
  // the nearest comes first only while a parent enters the map before its children.
  const fromRoot = [...plant.sites.values()].filter(({ Path }) => isPathOrBelow(sitePath, Path));
  for (const { Path, Restricted } of fromRoot.toReversed()) {
    const held = plant.associations.filter(
      ({ SitePath, UserName }) => SitePath === Path && UserName === userName,
    );
    const names = held.map(({ AccessRoleName }) => AccessRoleName);
    // The order of `accessRoles` decides which of several roles wins, not that of the
    // associations.
    const strongest = accessRoles.find(({ Name }) => names.includes(Name));
    if (strongest || Restricted) return strongest?.Name;
  }
  return undefined;
}
