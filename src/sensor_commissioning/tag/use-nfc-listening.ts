import { useEffect } from 'react';
import { startNfcListening, stopNfcListening } from './discovery.ts';

const NfcReaderModeRetryMs = 1000;

/** Lets the phone look for tags as long as the caller is shown. */
export function useNfcListening(): void {
  useEffect(() => {
    let retry: ReturnType<typeof setTimeout> | undefined;
    let hasEnded = false;
    const start = () =>
      startNfcListening((error) => {
        if (hasEnded) return;
        console.log(`Failed to enter NFC reader mode - retrying: ${JSON.stringify(error)}`);
        clearTimeout(retry);
        retry = setTimeout(start, NfcReaderModeRetryMs);
      });
    start();
    return () => {
      hasEnded = true;
      clearTimeout(retry);
      stopNfcListening().catch((error) => console.warn('Failed to stop NFC', error));
    };
  }, []);
}
