import { useAppContext } from '../../core/context/app-context.tsx';
import { type AssetDisplayState, getAssetPositions } from '../../core/domain/asset-health.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useAssetDisplayState } from './use-asset-display-state.ts';

/**
 * The state of an asset in a list. Nothing where the list was cut short before the asset's positions came:
 * nobody has looked at its sensors.
 */
export function useListedAssetState(asset: AssetItem): AssetDisplayState | undefined {
  const { getCouldNotLoadAllAssets, assetsSlice } = useAppContext();
  const sitePath = toSitePath(
    useStoreSelector(({ locations }) => locations.currentLocationId) ?? '',
  );
  const state = useAssetDisplayState(asset);
  const hasPositions = getAssetPositions(assetsSlice.positionLists, asset).length > 0;
  return getCouldNotLoadAllAssets(sitePath) && !hasPositions ? undefined : state;
}
