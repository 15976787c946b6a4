import type { ListLoader } from '../../core/context/app-context.tsx';

/** Whether the service has more than could be loaded so far: then a count says so. */
export function isListIncomplete({
  canFetchMore,
  isLoading,
  isHighVolume,
  retry,
}: ListLoader): boolean {
  return canFetchMore || (isLoading && isHighVolume) || retry !== undefined;
}
