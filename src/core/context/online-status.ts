import { useEffect, useState } from 'react';
import { showErrorAlert } from '../alerts.ts';
import { isNavigatorOnline } from '../platform/online.ts';
import { isNativeApp } from '../platform/platform.ts';

/** Whether the device is online. While it is not, an alert says so. */
export function useOnlineStatus(): boolean {
  const [online, setOnline] = useState(isNavigatorOnline);

  useEffect(() => {
    let alert: ReturnType<typeof showErrorAlert> | undefined;
    const dismissAlert = () => {
      // The device may be back before the alert has come up.
      void alert?.then((dismiss) => dismiss());
      alert = undefined;
    };
    const update = () => {
      const isOnline = isNavigatorOnline();
      setOnline(isOnline);
      dismissAlert();
      if (!isOnline) alert = showErrorAlert('errors.no_internet', {}, 0, false);
    };

    const source = isNativeApp() ? document : window;
    source.addEventListener('online', update);
    source.addEventListener('offline', update);
    update();
    return () => {
      source.removeEventListener('online', update);
      source.removeEventListener('offline', update);
      dismissAlert();
    };
  }, []);

  return online;
}
