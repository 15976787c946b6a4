import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, parseAssetId } from '../../core/domain/ids.ts';

/** Whether it is too early to say that an asset has no positions. */
export function useAwaitsPositions(asset: AssetItem): boolean {
  const { isFeatureFlagEnabled, assetsSlice } = useAppContext();
  const paths = parseAssetId(asset.Id);
  if (!paths || assetsSlice.positionLists[getAssetsPagePath(paths)]) return false;
  // The reworked lists tell how many to expect.
  return !isFeatureFlagEnabled('listAssetsRework') || Boolean(asset.PositionCount);
}
