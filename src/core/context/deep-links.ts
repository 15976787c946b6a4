import { useEffect, useMemo, useRef } from 'react';

/** Gets every address that opens the phone app. Tells whether it acted on it. */
type DeepLinkListener = (address: string) => boolean | Promise<boolean>;

interface DeepLinks {
  addDeepLinkListener: (listener: DeepLinkListener) => void;
  removeDeepLinkListener: (listener: DeepLinkListener) => void;
}

/** In a browser, an address opens the page anew, and no listener hears of it. */
export function useDeepLinks(): DeepLinks {
  const listeners = useRef(new Set<DeepLinkListener>());

  useEffect(() => {
    globalThis.deepLinks?.route(
      {},
      () => {},
      ({ url }) => {
        for (const listener of [...listeners.current]) void listener(url);
      },
    );
  }, []);

  return useMemo(
    () => ({
      addDeepLinkListener: (listener) => listeners.current.add(listener),
      removeDeepLinkListener: (listener) => listeners.current.delete(listener),
    }),
    [],
  );
}
