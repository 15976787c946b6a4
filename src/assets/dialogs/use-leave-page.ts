import { useState } from 'react';
import { useIsMounted } from '../../core/hooks.ts';
import { useHistory } from '../../core/router/router.tsx';

/**
 * For a dialog whose work is done: takes the user on, unless he has left the page by himself. Back doesn't
 * lead to the dialog again. Another one that is open by then goes only with a page whose record is gone.
 */
export function useLeavePage(): (path: string, isPageGone?: boolean) => void {
  const history = useHistory();
  const isMounted = useIsMounted();
  const [from] = useState(history.location);
  return (path, isPageGone = false) => {
    const { location } = history;
    const isOtherOpen = !isMounted.current && location.hash !== '';
    // With ids in the addresses the site stands in the query.
    const isThere = location.pathname === from.pathname && location.search === from.search;
    if (isThere && (isPageGone || !isOtherOpen)) history.replace(path);
  };
}
