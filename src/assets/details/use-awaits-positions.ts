import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetPositions } from '../../core/domain/asset-health.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, parseAssetId } from '../../core/domain/ids.ts';

/** Whether it is too early to say that an asset has no positions. */
export function useAwaitsPositions(asset: AssetItem): boolean {
  const { isFeatureFlagEnabled, assetsSlice } = useAppContext();
  const { positionLists } = assetsSlice;
  if (getAssetPositions(positionLists, asset).length > 0) return false;
  // The reworked lists tell how many to expect.
  if (isFeatureFlagEnabled('listAssetsRework')) return Boolean(asset.PositionCount);
  const paths = parseAssetId(asset.Id);
  return paths !== undefined && positionLists[getAssetsPagePath(paths)] === undefined;
}
