import { useEffect, useMemo, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { type Asset, type AssetItem, type PositionItem, toPositionItem } from '../domain/assets.ts';
import { isFeatureFlagEnabled } from '../domain/flags.ts';
import {
  getAssetsPagePath,
  parseAssetId,
  toAssetId,
  toLocationId,
  toSitePath,
  withAssetsPagePath,
} from '../domain/ids.ts';
import { requestGetAsset, requestListPositions } from '../service/assets.ts';
import { getApiErrorMessage, isCancelled, isRefusal } from '../service/errors.ts';
import type { AssetStore } from '../service/use-asset-store.ts';
import { useAutoRefresh } from '../service/use-auto-refresh.ts';
import { useRequest } from '../service/use-request.ts';
import { useStoreDispatch, useStoreSelector } from '../store/hooks.ts';
import * as assetCacheSlice from '../store/slices/asset-cache.ts';
import * as assetsSlice from '../store/slices/assets.ts';
import { AllAssetsListKey } from '../store/slices/assets.ts';
import { setCurrentLocationId } from '../store/slices/locations.ts';
import type { StoreState } from '../store/state.ts';
import { useProjectRootLocation } from './access.ts';

export interface CurrentAssetAndPosition {
  asset?: AssetItem;
  position?: PositionItem;
  isLoading: boolean;
}

/** The asset and the position that the route names. The position is kept fresh. */
export function useCurrentAssetAndPosition(store: AssetStore): CurrentAssetAndPosition {
  const { AssetId, PositionId } = useStoreSelector(({ pathContext }) => pathContext);

  const isPositionLoading = useRecordOfRoute('position', PositionId);
  const { currentPosition } = store;
  const position = currentPosition?.Id === PositionId ? currentPosition : undefined;
  useMissingPositions(store, position?.AssetId);

  const assetId = AssetId ?? position?.AssetId;
  const followAsset = useLocationOfAsset(assetId);
  const isAssetLoading = useRecordOfRoute('asset', assetId, followAsset);
  const asset = findAsset(store, assetId);

  const isLoading = isAssetLoading || isPositionLoading;
  return useMemo(() => ({ asset, position, isLoading }), [asset, position, isLoading]);
}

function findAsset({ currentAsset, assetLists }: AssetStore, id?: string): AssetItem | undefined {
  if (currentAsset?.Id === id) return currentAsset;
  return assetLists[AllAssetsListKey]?.find(({ Id }) => Id === id);
}

const setCurrentActions = {
  asset: [assetCacheSlice.setCurrentAsset, assetsSlice.setCurrentAsset],
  position: [assetCacheSlice.setCurrentPosition, assetsSlice.setCurrentPosition],
};

/**
 * Makes the record with this id the current one of its kind. True until it is loaded, or the service has
 * refused it. A bad connection says nothing about it: then it is asked for again.
 */
function useRecordOfRoute(
  kind: 'asset' | 'position',
  id: string | undefined,
  onLoaded?: (asset: Asset) => void,
): boolean {
  const { dispatch, getState } = useStore<StoreState>();
  const { doRequest } = useRequest(requestGetAsset);
  const [settledId, setSettledId] = useState<string>();
  const [latestId, setLatestId] = useState(id);
  const idOfRoute = useRef(id);

  if (latestId !== id) {
    setLatestId(id);
    // The user may come back to a record before that of another route has settled.
    setSettledId(undefined);
  }

  const setCurrent = (asset?: Asset, isEventualConsistent = false) => {
    for (const setInSlice of setCurrentActions[kind]) {
      dispatch(setInSlice({ asset, isEventualConsistent }));
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another route takes it away
  useEffect(() => {
    idOfRoute.current = id;
    setCurrent(undefined);
  }, [id]);

  const load = async () => {
    const paths = parseAssetId(id);
    if (!paths) return setSettledId(id);
    const changedBefore = getShown(getState(), kind).changed;
    try {
      const { Asset: asset } = await doRequest(paths);
      const shown = getShown(getState(), kind);
      // The user has changed something since the service was asked.
      if (shown.id === id && shown.changed !== changedBefore) return setSettledId(id);
      const { currentLocationId } = getState().locations;
      if (currentLocationId) {
        const change = {
          sitePath: toSitePath(currentLocationId),
          asset,
          parentAssetId: kind === 'position' ? toPositionItem(asset).AssetId : undefined,
          isEventualConsistent: true,
        };
        dispatch(assetCacheSlice.updateAsset(change));
        dispatch(assetsSlice.updateAsset(change));
      }
      // The user may have gone on while the answer was under way.
      if (idOfRoute.current === id) {
        setCurrent(withAssetsPagePath(asset), true);
        onLoaded?.(asset);
      }
      setSettledId(id);
    } catch (error) {
      if (isCancelled(error)) return;
      if (isRefusal(error)) setSettledId(id);
      throw error;
    }
  };
  const isSettled = settledId === id;
  useAutoRefresh(load, { enabled: kind === 'position' || !isSettled, restartOn: [id] });

  return id !== undefined && !isSettled;
}

/** The open record, and when the user last changed any. */
function getShown({ assets, assetCache }: StoreState, kind: 'asset' | 'position') {
  const lists = isFeatureFlagEnabled('listAssetsRework') ? assets : assetCache;
  const record = kind === 'asset' ? lists.currentAsset : lists.currentPosition;
  return { id: record && toAssetId(record), changed: lists.lastPatchTimestamp };
}

/** Fills the list of an asset's positions when a position was opened without it. */
function useMissingPositions({ positionLists }: AssetStore, assetId: string | undefined): void {
  const { doRequest } = useRequest(requestListPositions);
  const paths = parseAssetId(assetId);
  const isMissing =
    isFeatureFlagEnabled('listAssetsRework') &&
    paths !== undefined &&
    !positionLists[getAssetsPagePath(paths)];

  // biome-ignore lint/correctness/useExhaustiveDependencies: one attempt for each asset
  useEffect(() => {
    if (!isMissing) return;
    doRequest(paths).catch((error) => console.debug(getApiErrorMessage(error)));
  }, [isMissing, assetId]);
}

/**
 * Takes the user along to the location of the asset that was opened, unless the user works in the
 * project as a whole.
 */
function useLocationOfAsset(assetId: string | undefined): (asset: Asset) => void {
  const dispatch = useStoreDispatch();
  const currentLocationId = useStoreSelector(({ locations }) => locations.currentLocationId);
  const rootLocation = useProjectRootLocation();
  const [opened, setOpened] = useState<{ assetId?: string; locationId?: string }>();

  useEffect(() => {
    if (!opened || !rootLocation) return;
    setOpened(undefined);
    if (opened.assetId !== assetId || currentLocationId === rootLocation.Id) return;
    dispatch(setCurrentLocationId({ locationId: opened.locationId }));
  }, [opened, rootLocation, assetId, currentLocationId, dispatch]);

  return ({ ParentId, SitePath }) =>
    setOpened({
      assetId,
      locationId: isFeatureFlagEnabled('listAssetsRework') ? ParentId : toLocationId(SitePath),
    });
}
