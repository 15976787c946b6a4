import { useEffect } from 'react';
import { useAppContext } from '../context/app-context.tsx';
import { useIsDialogOpen } from '../context/open-dialogs.ts';
import { useLocation } from '../router/router.tsx';

/** Lets the update prompts appear over the calling page, except while a dialog is open. */
export function useAllowInAppUpdate(enabled = true): void {
  const { setAllowToShowInAppUpdate } = useAppContext();
  const { hash } = useLocation();
  const isDialogOpen = useIsDialogOpen();

  useEffect(() => {
    setAllowToShowInAppUpdate(enabled && !hash && !isDialogOpen);
    return () => setAllowToShowInAppUpdate(false);
  }, [enabled, hash, isDialogOpen, setAllowToShowInAppUpdate]);
}
