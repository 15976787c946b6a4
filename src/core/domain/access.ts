// What the user may do, as far as the program knows. It only hides and disables: the service checks
// every call again.
import type { AccessLevel, AccessRights } from './people.ts';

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
