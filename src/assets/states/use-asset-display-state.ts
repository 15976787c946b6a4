import { useMemo } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { type AssetDisplayState, aggregateAssetState } from '../../core/domain/asset-health.ts';
import type { AssetItem } from '../../core/domain/assets.ts';

/** The state to show for an asset: the service's own, or in older lists what its positions add up to. */
export function useAssetDisplayState(asset: AssetItem): AssetDisplayState {
  const { isFeatureFlagEnabled, assetsSlice } = useAppContext();
  const isOwnState = isFeatureFlagEnabled('listAssetsRework');
  const { positionLists } = assetsSlice;
  return useMemo(
    () =>
      isOwnState
        ? {
            assetState: asset.State ?? 'UNKNOWN',
            connectivityState: asset.ConnectivityState ?? 'ONLINE',
          }
        : aggregateAssetState(positionLists, asset),
    [isOwnState, positionLists, asset],
  );
}
