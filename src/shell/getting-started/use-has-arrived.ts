import { toSitePath } from '../../core/domain/ids.ts';
import { isSameUserConfig } from '../../core/domain/project-links.ts';
import { useLocation } from '../../core/router/router.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';

/**
 * The guides wait until it is known what the user may do, and until he has closed what else greets him:
 * the news that the project is now on his list, or the dialog that his link names.
 */
export function useHasArrived(): boolean {
  const { pathname, hash } = useLocation();
  const isKnown = useStoreSelector(
    ({ accessRights, locations, projects, userConfig }) =>
      accessRights[toSitePath(locations.currentLocationId ?? '')] !== undefined &&
      projects.some(({ UserConfig }) => isSameUserConfig(UserConfig, userConfig)),
  );
  return isKnown && pathname !== '/' && !hash;
}
