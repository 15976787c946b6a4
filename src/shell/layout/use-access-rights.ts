import { useEffect } from 'react';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { getApiErrorMessage, isCancelled } from '../../core/service/errors.ts';
import { requestGetCurrentUser } from '../../core/service/people.ts';
import { useNeededRequest } from '../../core/service/use-needed-request.ts';
import { useCurrentLocation, useStoreDispatch } from '../../core/store/hooks.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { updateAuthIdentity } from '../../core/store/slices/identity.ts';

/**
 * Keeps up what the user may do at the current location, and at the top of the project, where its sites
 * are managed. Every refresh of the locations also asks for fresh rights.
 */
export function useAccessRights(refreshCount: number): void {
  const dispatch = useStoreDispatch();
  const loadRights = useNeededRequest(requestGetCurrentUser);
  const loadRootRights = useNeededRequest(requestGetCurrentUser);
  const locationId = useCurrentLocation()?.Id;
  const rootLocation = useProjectRootLocation();
  const openRootId = rootLocation?.Restricted ? undefined : rootLocation?.Id;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each refresh may bring other rights
  useEffect(() => {
    if (!locationId) return;
    const currentSitePath = toSitePath(locationId);
    loadRights({ SitePath: currentSitePath, IncludeUserDetails: true })
      .then(({ AccessRights, User }) => {
        dispatch(setAccessRights({ currentSitePath, accessRights: AccessRights }));
        if (User) dispatch(updateAuthIdentity({ user: User }));
      })
      .catch(keepOldRights);

    if (!openRootId || openRootId === locationId) return;
    const rootPath = toSitePath(openRootId);
    loadRootRights({ SitePath: rootPath })
      .then(({ AccessRights }) =>
        dispatch(setAccessRights({ currentSitePath: rootPath, accessRights: AccessRights })),
      )
      .catch(keepOldRights);
  }, [locationId, openRootId, refreshCount, loadRights, loadRootRights, dispatch]);
}

/** The user has been told, unless another location came in between. */
function keepOldRights(error: unknown) {
  if (isCancelled(error)) return;
  console.debug('Failed to load the access rights', getApiErrorMessage(error));
}
