import type { UnknownAction } from '@reduxjs/toolkit';
import { use } from 'react';
import { showSuccessAlert } from '../../core/alerts.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { isRefusal } from '../../core/service/errors.ts';
import { useSubmission } from '../../core/service/use-submission.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { ListChangedContext } from '../list-loader/use-current-list.ts';

interface ConfirmRequestOptions {
  /** Nothing while there is nothing to confirm. */
  request: { doRequest: () => Promise<unknown> } | undefined;
  successPhrase?: TranslationKey;
  successArgs?: object;
  /** What a success changes in the store, besides the request's own actions. */
  action?: UnknownAction;
  onSuccess?: () => void;
  onDismiss: () => void;
}

/** Sends what a dialog confirms, once. The dialog then closes, also after a failure. */
export function useConfirmRequest({
  request,
  successPhrase,
  successArgs,
  action,
  onSuccess,
  onDismiss,
}: ConfirmRequestOptions) {
  const dispatch = useStoreDispatch();
  const isMounted = useIsMounted();
  const onListChanged = use(ListChangedContext);
  const { loading, submit } = useSubmission(async () => {
    if (!request) return;
    try {
      await request.doRequest();
      if (successPhrase) void showSuccessAlert(successPhrase, successArgs);
      if (action) dispatch(action);
      onListChanged();
      onSuccess?.();
    } catch (error) {
      // The user has been told. A colleague may have been faster.
      onListChanged(isRefusal(error));
    }
    if (isMounted.current) onDismiss();
  });
  return { loading, onConfirm: submit };
}
