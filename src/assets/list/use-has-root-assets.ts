import { useEffect, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { requestListAssets } from '../../core/service/assets.ts';
import { getApiErrorMessage, isCancelled } from '../../core/service/errors.ts';
import { useNeededRequest } from '../../core/service/use-needed-request.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** Whether there are assets that belong to no site. Nothing until it is known, or away from the root. */
export function useHasRootAssets(atRoot = false): { hasRootAssets?: boolean } {
  const isReworked = useAppContext().isFeatureFlagEnabled('listAssetsRework');
  const knownByCount = useStoreSelector(({ locations }) => locations.__legacyRootSiteHasAssets);
  const SitePath = useStoreSelector(({ project }) => project?.RootSitePath);

  const listAssets = useNeededRequest(requestListAssets);
  const [hasRootAssets, setHasRootAssets] = useState<boolean>();
  const askedPath = atRoot && !isReworked ? SitePath : undefined;
  useEffect(() => {
    if (askedPath === undefined) return;
    let isAwaited = true;
    // For a single asset the service looks at the root alone, otherwise at the whole project.
    listAssets({ SitePath: askedPath, Recursive: false, MaxResults: 1 })
      .then(({ AssetList }) => isAwaited && setHasRootAssets(AssetList.length > 0))
      .catch((error) => {
        if (!isCancelled(error)) console.debug('Failed to look', getApiErrorMessage(error));
      });
    return () => {
      isAwaited = false;
      setHasRootAssets(undefined);
    };
  }, [askedPath, listAssets]);

  return { hasRootAssets: isReworked ? (knownByCount ?? true) : hasRootAssets };
}
