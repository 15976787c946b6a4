import { useHasAccess } from '../../core/context/access.ts';
import { useSiteAccess } from '../../widgets/locations/use-site-access.ts';

/** Classes hold for the whole project: who changes them must manage it. */
export function useCanManageClasses(): boolean {
  const canWrite = useHasAccess('WRITE', 'ASSET_CLASS');
  return useSiteAccess().canManageSite && canWrite;
}
