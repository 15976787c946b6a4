import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { ResourceType } from '../../core/domain/access.ts';

/** Whether records of this kind cannot be changed now: offline, or not by this user. */
export function useWriteDisabled(resourceType: ResourceType): boolean {
  const { online } = useAppContext();
  const hasAccess = useHasAccess('WRITE', resourceType);
  return !online || !hasAccess;
}
