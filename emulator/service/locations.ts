// The same sites as a hierarchy of locations, each with an id instead of a path.

import { toLocationId, toSitePath } from '../../src/core/domain/ids.ts';
import type { Location } from '../../src/core/domain/locations.ts';
import type { Site } from '../../src/core/domain/sites.ts';
import { displayName, key, optional } from './input.ts';
import { operation } from './operation.ts';
import { getParentPath } from './paths.ts';
import { getSites, removeSite, renameSite } from './sites.ts';

/**
 * No `right` is named, so `operation` checks none; who may see which sites is left to `getSites`.
 */
export const listLocations = operation(
  { ParentId: optional(key) },
  {
    run: ({ ParentId }, caller) => {
      // With a `ParentId` only its direct children remain, not what lies further below.
      const locations = getSites(caller).map(toLocation);
      return {
        LocationSummaries: locations.filter(
          (location) => ParentId === undefined || location.ParentId === ParentId,
        ),
      };
    },
  },
);

export const updateLocation = operation(
  { Id: key, DisplayName: displayName },
  {
    right: ['WRITE', 'SITE'],
    // The input has no `SitePath`, so the right would be checked without a site if the id weren't
    // turned into one here.
    site: ({ Id }) => toSitePath(Id),
    run: ({ Id, DisplayName }, { plant }) => ({
      Location: toLocation(renameSite(plant, toSitePath(Id), DisplayName)),
    }),
  },
);

export const deleteLocation = operation(
  { Id: key },
  {
    right: ['WRITE', 'SITE'],
    site: ({ Id }) => toSitePath(Id),
    run: ({ Id }, { plant }) => removeSite(plant, toSitePath(Id)),
  },
);

/**
 * The leading slash gives the split an empty first part: `/plant/hall-a` has three parts and level
 * 1, and the root `/plant` has two and level 0.
 */
function toLocation({ Path, DisplayName, Restricted = false }: Site): Location {
  const parentPath = getParentPath(Path);
  return {
    Id: toLocationId(Path),
    ParentId: toLocationId(parentPath),
    HierarchyLevel: Path.split('/').length - 2,
    DisplayName,
    Restricted,
  };
}
