/**
 * Role names by a short key; `as const` keeps their literal types.
 */
export const RoleNames = {
  ADMIN: 'reliability-manager',
  TECHNICIAN: 'maintenance-technician',
  VIEWER: 'viewer',
} as const;
