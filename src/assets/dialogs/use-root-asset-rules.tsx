import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { toLocationId } from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { ProjectLevelCreationWarning } from './ProjectLevelCreationWarning.tsx';

interface RootAssetRulesOptions {
  /** Where the asset is to be added. */
  SitePath?: string;
  /** Whether the project has assets outside its sites; nothing while that is not known. */
  hasRootAssets?: boolean;
}

/** Assets belong to sites. Only projects that have always had some at the top may add more there. */
export function useRootAssetRules({ SitePath, hasRootAssets }: RootAssetRulesOptions) {
  const isMovementOn = useAppContext().isFeatureFlagEnabled('assetMovement');
  const rootId = useProjectRootLocation()?.Id;
  const hasSites = useStoreSelector(
    ({ locations }) => (locations.locationChildren[rootId ?? ''] ?? []).length > 0,
  );
  const isAtRoot = SitePath !== undefined && toLocationId(SitePath) === rootId;
  const isSiteNeeded = isAtRoot && !isMovementOn && !hasRootAssets;
  return {
    assetAtRootLevelWarning: (
      <ProjectLevelCreationWarning showAssetAtRootLevelWarning={isAtRoot && !isSiteNeeded} />
    ),
    disallowAssetCreation: isSiteNeeded && hasSites,
    /** Only once it is certain that the user has to choose one first. */
    isSiteMissing: isSiteNeeded && hasSites && hasRootAssets !== undefined,
    autoCreateFirstSite: isSiteNeeded && !hasSites,
  };
}
