import { useAppContext } from '../../core/context/app-context.tsx';
import { useMobileView } from '../../core/store/hooks.ts';

/** The tour shows the layout of a desktop, and is over once the user has skipped or finished it. */
export function useIsTourDue(): boolean {
  const { showGettingStartedDesktop } = useAppContext().preferences;
  return !useMobileView() && showGettingStartedDesktop;
}
