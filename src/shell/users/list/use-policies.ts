import { useMemo, useState } from 'react';
import { useHasAccess } from '../../../core/context/access.ts';
import { useStableHandler } from '../../../core/hooks.ts';
import { useLocation } from '../../../core/router/router.tsx';
import {
  requestListUserAccessRoleAssociations,
  type ZophPolicy,
} from '../../../core/service/people.ts';
import { useAppSelector } from '../../../core/store/hooks.ts';
import { usePagedListLoader } from '../../../widgets/list-loader/use-paged-list-loader.ts';

/** Keeps the roles on a site fresh, except under an open dialog. */
export function usePolicies(SitePath: string) {
  const canRead = useHasAccess('READ', 'ZOPH_POLICY', false, true);
  const isDialogOpen = useLocation().hash !== '';
  const policies = useAppSelector((state) => state.policies[SitePath]);
  const body = useMemo(() => ({ SitePath, IncludeInherited: true }), [SitePath]);
  const [answeredBody, setAnsweredBody] = useState<object>();
  const isReady = answeredBody === body;

  const { listLoader, forceReload } = usePagedListLoader({
    api: requestListUserAccessRoleAssociations,
    body,
    isDisabled: !canRead,
    autoRefreshActive: !isDialogOpen,
    defaultIsLoading: true,
    // A long list begins anew with its first page, and grows again from there. On phones an open dialog
    // would go with its row.
    onBeforeInitialRequest: (isHighVolume) => {
      if (isHighVolume && !isDialogOpen) setAnsweredBody(undefined);
    },
    onRequestFinished: () => setAnsweredBody(body),
  });

  /** What is under way was asked before the change, and would undo it on screen. */
  const onPoliciesChanged = useStableHandler(() => {
    if (listLoader.isLoading) forceReload();
  });

  return {
    policies: (isReady && policies) || none,
    listLoader: useMemo(
      () => ({ ...listLoader, isLoading: listLoader.isLoading || !isReady }),
      [listLoader, isReady],
    ),
    /** Nobody knows whether there are none. */
    hasFailed: isReady && !policies,
    reload: forceReload,
    onPoliciesChanged,
  };
}

const none: readonly ZophPolicy[] = [];
