import type { PositionItem } from '../../core/domain/assets.ts';
import { parseAssetId, toSitePath } from '../../core/domain/ids.ts';
import { requestGetAsset } from '../../core/service/assets.ts';
import { getApiErrorMessage } from '../../core/service/errors.ts';
import { updateAsset as updateCachedAsset } from '../../core/store/slices/asset-cache.ts';
import { updateAsset } from '../../core/store/slices/assets.ts';
import { getStore } from '../../core/store/store.ts';

/** The position's state changes with its sensor. Never fails. */
export async function reloadPosition({
  Id,
  AssetId,
}: Pick<PositionItem, 'Id' | 'AssetId'>): Promise<void> {
  const paths = parseAssetId(Id);
  if (!paths) return;
  try {
    const { data } = await requestGetAsset(paths).doRequest();
    const store = await getStore();
    const sitePath = toSitePath(store.getState().locations.currentLocationId ?? '');
    const update = { sitePath, asset: data.Asset, isEventualConsistent: false };
    store.dispatch(updateCachedAsset(update));
    store.dispatch(updateAsset({ ...update, parentAssetId: AssetId }));
  } catch (error) {
    console.debug('Failed to read the position', getApiErrorMessage(error));
  }
}
