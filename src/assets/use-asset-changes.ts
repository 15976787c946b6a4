/*
 * Carries confirmed edits and deletions of assets into the store. Each function it returns builds
 * one change object and dispatches it twice, to the asset cache slice and then to the assets
 * slice, so that both work from the same facts. A new kind of change needs both dispatches too.
 */
import { useMemo } from 'react';
import { useStore } from 'react-redux';
import type { Asset } from '../core/domain/assets.ts';
import { type AssetPaths, toSitePath } from '../core/domain/ids.ts';
import * as assetCache from '../core/store/slices/asset-cache.ts';
import * as assets from '../core/store/slices/assets.ts';
import type { StoreState } from '../core/store/state.ts';

/**
 * Shows in every list what the user has changed and the service has confirmed. The asset of a position
 * is named, so that its own state follows.
 */
export function useAssetChanges() {
  const { dispatch, getState } = useStore<StoreState>();
  return useMemo(() => {
    // Read when a change is shown, not when the component renders: the functions are memoised and
    // outlive a move to another location.
    const getSitePath = () => toSitePath(getState().locations.currentLocationId ?? '');
    return {
      showUpdated(asset: Asset, parentAssetId?: string) {
        const change = {
          sitePath: getSitePath(),
          asset,
          parentAssetId,
          isEventualConsistent: false,
        };
        dispatch(assetCache.updateAsset(change));
        dispatch(assets.updateAsset(change));
      },
      // A caller can name the site itself; the current one is looked up only when it is left out.
      // An empty parent id counts as no parent.
      showDeleted(asset: Asset, { sitePath = getSitePath(), parentAssetId = '' } = {}) {
        const change = { sitePath, asset, parentAssetId: parentAssetId || undefined };
        dispatch(assetCache.deleteAsset(change));
        dispatch(assets.deleteAsset(change));
      },
      /** The position has no sensor any more. */
      showWithoutSensor(position: AssetPaths, parentAssetId?: string) {
        // Only the two paths are promised here. The cast hides that from the compiler, so reducers
        // must not count on other fields of the position.
        const change = { sitePath: getSitePath(), position: position as Asset, parentAssetId };
        dispatch(assetCache.updatePositionDeleteSensor(change));
        dispatch(assets.updatePositionDeleteSensor(change));
      },
      showWithoutPositions(asset: Asset) {
        const change = { sitePath: getSitePath(), asset };
        dispatch(assetCache.updateAssetDeletePositions(change));
        dispatch(assets.updateAssetDeletePositions(change));
      },
    };
  }, [dispatch, getState]);
}
