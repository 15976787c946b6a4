import { useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { showInfoAlert } from '../../core/alerts.ts';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import {
  HighVolumeRefreshIntervalMs,
  ListRefreshIntervalMs,
} from '../../core/domain/app-config.ts';
import type { Asset } from '../../core/domain/assets.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { requestListAssets } from '../../core/service/assets.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import * as assetCacheSlice from '../../core/store/slices/asset-cache.ts';
import * as assetsSlice from '../../core/store/slices/assets.ts';
import type { StoreState } from '../../core/store/state.ts';

const AssetListLoaderPageSize = 500;
const AssetListLoaderMaxPagesAtRoot = 7;
const AssetListLoaderMaxPages = 17;

/**
 * Keeps all assets and positions of the current location fresh, as the service's first generation lists
 * them: as a whole, up to a limit.
 */
export function useAssetListLoader(isDisabled = false) {
  const { dispatch, getState } = useStore<StoreState>();
  const { getCouldNotLoadAllAssets, setCouldNotLoadAllAssets } = useAppContext();
  const locationId = useCurrentLocation()?.Id;
  const rootId = useProjectRootLocation()?.Id;
  const { doRequest } = useRequest(requestListAssets);
  const isLongList = useRef(false);
  const [isListAssetsEmpty, setIsListAssetsEmpty] = useState(false);
  const [reloadCount, setReloadCount] = useState(0);

  const sitePath = locationId && toSitePath(locationId);
  useIncompleteListNotice(!isDisabled && Boolean(sitePath && getCouldNotLoadAllAssets(sitePath)));

  async function load() {
    if (isDisabled || !sitePath) return;
    const maxPages =
      locationId === rootId ? AssetListLoaderMaxPagesAtRoot : AssetListLoaderMaxPages;
    const changesBefore = getState().assetCache.lastPatchTimestamp;
    const assets: Asset[] = [];
    let token: string | undefined;
    for (let page = 0; page === 0 || (token && page < maxPages); page++) {
      const answer = await doRequest({
        SitePath: sitePath,
        Recursive: true,
        NextToken: token,
        MaxResults: AssetListLoaderPageSize,
      });
      assets.push(...answer.AssetList);
      token = answer.NextToken;
      if (page === 0) isLongList.current = Boolean(token);
    }
    // What the user has done meanwhile is not in these pages, and the next may be an hour away.
    if (getState().assetCache.lastPatchTimestamp !== changesBefore) return load();

    setCouldNotLoadAllAssets(sitePath, Boolean(token));
    const list = { SitePath: sitePath, AssetList: assets, Recursive: true };
    dispatch(assetCacheSlice.setAssets(list));
    dispatch(assetsSlice.setAssets(list));
    setIsListAssetsEmpty(assets.length === 0);
  }
  const isLoading = useAutoRefresh(load, {
    interval: () => (isLongList.current ? HighVolumeRefreshIntervalMs : ListRefreshIntervalMs),
    restartOn: [locationId, isDisabled, reloadCount],
  });

  const reload = () => setReloadCount((count) => count + 1);
  return { isListAssetsEmpty, isLoading, reload };
}

/** Tells, for as long as it is so, that assets are missing from the list. */
function useIncompleteListNotice(isIncomplete: boolean): void {
  useEffect(() => {
    if (!isIncomplete) return;
    const notice = showInfoAlert('asset.could_not_load_all', {}, 0, false);
    return () => void notice.then((remove) => remove());
  }, [isIncomplete]);
}
