import { useEffect, useRef } from 'react';
import { useStableHandler } from '../hooks.ts';
import { useHistory, useLocation } from './router.tsx';

/**
 * For what lies over a phone's page without an address of its own: the Back button closes it, and so
 * does another page that comes below it, as by a notification that was tapped.
 */
export function useLayer(close: () => void): void {
  const history = useHistory();
  const { pathname } = useLocation();
  const pageBelow = useRef(pathname);
  const closeLayer = useStableHandler(close);
  useEffect(() => history.addLayer(closeLayer), [history, closeLayer]);
  useEffect(() => {
    if (pageBelow.current === pathname) return;
    pageBelow.current = pathname;
    closeLayer();
  }, [pathname, closeLayer]);
}
