import { useAppContext } from '../../core/context/app-context.tsx';
import { ListRefreshIntervalMs } from '../../core/domain/app-config.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, parseAssetId } from '../../core/domain/ids.ts';
import { requestGetAsset, requestListPositions } from '../../core/service/assets.ts';
import { isCancelled } from '../../core/service/errors.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';

/**
 * Keeps an asset and its positions fresh while they are shown in its open row. Calls back when there is
 * nothing to show.
 */
export function useShownPositions(asset: AssetItem, onFailure: () => void): void {
  const { isFeatureFlagEnabled, assetsSlice } = useAppContext();
  const { doRequest: listPositions } = useRequest(requestListPositions);
  const { doRequest: getAsset } = useRequest(requestGetAsset);
  const paths = parseAssetId(asset.Id);
  const isKnown = paths && assetsSlice.positionLists[getAssetsPagePath(paths)] !== undefined;
  const fail = useLatestCallback(() => {
    if (!isKnown) onFailure();
  });

  const load = async () => {
    // The older lists bring the positions along.
    if (!paths || !isFeatureFlagEnabled('listAssetsRework')) return;
    try {
      await listPositions(paths);
    } catch (error) {
      if (!isCancelled(error)) fail();
      throw error;
    }
    // A long list is rarely read, and would contradict them.
    await getAsset(paths);
  };
  useAutoRefresh(load, {
    interval: ListRefreshIntervalMs,
    enabled: Boolean(asset.PositionCount),
  });
}
