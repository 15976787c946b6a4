import { useEffect } from 'react';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { getApiErrorMessage, isCancelled, isRefusal } from '../../core/service/errors.ts';
import { requestGetCurrentUser } from '../../core/service/people.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useCurrentLocation, useStoreDispatch } from '../../core/store/hooks.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { updateAuthIdentity } from '../../core/store/slices/identity.ts';

/** Without rights there is next to nothing to see: a failure cannot wait for the next list. */
const RetryMs = 5000;

/**
 * Keeps up what the user may do at the current location, and at the top of the project, where its sites
 * are managed. Every fresh list of locations also asks for fresh rights.
 */
export function useAccessRights(): void {
  const dispatch = useStoreDispatch();
  const { doRequest: loadRights } = useRequest(requestGetCurrentUser);
  const { doRequest: loadRootRights } = useRequest(requestGetCurrentUser);
  const locationId = useCurrentLocation()?.Id;
  const rootLocation = useProjectRootLocation();

  useEffect(() => {
    if (!locationId) return;
    const currentSitePath = toSitePath(locationId);
    let retry: ReturnType<typeof setTimeout> | undefined;
    const loadCurrent = () => {
      loadRights({ SitePath: currentSitePath, IncludeUserDetails: true })
        .then(({ AccessRights, User }) => {
          dispatch(setAccessRights({ currentSitePath, accessRights: AccessRights }));
          if (User) dispatch(updateAuthIdentity({ user: User }));
        })
        .catch((error) => {
          keepOldRights(error);
          if (!isCancelled(error) && !isRefusal(error)) retry = setTimeout(loadCurrent, RetryMs);
        });
    };
    loadCurrent();
    const stop = () => clearTimeout(retry);

    if (!rootLocation || rootLocation.Restricted || rootLocation.Id === locationId) return stop;
    const rootPath = toSitePath(rootLocation.Id);
    loadRootRights({ SitePath: rootPath })
      .then(({ AccessRights }) =>
        dispatch(setAccessRights({ currentSitePath: rootPath, accessRights: AccessRights })),
      )
      .catch(keepOldRights);
    return stop;
  }, [locationId, rootLocation, loadRights, loadRootRights, dispatch]);
}

/** The user has been told, unless another location came in between. */
function keepOldRights(error: unknown) {
  if (isCancelled(error)) return;
  console.debug('Failed to load the access rights', getApiErrorMessage(error));
}
