import { useHasAccess } from '../../core/context/access.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** Whether there is nothing to clear, or not by this user. */
export function useClearAllDisabled(): boolean {
  const isEmpty = useStoreSelector((state) => state.notifications.notifications.length === 0);
  return !useHasAccess('WRITE', 'NOTIFICATION') || isEmpty;
}
