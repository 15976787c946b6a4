import { useAppContext } from '../../core/context/app-context.tsx';
import { type AssetDisplayState, getAssetPositions } from '../../core/domain/asset-health.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { useIsSiteListCutShort } from '../list/use-site-asset-list.ts';
import { useAssetDisplayState } from './use-asset-display-state.ts';

/**
 * The state of an asset in a list. Nothing where the list was cut short before the asset's positions came:
 * nobody has looked at its sensors.
 */
export function useListedAssetState(asset: AssetItem): AssetDisplayState | undefined {
  const { positionLists } = useAppContext().assetsSlice;
  const isCutShort = useIsSiteListCutShort();
  const state = useAssetDisplayState(asset);
  const hasPositions = getAssetPositions(positionLists, asset).length > 0;
  return isCutShort && !hasPositions ? undefined : state;
}
