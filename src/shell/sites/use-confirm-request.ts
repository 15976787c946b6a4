import { useRef, useState } from 'react';
import { showSuccessAlert } from '../../core/alerts.ts';
import { useIsMounted } from '../../core/hooks.ts';
import type { RequestDescriptor } from '../../core/service/execute.ts';
import type { TranslationKey } from '../../i18n/keys.ts';

interface ConfirmRequestOptions {
  /** Nothing while there is nothing to confirm. */
  request: RequestDescriptor<unknown> | undefined;
  successPhrase: TranslationKey;
  successArgs: object;
  onDismiss: () => void;
}

/** Sends what a dialog confirms, once. The dialog then closes, also after a failure. */
export function useConfirmRequest({
  request,
  successPhrase,
  successArgs,
  onDismiss,
}: ConfirmRequestOptions) {
  const isMounted = useIsMounted();
  const isSent = useRef(false);
  const [loading, setLoading] = useState(false);

  async function onConfirm(): Promise<void> {
    if (!request || isSent.current) return;
    isSent.current = true;
    setLoading(true);
    try {
      await request.doRequest();
      void showSuccessAlert(successPhrase, successArgs);
    } catch {
      // The user has been told.
    }
    isSent.current = false;
    setLoading(false);
    if (isMounted.current) onDismiss();
  }
  return { loading, onConfirm };
}
