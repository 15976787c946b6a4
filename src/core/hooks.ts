import { useLayoutEffect, useRef, useSyncExternalStore } from 'react';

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

/** Whether the page is in view; some web views don't tell, and count as visible. */
export function usePageVisibility(): 'visible' | 'hidden' {
  return useSyncExternalStore(subscribeToVisibility, () => document.visibilityState ?? 'visible');
}

function subscribeToVisibility(onChange: () => void): () => void {
  document.addEventListener('visibilitychange', onChange);
  return () => document.removeEventListener('visibilitychange', onChange);
}
