import { useEffect, useRef } from 'react';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { useHistory, useLocation } from './router.tsx';

/**
 * For what lies over a phone's page without an address of its own: the Back button closes it, and so
 * does another page that comes below it, as by a notification that was tapped. A redirect is no other
 * page: the user has gone nowhere.
 */
export function useLayer(close: () => void): void {
  const history = useHistory();
  const { pathname } = useLocation();
  const pageBelow = useRef('');
  const closeLayer = useLatestCallback(close);
  useEffect(() => history.addLayer(closeLayer), [history, closeLayer]);
  useEffect(() => {
    // The page may have been a redirect, and have led on since this was drawn.
    pageBelow.current = history.location.pathname;
    return history.subscribe(({ left, way }) => {
      const isRedirected = way === 'redirect' && left.pathname === pageBelow.current;
      if (isRedirected) pageBelow.current = history.location.pathname;
    });
  }, [history]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every page may be another one
  useEffect(() => {
    const { pathname: pageNow } = history.location;
    if (pageBelow.current === pageNow) return;
    pageBelow.current = pageNow;
    closeLayer();
  }, [pathname, history, closeLayer]);
}
