import { type ResourceType, useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';

/** Whether records of this kind cannot be changed now: offline, or not by this user. */
export function useWriteDisabled(resourceType: ResourceType): boolean {
  const { online } = useAppContext();
  const hasAccess = useHasAccess('WRITE', resourceType);
  return !online || !hasAccess;
}
