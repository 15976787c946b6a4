import { useEffect } from 'react';
import { AutoRefreshSwitch } from '../../core/service/use-auto-refresh.ts';

/** Keeps the page as it is for as long as a dialog is open. */
export function useSuspendedAutoRefresh(): void {
  useEffect(() => {
    AutoRefreshSwitch.isAutoRefreshSuspended = true;
    return () => {
      AutoRefreshSwitch.isAutoRefreshSuspended = false;
    };
  }, []);
}
