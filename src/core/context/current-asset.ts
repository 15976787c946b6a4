import { useEffect, useMemo, useRef } from 'react';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { getAssetParentLocationId } from '../domain/asset-location.ts';
import type { Asset, AssetItem, PositionItem } from '../domain/assets.ts';
import { isFeatureFlagEnabled } from '../domain/flags.ts';
import {
  getAssetsPagePath,
  getParentAssetId,
  isPathOrBelow,
  parseAssetId,
  toSitePath,
} from '../domain/ids.ts';
import { getSteadyTime } from '../platform/platform.ts';
import { requestGetAsset, requestListPositions } from '../service/assets.ts';
import { isRefusal, isUnknownRecord } from '../service/errors.ts';
import { getAssetItem, getPositionItem, useAssetLists } from '../service/use-asset-store.ts';
import { useAutoRefresh } from '../service/use-auto-refresh.ts';
import { useRequest } from '../service/use-request.ts';
import { useStoreDispatch, useStoreSelector } from '../store/hooks.ts';
import { deleteAsset, findAsset } from '../store/slices/asset-lists.ts';
import { setCurrentLocationId } from '../store/slices/locations.ts';
import { useProjectRootLocation } from './access.ts';

export interface CurrentAssetAndPosition {
  asset?: AssetItem;
  position?: PositionItem;
  /** Nothing is known yet of one of them. */
  isLoading: boolean;
}

/** The asset and the position that the route names, as far as they are known. Both are kept fresh. */
export function useCurrentAssetAndPosition(): CurrentAssetAndPosition {
  const { AssetId, PositionId } = useStoreSelector(({ pathContext }) => pathContext);
  const assetId = AssetId ?? getParentAssetId(PositionId);
  const position = useRecord(PositionId, true);
  const asset = useRecord(assetId, AssetId !== undefined);
  useMissingPositions(PositionId && assetId);

  const assetItem = asset.record && getAssetItem(asset.record);
  const positionItem = position.record && getPositionItem(position.record);
  useLocationOfAsset(assetItem);

  const isLoading = asset.isLoading || position.isLoading;
  return useMemo(
    () => ({ asset: assetItem, position: positionItem, isLoading }),
    [assetItem, positionItem, isLoading],
  );
}

/**
 * What is known of a record, at once and then by the service. A bad connection says nothing about it: then
 * the service is asked again.
 */
function useRecord(
  id: string | undefined,
  isKeptFresh: boolean,
): { record?: Asset; isLoading: boolean } {
  const dispatch = useStoreDispatch();
  const lists = useAssetLists();
  const { doRequest } = useRequest(requestGetAsset);
  const paths = useMemo(() => parseAssetId(id), [id]);
  const record = useMemo(() => paths && findAsset(lists, paths), [lists, paths]);
  const isLoading = paths !== undefined && record === undefined;

  const isGone = useLatestCallback(
    (error: unknown) => isUnknownRecord(error) || (isLoading && isRefusal(error)),
  );
  const load = async () => {
    if (!paths) return;
    const askedAt = getSteadyTime();
    try {
      await doRequest(paths);
    } catch (error) {
      if (isGone(error)) dispatch(deleteAsset({ asset: paths, askedAt }));
      throw error;
    }
  };
  useAutoRefresh(load, { enabled: isKeptFresh || isLoading, restartOn: [id] });
  return { record: record ?? undefined, isLoading };
}

/** Fills the list of an asset's positions when a position was opened without it. */
function useMissingPositions(assetId: string | undefined): void {
  const { positionLists } = useAssetLists();
  const { doRequest } = useRequest(requestListPositions);
  const paths = parseAssetId(assetId);
  const isMissing =
    isFeatureFlagEnabled('listAssetsRework') &&
    paths !== undefined &&
    !positionLists[getAssetsPagePath(paths)];
  const load = async () => {
    if (isMissing) await doRequest(paths);
  };
  useAutoRefresh(load, { enabled: isMissing, restartOn: [assetId] });
}

/**
 * Takes the user along to the location of the asset that was opened, unless the list that the user works
 * with holds that one as well: at the top of the project it always does.
 */
function useLocationOfAsset(asset: AssetItem | undefined): void {
  const dispatch = useStoreDispatch();
  const currentLocationId = useStoreSelector(({ locations }) => locations.currentLocationId);
  const rootId = useProjectRootLocation()?.Id;
  const followedId = useRef<string>(undefined);

  useEffect(() => {
    if (followedId.current === asset?.Id || !rootId || !currentLocationId) return;
    followedId.current = asset?.Id;
    if (!asset || currentLocationId === rootId) return;
    const locationId = getAssetParentLocationId(asset) ?? '';
    // The older lists hold all that lies below.
    const isListed =
      !isFeatureFlagEnabled('listAssetsRework') &&
      isPathOrBelow(toSitePath(locationId), toSitePath(currentLocationId));
    if (!isListed) dispatch(setCurrentLocationId({ locationId }));
  }, [asset, rootId, currentLocationId, dispatch]);
}
