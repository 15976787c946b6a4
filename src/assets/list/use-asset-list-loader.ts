/*
 * Requests the whole asset list of the current location again and again, and gives the caller a
 * loader that has no further pages to fetch. Each answer tells whether the list is long, which
 * selects the refresh interval. A retry raises a counter that the refresh watches, and so starts
 * it over.
 */
import { useEffect, useRef, useState } from 'react';
import { showInfoAlert } from '../../core/alerts.ts';
import { useProjectRootLocation } from '../../core/context/access.ts';
import type { ListLoader } from '../../core/context/app-context.tsx';
import {
  HighVolumeRefreshIntervalMs,
  ListRefreshIntervalMs,
} from '../../core/domain/app-config.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { requestListWhole } from '../../core/service/assets.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import { useIsSiteListCutShort, useSiteListCoverage } from './use-site-asset-list.ts';

const AssetListLoaderPageSize = 500;
/**
 * With 500 entries to a page, 7 pages make room for 3,500 entries at the root, and 17 pages for
 * 8,500 elsewhere.
 */
const AssetListLoaderMaxPagesAtRoot = 7;
const AssetListLoaderMaxPages = 17;

/**
 * Keeps all assets and positions of the current location fresh, as the service's first generation lists
 * them: as a whole, up to a limit.
 */
export function useAssetListLoader(isDisabled = false): ListLoader {
  const locationId = useCurrentLocation()?.Id;
  const rootId = useProjectRootLocation()?.Id;
  const { doRequest, status } = useRequest(requestListWhole);
  const isLongList = useRef(false);
  const [reloadCount, setReloadCount] = useState(0);
  const isKnown = useSiteListCoverage() !== undefined;
  useIncompleteListNotice(useIsSiteListCutShort());

  async function load() {
    if (isDisabled || !locationId) return;
    const { pageCount = 1, NextToken } = await doRequest({
      SitePath: toSitePath(locationId),
      MaxResults: AssetListLoaderPageSize,
      pages: locationId === rootId ? AssetListLoaderMaxPagesAtRoot : AssetListLoaderMaxPages,
    });
    // A token that is left over means that the service had still more to list. A ref will do,
    // since only the interval function reads it and no render depends on it.
    isLongList.current = pageCount > 1 || Boolean(NextToken);
  }
  useAutoRefresh(load, {
    interval: () => (isLongList.current ? HighVolumeRefreshIntervalMs : ListRefreshIntervalMs),
    restartOn: [locationId, isDisabled, reloadCount],
  });

  const retry = () => setReloadCount((count) => count + 1);
  // While an earlier answer still covers the location, a failed refresh offers no retry.
  return { ...noPages, retry: status === 'ERROR' && !isKnown ? retry : undefined };
}

const noPages: ListLoader = {
  fetchMore: async () => {},
  canFetchMore: false,
  isLoading: false,
  hasMore: false,
  isHighVolume: false,
};

/** Tells, for as long as it is so, that assets are missing from the list. */
function useIncompleteListNotice(isIncomplete: boolean): void {
  useEffect(() => {
    if (!isIncomplete) return;
    const notice = showInfoAlert('asset.could_not_load_all', {}, 0, false);
    // The alert hands over its remover in a promise. Waiting for it also takes away a notice that
    // was still on its way when the list became complete.
    return () => void notice.then((remove) => remove());
  }, [isIncomplete]);
}
