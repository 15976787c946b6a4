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
    assetLists: mapValues(assetLists, toAssetItems),
    positionLists: mapValues(positionLists, toPositionItems),
  };
}

// An unchanged list gives the same items again, so that only what changed is drawn anew.
const toAssetItems = weakMapMemoize((assets: Asset[]) => assets.map(toAssetItem));
const toPositionItems = weakMapMemoize((positions: Asset[]) => positions.map(toPositionItem));

function mapValues<From, To>(
  record: Record<string, From>,
  convert: (value: From) => To,
): Record<string, To> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, convert(value)]));
}
