import { weakMapMemoize } from '@reduxjs/toolkit';
import { useMemo } from 'react';
import { type Asset, toAssetItem, toPositionItem } from '../domain/assets.ts';
import { isFeatureFlagEnabled } from '../domain/flags.ts';
import { useStoreSelector } from '../store/hooks.ts';
import type { AssetListsState } from '../store/slices/assets.ts';

export type AssetStore = ReturnType<typeof toAssetStore>;

/** What the store holds of assets and positions, as screens show them. */
export function useAssetStore(): AssetStore {
  const isReworked = isFeatureFlagEnabled('listAssetsRework');
  const lists = useStoreSelector((state) => (isReworked ? state.assets : state.assetCache));
  return useMemo(() => toAssetStore(lists), [lists]);
}

function toAssetStore({
  currentAsset,
  currentPosition,
  assetLists,
  positionLists,
  ...rest
}: AssetListsState) {
  return {
    ...rest,
    currentAsset: currentAsset && toAssetItem(currentAsset),
    currentPosition: currentPosition && toPositionItem(currentPosition),
    assetLists: toAssetItemLists(assetLists),
    positionLists: toPositionItemLists(positionLists),
  };
}

// What is unchanged gives the same again, so that only the rest is sorted and drawn anew.
const toAssetItems = weakMapMemoize((assets: Asset[]) => assets.map(toAssetItem));
const toAssetItemLists = weakMapMemoize((lists: Record<string, Asset[]>) =>
  mapValues(lists, toAssetItems),
);
const toPositionItems = weakMapMemoize((positions: Asset[]) => positions.map(toPositionItem));
const toPositionItemLists = weakMapMemoize((lists: Record<string, Asset[]>) =>
  mapValues(lists, toPositionItems),
);

function mapValues<From, To>(
  record: Record<string, From>,
  convert: (value: From) => To,
): Record<string, To> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, convert(value)]));
}
