import { useCallback, useLayoutEffect, useRef, useSyncExternalStore } from 'react';

/** True until the component has gone. */
export function useIsMounted(): { readonly current: boolean } {
  const isMounted = useRef(true);
  useLayoutEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}

/** A function that never changes and calls the handler of the latest render. */
export function useStableHandler<Parameters extends unknown[], Result>(
  handler: (...parameters: Parameters) => Result,
): (...parameters: Parameters) => Result {
  const latest = useRef<typeof handler>(() => {
    throw new Error('Cannot call an event handler while rendering.');
  });
  useLayoutEffect(() => {
    latest.current = handler;
  }, [handler]);
  return useCallback((...parameters: Parameters) => latest.current(...parameters), []);
}

/** Whether the page is in view; some web views don't tell, and count as visible. */
export function usePageVisibility(): 'visible' | 'hidden' {
  return useSyncExternalStore(subscribeToVisibility, () => document.visibilityState ?? 'visible');
}

function subscribeToVisibility(onChange: () => void): () => void {
  document.addEventListener('visibilitychange', onChange);
  return () => document.removeEventListener('visibilitychange', onChange);
}
