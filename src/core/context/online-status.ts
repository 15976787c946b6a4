import { useEffect, useState } from 'react';
import { showErrorAlert } from '../alerts.ts';
import { isNavigatorOnline } from '../platform/online.ts';
import { isNativeApp } from '../platform/platform.ts';
import { useStoreSelector } from '../store/hooks.ts';
import { getSessionNumber } from '../store/session-number.ts';

/** Whether the device is online. While it is not, an alert says so. */
export function useOnlineStatus(): boolean {
  const [online, setOnline] = useState(isNavigatorOnline);
  const session = useStoreSelector(() => getSessionNumber());

  useEffect(() => {
    const update = () => setOnline(isNavigatorOnline());
    const source = isNativeApp() ? document : window;
    source.addEventListener('online', update);
    source.addEventListener('offline', update);
    update();
    return () => {
      source.removeEventListener('online', update);
      source.removeEventListener('offline', update);
    };
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new session begins without alerts
  useEffect(() => {
    if (online) return;
    const notice = showErrorAlert('errors.no_internet', {}, 0, false);
    return () => {
      // The device may be back before the alert has come up.
      void notice.then((dismiss) => dismiss());
    };
  }, [online, session]);

  return online;
}
