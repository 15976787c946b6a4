/*
 * Takes the gravest failure from the store, looks up how to present it, and splits the work in
 * two: an effect ends the session, alerts, logs or reads the rights again, while the render shows
 * a dialog. A failure without a dialog is cleared by the effect, one with a dialog by closing it.
 * Clearing empties the whole list.
 */
import { useEffect } from 'react';
import { showErrorAlert } from '../../core/alerts.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { isIos } from '../../core/platform/platform.ts';
import { useHistory } from '../../core/router/router.tsx';
import { getApiErrorMessage } from '../../core/service/errors.ts';
import { requestGetCurrentUser } from '../../core/service/people.ts';
import { endInvalidSession } from '../../core/session/session.ts';
import { useCurrentLocation, useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { clearApiErrors } from '../../core/store/slices/api-errors.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { AccessDeniedModal } from './AccessDeniedModal.tsx';
import { selectApiError } from './matchers.ts';
import { getPresentation } from './presentations.ts';
import { QuotaModal } from './QuotaModal.tsx';
import { RecallModal } from './RecallModal.tsx';

/**
 * Tells the user of the failures that the service names, one at a time: what came together with the one
 * shown is forgotten with it. While its dialog is open, a failure stays in the store.
 */
export function ApiErrorPresenter() {
  const dispatch = useStoreDispatch();
  const history = useHistory();
  const refreshAccessRights = useAccessRightsRefresh();
  const event = useStoreSelector(({ apiErrors }) => selectApiError(apiErrors));
  const hasUserGroups = useStoreSelector(({ project }) => project?.UserPoolSource === 'GROUPS');
  const presentation = event && getPresentation(event, hasUserGroups);

  const clear = () => dispatch(clearApiErrors());

  const act = useLatestCallback(() => {
    // Clearing the store changes the event to undefined, which runs the effect once more; that run
    // ends here.
    if (!event || !presentation) return;
    const { message, getMessageArguments, isToldByIos, log } = presentation;
    // Returns before clearing. The failure stays selected while other calls fail for the same
    // reason, so the session is not ended again for each of them.
    if (presentation.endsSession) return void endInvalidSession({ history });
    if (message && !(isToldByIos && isIos())) {
      void showErrorAlert(message, getMessageArguments?.(event));
    }
    if (log) console.error(log);
    if (!presentation.dialog) clear();
    if (presentation.refreshesAccessRights) void refreshAccessRights();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each failure, however long it stays
  useEffect(act, [event]);

  const dialog = presentation?.dialog;
  if (!dialog) return null;
  if (dialog === 'accessDenied') return <AccessDeniedModal />;
  if (dialog === 'recall') return <RecallModal onDismiss={clear} />;
  // Only the names of quota resources are left at this point, so the dialog's value is the
  // resource itself.
  return <QuotaModal resource={dialog} onDismiss={clear} />;
}

function useAccessRightsRefresh() {
  const dispatch = useStoreDispatch();
  const location = useCurrentLocation();
  return async () => {
    if (!location) return;
    // Taken before the request, so that the answer is stored under the site it was asked for, even
    // if the user has moved on.
    const currentSitePath = toSitePath(location.Id);
    try {
      const { data } = await requestGetCurrentUser({ SitePath: currentSitePath }).doRequest();
      dispatch(setAccessRights({ currentSitePath, accessRights: data.AccessRights }));
    } catch (error) {
      // The rights in the store stay as they were.
      console.debug('Failed to refresh the access rights', getApiErrorMessage(error));
    }
  };
}
