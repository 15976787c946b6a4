import { useEffect, useRef } from 'react';
import { useStableHandler } from '../../core/hooks.ts';
import { useLocation } from '../../core/router/router.tsx';

/**
 * For a dialog without an address of its own: tells when another page has come below it, by the
 * phone's Back button or a notification that was tapped.
 */
export function usePageChange(onChange: () => void): void {
  const { pathname } = useLocation();
  const pageBelow = useRef(pathname);
  const report = useStableHandler(onChange);
  useEffect(() => {
    if (pageBelow.current === pathname) return;
    pageBelow.current = pathname;
    report();
  }, [pathname, report]);
}
