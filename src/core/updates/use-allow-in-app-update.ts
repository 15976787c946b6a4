import { useEffect } from 'react';
import { useAppContext } from '../context/app-context.tsx';
import { useLocation } from '../router/router.tsx';

/** Lets the update prompts appear over the calling page, except while a dialog is open. */
export function useAllowInAppUpdate(enabled = true): void {
  const { setAllowToShowInAppUpdate } = useAppContext();
  const { hash } = useLocation();

  useEffect(() => {
    setAllowToShowInAppUpdate(enabled && !hash);
    return () => setAllowToShowInAppUpdate(false);
  }, [enabled, hash, setAllowToShowInAppUpdate]);
}
