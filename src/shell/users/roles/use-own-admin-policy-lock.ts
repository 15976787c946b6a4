import { useHasAccess, useProjectRootLocation } from '../../../core/context/access.ts';
import { toLocationId } from '../../../core/domain/ids.ts';
import type { ZophPolicy } from '../../../core/domain/people.ts';
import { RoleNames } from '../../../core/domain/roles.ts';
import { useStoreSelector } from '../../../core/store/hooks.ts';

/**
 * Tells which roles the user must not take from himself: his own as an administrator, unless he remains
 * one through the top of the project.
 */
export function useOwnAdminPolicyLock(): (policy: ZophPolicy) => boolean {
  const ownName = useStoreSelector(({ identity }) => identity.user?.Name);
  const rootLocation = useProjectRootLocation();
  const canWriteAtRoot = useHasAccess('WRITE', 'ZOPH_POLICY', true, true);

  return ({ SitePath, User, ZophRoleName }) => {
    // Until the service has told who is signed in, it may be any of them.
    const isOwn = [User?.Name, undefined].includes(ownName) && ZophRoleName === RoleNames.ADMIN;
    const isBelowRoot = rootLocation !== undefined && toLocationId(SitePath) !== rootLocation.Id;
    return isOwn && !(isBelowRoot && canWriteAtRoot);
  };
}
