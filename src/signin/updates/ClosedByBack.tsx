import { useEffect } from 'react';
import { useHistory } from '../../core/router/router.tsx';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';

/**
 * Lets the Back button close a prompt, and not the page below. Another page that comes below it, as by a
 * notification that was tapped, says nothing about the update.
 */
export function ClosedByBack({ close }: { close: () => void }) {
  const history = useHistory();
  const closePrompt = useLatestCallback(close);
  useEffect(() => history.addLayer(closePrompt), [history, closePrompt]);
  return null;
}
