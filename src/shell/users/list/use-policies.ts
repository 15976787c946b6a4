/*
 * Loads the role associations of a site, inherited ones included, and returns them from the store
 * along with the loader's state. Until the loader is ready the list is empty, whatever the store
 * holds.
 */
import { useHasAccess } from '../../../core/context/access.ts';
import type { ZophPolicy } from '../../../core/domain/people.ts';
import { useLocation } from '../../../core/router/router.tsx';
import { requestListUserAccessRoleAssociations } from '../../../core/service/people.ts';
import { useStoreSelector } from '../../../core/store/hooks.ts';
import { useCurrentList } from '../../../widgets/list-loader/use-current-list.ts';

/** Keeps the roles on a site fresh, except under an open dialog. */
export function usePolicies(SitePath: string) {
  const canRead = useHasAccess('READ', 'ZOPH_POLICY', false, true);
  // An open dialog has its name in the hash, so any hash stops the automatic refresh.
  const isDialogOpen = useLocation().hash !== '';
  const policies = useStoreSelector((state) => state.policies[SitePath]);
  const { isReady, ...list } = useCurrentList({
    api: requestListUserAccessRoleAssociations,
    body: { SitePath, IncludeInherited: true },
    isDisabled: !canRead,
    autoRefreshActive: !isDialogOpen,
    defaultIsLoading: true,
  });
  return { ...list, policies: (isReady && policies) || none };
}

/**
 * One shared array, so the empty result stays the same object between renders.
 */
const none: readonly ZophPolicy[] = [];
