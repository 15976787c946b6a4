/*
 * Answers access questions from the store: the rights are kept by site path, so a location's id is
 * turned into a path before hasAccess judges them. Components that ask render again when the
 * answer changes.
 */
import { hasAccess, type ResourceType } from '../domain/access.ts';
import { toLocationId, toSitePath } from '../domain/ids.ts';
import type { Location } from '../domain/locations.ts';
import type { AccessLevel } from '../domain/people.ts';
import { useStoreSelector } from '../store/hooks.ts';

/** The top of the project's locations, once both are known. */
export function useProjectRootLocation(): Location | undefined {
  return useStoreSelector(({ project, locations }) =>
    project?.RootSitePath === undefined
      ? undefined
      : locations.locationsById[toLocationId(project.RootSitePath)],
  );
}

/** Asks for the current location, or for the whole project. */
export function useHasAccess(
  accessLevel: AccessLevel,
  resourceType: ResourceType,
  isProjectRoot = false,
  isStrict = false,
): boolean {
  const rootLocation = useProjectRootLocation();
  return useStoreSelector(({ accessRights, locations }) => {
    // With isProjectRoot set, the root counts once it is known; until then the current location is
    // asked about.
    const locationId = (isProjectRoot && rootLocation?.Id) || locations.currentLocationId;
    return hasAccess({
      accessRights: accessRights[toSitePath(locationId ?? '')],
      accessLevel,
      resourceType,
      isStrict,
    });
  });
}
