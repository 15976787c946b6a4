import type { User, ZophPolicy } from '../../../core/domain/people.ts';

/** Whether the user holds that role on that very site, not on one above it. */
export function hasRoleAssociation(
  policies: readonly ZophPolicy[],
  sitePath: string,
  roleName: string,
  user: User,
): boolean {
  return policies.some(
    ({ SitePath, User, ZophRoleName }) =>
      SitePath === sitePath && User?.Name === user.Name && ZophRoleName === roleName,
  );
}
