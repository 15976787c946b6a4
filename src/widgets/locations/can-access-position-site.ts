import { toLocationId } from '../../core/domain/ids.ts';
import type { Location } from '../../core/domain/locations.ts';

/** Whether the site of a position is known, and open to the user. */
export function canAccessPositionSite(
  positionId: string,
  locationsById: Record<string, Location>,
): boolean {
  const [sitePath = ''] = positionId.split('/@asset');
  const site = locationsById[toLocationId(sitePath)];
  return site !== undefined && !site.Restricted;
}
