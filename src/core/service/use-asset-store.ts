import { weakMapMemoize } from '@reduxjs/toolkit';
import { useMemo } from 'react';
import { type Asset, toAssetItem, toPositionItem } from '../domain/assets.ts';
import { isFeatureFlagEnabled } from '../domain/flags.ts';
import { mapValues } from '../domain/lists.ts';
import { useStoreSelector } from '../store/hooks.ts';
import type { AssetListsState } from '../store/slices/asset-lists.ts';

/** The lists that are in use. */
export function useAssetLists(): AssetListsState {
  const isReworked = isFeatureFlagEnabled('listAssetsRework');
  return useStoreSelector((state) => (isReworked ? state.assets : state.assetCache));
}

/** What the store holds of assets and positions, as screens show them. */
export function useAssetStore() {
  const { assetFilter, coverage, assetLists, positionLists } = useAssetLists();
  return useMemo(
    () => ({
      assetFilter,
      coverage,
      assetLists: toAssetItemLists(assetLists),
      positionLists: toPositionItemLists(positionLists),
    }),
    [assetFilter, coverage, assetLists, positionLists],
  );
}

// What is unchanged gives the same again, so that only the rest is sorted and drawn anew.
export const getAssetItem = weakMapMemoize(toAssetItem);
const toAssetItems = weakMapMemoize((assets: Asset[]) =>
  assets.map((asset) => getAssetItem(asset)),
);
const toAssetItemLists = weakMapMemoize((lists: Record<string, Asset[]>) =>
  mapValues(lists, toAssetItems),
);
export const getPositionItem = weakMapMemoize(toPositionItem);
const toPositionItems = weakMapMemoize((positions: Asset[]) =>
  positions.map((position) => getPositionItem(position)),
);
const toPositionItemLists = weakMapMemoize((lists: Record<string, Asset[]>) =>
  mapValues(lists, toPositionItems),
);
