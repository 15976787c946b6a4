import { useEffect } from 'react';
import type { Location } from '../../core/domain/locations.ts';
import { useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { setCurrentLocationId } from '../../core/store/slices/locations.ts';

/** Takes the user to the first location that he may open, should he be in none. */
export function useUnrestrictedCurrentLocation(): void {
  const dispatch = useStoreDispatch();
  const locationId = useStoreSelector(({ locations: { locationsById, currentLocationId = '' } }) =>
    isOpen(locationsById[currentLocationId])
      ? undefined
      : Object.values(locationsById).find(isOpen)?.Id,
  );
  useEffect(() => {
    if (locationId) dispatch(setCurrentLocationId({ locationId }));
  }, [locationId, dispatch]);
}

const isOpen = (location?: Location) => location !== undefined && !location.Restricted;
