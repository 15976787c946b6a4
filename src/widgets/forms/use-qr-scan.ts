import { t } from 'i18next';
import { useEffect, useRef, useState } from 'react';
import type { QrScanner } from '../../core/platform/native-shell.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';

/** Reads one code at a time. Whatever the scanner says after the user has left counts no longer. */
export function useQrScan(scanner: QrScanner, onResult: (text: string) => void) {
  const [isScanning, setIsScanning] = useState(false);
  const currentScan = useRef<object>(null);
  const handleResult = useLatestCallback(onResult);

  const stop = useLatestCallback(() => {
    currentScan.current = null;
    scanner.destroy();
  });
  // At the start, too: the page before this one may have left its camera on.
  useEffect(() => {
    stop();
    return stop;
  }, [stop]);

  const close = () => {
    stop();
    setIsScanning(false);
  };

  const open = () => {
    const scan = {};
    currentScan.current = scan;
    const isOver = () => currentScan.current !== scan;

    scanner.prepare((error, status) => {
      if (isOver()) return;
      if (error) console.error(JSON.stringify(error));
      // A scanner that fails may leave the status out.
      if (!status?.authorized) return explainRefusal(scanner, status?.denied);

      scanner.show();
      setIsScanning(true);
      scanner.scan((scanError, text) => {
        if (isOver()) return;
        close();
        if (scanError || text === undefined) {
          return console.error(`QR scanner error: ${JSON.stringify(scanError)}`);
        }
        navigator.vibrate?.(500);
        handleResult(text);
      });
    });
  };

  return { isScanning, open, close };
}

/** Who has refused the camera can still allow it in the settings; others can only be told. */
function explainRefusal(scanner: QrScanner, isDenied: boolean) {
  const title = t('qrscanner.camera-access');
  if (!isDenied) {
    globalThis.nativeDialogs?.alert(t('qrscanner.no-permissions'), () => {}, title, t('common.ok'));
    return;
  }
  globalThis.nativeDialogs?.confirm(
    t('qrscanner.no-camera-access'),
    (button) => {
      if (button === 1) scanner.openSettings();
    },
    title,
    [t('common.yes'), t('common.no')],
  );
}
