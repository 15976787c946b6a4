import type { AssetItem } from './assets.ts';
import { isFeatureFlagEnabled } from './flags.ts';
import { parseAssetId, toLocationId } from './ids.ts';

/** The id of the location that an asset belongs to. */
export function getAssetParentLocationId({
  Id,
  ParentId,
}: Pick<AssetItem, 'Id' | 'ParentId'>): string | undefined {
  // Since assets can be moved, their path no longer tells.
  if (isFeatureFlagEnabled('listAssetsRework')) return ParentId;
  const paths = parseAssetId(Id);
  return paths && toLocationId(paths.SitePath);
}
