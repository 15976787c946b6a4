import type { UnknownAction } from '@reduxjs/toolkit';
import { useRef, useState } from 'react';
import { showSuccessAlert } from '../../core/alerts.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import type { TranslationKey } from '../../i18n/keys.ts';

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
  const isRunning = useRef(false);
  const [loading, setLoading] = useState(false);

  async function onConfirm(): Promise<void> {
    if (!request || isRunning.current) return;
    isRunning.current = true;
    setLoading(true);
    try {
      await request.doRequest();
      if (successPhrase) void showSuccessAlert(successPhrase, successArgs);
      if (action) dispatch(action);
      onSuccess?.();
    } catch {
      // The user has been told.
    }
    isRunning.current = false;
    setLoading(false);
    if (isMounted.current) onDismiss();
  }
  return { loading, onConfirm };
}
