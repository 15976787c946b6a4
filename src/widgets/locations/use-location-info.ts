/*
 * Compares a location with the project's root and with the current location, and looks up its
 * name, which is empty for an unknown id.
 */
import { useProjectRootLocation } from '../../core/context/access.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** How a location stands to where the user works. */
export function useLocationInfo(locationId: string) {
  const rootLocation = useProjectRootLocation();
  // A current location that the store does not list counts as a different site.
  const { currentLocationId, locationsById } = useStoreSelector(({ locations }) => locations);
  return {
    isRootLocation: locationId === rootLocation?.Id,
    isDifferentSite: locationId !== locationsById[currentLocationId ?? '']?.Id,
    siteDisplayName: locationsById[locationId]?.DisplayName ?? '',
  };
}
