// What the user may do, as far as the program knows. It only hides and disables: the service checks
// every call again.
import { toLocationId, toSitePath } from '../domain/ids.ts';
import type { Location } from '../service/locations.ts';
import type { AccessLevel, AccessRights } from '../service/people.ts';
import { useStoreSelector } from '../store/hooks.ts';

export type ResourceType =
  | 'ASSET'
  | 'ASSET_STATE_TRANSITION'
  | 'GATEWAY'
  | 'LOG_EVENT'
  | 'MEASUREMENT'
  | 'NOTIFICATION'
  | 'NOTIFICATION_ENDPOINT'
  | 'PROJECT'
  | 'ROLE'
  | 'SENSOR'
  | 'SITE'
  | 'ZOPH_POLICY'
  | 'USER'
  | 'ASSET_CLASS';

interface AccessQuestion {
  /** Nothing while the rights on a site are not known yet. */
  accessRights: AccessRights | undefined;
  accessLevel: AccessLevel;
  resourceType: ResourceType;
  /** Unknown rights allow nothing, rather than everything. */
  isStrict?: boolean;
}

export function hasAccess({
  accessRights,
  accessLevel,
  resourceType,
  isStrict = false,
}: AccessQuestion): boolean {
  if (!accessRights) return !isStrict;
  const granted = accessRights[resourceType];
  return granted === 'WRITE' || (accessLevel === 'READ' && granted === 'READ');
}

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
    const locationId = (isProjectRoot && rootLocation?.Id) || locations.currentLocationId;
    return hasAccess({
      accessRights: accessRights[toSitePath(locationId ?? '')],
      accessLevel,
      resourceType,
      isStrict,
    });
  });
}
