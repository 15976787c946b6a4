import { useMemo } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetPositions } from '../../core/domain/asset-health.ts';
import { byAssetState } from '../../core/domain/asset-order.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';

/** The positions of an asset that the store holds, the worst first. */
export function useSortedPositions(asset?: Pick<AssetItem, 'Id'>): PositionItem[] {
  const { positionLists } = useAppContext().assetsSlice;
  // The same list again until one of its records changes.
  const positions = getAssetPositions(positionLists, asset);
  return useMemo(() => positions.toSorted(byAssetState()), [positions]);
}
