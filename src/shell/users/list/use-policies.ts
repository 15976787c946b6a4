import { useEffect, useMemo, useRef, useState } from 'react';
import { useHasAccess } from '../../../core/context/access.ts';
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
    // A long list begins anew with its first page, and grows again from there.
    onBeforeInitialRequest: (isHighVolume) => isHighVolume && setAnsweredBody(undefined),
    onRequestFinished: () => setAnsweredBody(body),
  });
  useReloadAfterDialog(isDialogOpen, listLoader.isLoading, forceReload);

  return {
    policies: (isReady && policies) || none,
    listLoader: useMemo(
      () => ({ ...listLoader, isLoading: listLoader.isLoading || !isReady }),
      [listLoader, isReady],
    ),
    /** Nobody knows whether there are none. */
    hasFailed: isReady && !policies,
    reload: forceReload,
  };
}

const none: readonly ZophPolicy[] = [];

/** What is asked for while a dialog changes something may be answered as it was before. */
function useReloadAfterDialog(isDialogOpen: boolean, isLoading: boolean, reload: () => void) {
  const isOutdated = useRef(false);
  useEffect(() => {
    if (isDialogOpen) {
      isOutdated.current ||= isLoading;
    } else if (isOutdated.current) {
      isOutdated.current = false;
      reload();
    }
  }, [isDialogOpen, isLoading, reload]);
}
