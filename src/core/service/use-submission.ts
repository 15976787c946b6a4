import { useRef, useState } from 'react';

/**
 * Sends a change of the user's, once at a time. It goes on when its screen is gone: whoever has confirmed
 * something hears what became of it.
 */
export function useSubmission<Parameters extends unknown[]>(
  send: (...parameters: Parameters) => Promise<void>,
) {
  const isRunning = useRef(false);
  const [loading, setLoading] = useState(false);

  async function submit(...parameters: Parameters): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setLoading(true);
    try {
      await send(...parameters);
    } finally {
      isRunning.current = false;
      setLoading(false);
    }
  }
  return { loading, submit };
}
