// Asset lists as the service's first generation tells them: all assets and positions of a site and of
// those below it at once, and the state of an asset left to its positions.
import type { UnknownAction } from '@reduxjs/toolkit';
import { isFeatureFlagEnabled } from '../../domain/flags.ts';
import { getAssetListKey, getAssetsPagePath, isPathOrBelow } from '../../domain/ids.ts';
import { groupBy, mergeById } from '../../domain/lists.ts';
import { type Generation, reduceAssetLists } from './asset-list-changes.ts';
import {
  type AssetListsState,
  getListedSite,
  initialState,
  isPosition,
  isPositionListKey,
} from './asset-lists.ts';

const firstGeneration: Generation = {
  isListed: (asset, key) => key === getAssetListKey(asset),

  readSite(state, { SitePath = '', AssetList, coverage }) {
    const askedKey = getAssetsPagePath({ SitePath });
    const lists = groupBy(AssetList, getAssetListKey);
    lists[askedKey] ??= [];
    if (coverage === 'whole') {
      // What it does not name has gone.
      const known = Object.keys({ ...state.assetLists, ...state.positionLists });
      const below = known.filter((key) => isPathOrBelow(getListedSite(key), SitePath));
      const assets = AssetList.filter((asset) => !isPosition(asset)).map(getAssetsPagePath);
      for (const key of [...below, ...assets]) lists[key] ??= [];
    } else {
      // It may have come to some of an asset's positions only, unless it names as many as there are.
      const counts = new Map(
        AssetList.map((asset) => [getAssetsPagePath(asset), asset.AssetPositionCount]),
      );
      for (const [key, count] of counts) if (count === 0) lists[key] ??= [];
      for (const [key, list] of Object.entries(lists)) {
        const known = isPositionListKey(key) && state.positionLists[key];
        if (known && counts.get(key) !== list.length) {
          lists[key] = mergeById(known, list, getAssetsPagePath);
        }
      }
    }
    const told = Object.entries(lists);
    const ofAssets = told.filter(([key]) => !isPositionListKey(key));
    return {
      assetLists: Object.fromEntries(ofAssets),
      positionLists: Object.fromEntries(told.filter(([key]) => isPositionListKey(key))),
      // Of the sites below it may have come to a few assets only.
      coverage: Object.fromEntries(
        ofAssets.map(([key]) => [
          key,
          coverage === 'whole' || key === askedKey ? coverage : undefined,
        ]),
      ),
    };
  },
};

/** Changes only while the flag for the reworked lists is off. With it, the slice `assets` does. */
export function assetCache(state = initialState, action: UnknownAction): AssetListsState {
  if (isFeatureFlagEnabled('listAssetsRework')) return state;
  return reduceAssetLists(state, action, firstGeneration);
}
