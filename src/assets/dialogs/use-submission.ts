import { useRef, useState } from 'react';

/** Runs what a dialog sends, once at a time, for dialogs that stay open after a failure. */
export function useSubmission(send: () => Promise<void>) {
  const isRunning = useRef(false);
  const [loading, setLoading] = useState(false);

  async function submit(): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setLoading(true);
    try {
      await send();
    } finally {
      isRunning.current = false;
      setLoading(false);
    }
  }
  return { loading, submit };
}
