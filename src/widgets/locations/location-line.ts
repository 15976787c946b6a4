import type { Location } from '../../core/domain/locations.ts';

/** From the topmost known location down to the one asked for; empty when that is unknown. */
export function getLocationLine(
  locationsById: Record<string, Location>,
  locationId: string,
): Location[] {
  const line: Location[] = [];
  let location = locationsById[locationId];
  while (location && !line.includes(location)) {
    line.unshift(location);
    location = locationsById[location.ParentId];
  }
  return line;
}
