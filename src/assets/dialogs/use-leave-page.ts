import { useState } from 'react';
import { useHistory } from '../../core/router/router.tsx';

/**
 * For a page whose record is gone: takes the user on, unless he has left it by himself. Back doesn't lead
 * to the dialog again.
 */
export function useLeavePage(): (path: string) => void {
  const history = useHistory();
  const [pathname] = useState(history.location.pathname);
  return (path) => {
    if (history.location.pathname === pathname) history.replace(path);
  };
}
