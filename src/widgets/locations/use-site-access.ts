import { useHasAccess, useProjectRootLocation } from '../../core/context/access.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** How far the user may move within the project. */
export function useSiteAccess() {
  const openCount = useStoreSelector(
    ({ locations }) =>
      Object.values(locations.locationsById).filter(({ Restricted }) => !Restricted).length,
  );
  return {
    canAccessRootSite: !useProjectRootLocation()?.Restricted,
    /** Add, rename and delete the project's sites. */
    canManageSite: useHasAccess('WRITE', 'SITE', true, true),
    canAccessMultipleSites: openCount > 1,
  };
}
