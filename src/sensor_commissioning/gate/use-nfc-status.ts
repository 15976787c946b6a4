/*
 * Keeps the phone's NFC state for a component from mount to unmount. Questions may overlap, so
 * they are numbered, and only the answer to the newest one is kept.
 */
import { useEffect, useState } from 'react';
import { getNfcStatus, type NfcAvailability } from '../tag/discovery.ts';

/** Asks again whenever the app comes back: the user may have been to the phone's settings. */
export function useNfcStatus() {
  const [nfcStatus, setNfcStatus] = useState<NfcAvailability>();
  const [isNfcStatusLoading, setIsLoading] = useState(true);

  useEffect(() => {
    let newestQuestion = 0;
    const ask = async () => {
      newestQuestion += 1;
      const question = newestQuestion;
      setIsLoading(true);
      const status = await getNfcStatus();
      if (question !== newestQuestion) return;
      setNfcStatus(status);
      setIsLoading(false);
    };
    void ask();
    document.addEventListener('resume', ask);
    return () => {
      // No question has the number 0, so an answer still under way at unmount is dropped.
      newestQuestion = 0;
      document.removeEventListener('resume', ask);
    };
  }, []);

  return { nfcStatus, isNfcStatusLoading };
}
