import { useAppContext } from '../../core/context/app-context.tsx';
import { requestListAssets } from '../../core/service/assets.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** Whether there are assets that belong to no site. Nothing until it is known, or away from the root. */
export function useHasRootAssets(atRoot = false): { hasRootAssets?: boolean } {
  const isReworked = useAppContext().isFeatureFlagEnabled('listAssetsRework');
  const knownByCount = useStoreSelector(({ locations }) => locations.__legacyRootSiteHasAssets);
  const SitePath = useStoreSelector(({ project }) => project?.RootSitePath);

  const isAsking = atRoot && !isReworked && SitePath !== undefined;
  const { data, status } = useRequest(
    requestListAssets,
    // For a single asset the service looks at the root alone, otherwise at the whole project.
    isAsking ? { SitePath, Recursive: false, MaxResults: 1 } : undefined,
  );
  if (isReworked) return { hasRootAssets: knownByCount ?? true };
  return {
    hasRootAssets: isAsking && status === 'SUCCESS' ? Boolean(data?.AssetList.length) : undefined,
  };
}
