// The state of an asset follows from those of its positions.
import { AssetStates } from './asset-states.ts';
import type { Asset, AssetItem, AssetState, ConnectivityState, PositionItem } from './assets.ts';
import { getAssetsPagePath, parseAssetId } from './ids.ts';

type Health = Pick<Asset, 'State' | 'ConnectivityState'>;

export type AssetStateCounts = Record<AssetState | 'OFFLINE', number>;

/** What is offline counts twice, unless it has no sensor that could be. */
export function countAssetStates(records: readonly Health[]): AssetStateCounts {
  const counts = Object.fromEntries(
    [...AssetStates, 'OFFLINE'].map((state) => [state, 0]),
  ) as AssetStateCounts;
  for (const { State, ConnectivityState } of records) {
    if (State) counts[State] += 1;
    if (ConnectivityState === 'OFFLINE' && State !== 'UNKNOWN') counts.OFFLINE += 1;
  }
  return counts;
}

export interface AssetDisplayState {
  assetState: AssetState;
  connectivityState: ConnectivityState;
}

/** The worst state there is; one that is offline is enough for all. */
export function summarizeStateCounts(counts: AssetStateCounts): AssetDisplayState {
  return {
    assetState: AssetStates.find((state) => counts[state] > 0) ?? 'UNKNOWN',
    connectivityState: counts.OFFLINE > 0 ? 'OFFLINE' : 'ONLINE',
  };
}

/** The same for every asset, so that its readers see no change. */
const noPositions: PositionItem[] = [];

/** Every change of a position asks for those of all assets, and there may be thousands. */
const listKeys = new WeakMap<object, string>();

export function getAssetPositions(
  positionLists: Record<string, PositionItem[]>,
  asset?: Pick<AssetItem, 'Id'>,
): PositionItem[] {
  if (!asset) return noPositions;
  let key = listKeys.get(asset);
  if (key === undefined) {
    const paths = parseAssetId(asset.Id);
    key = paths ? getAssetsPagePath(paths) : '';
    listKeys.set(asset, key);
  }
  return positionLists[key] ?? noPositions;
}

/** For assets that the service lists without a state of their own. */
export function aggregateAssetState(
  positionLists: Record<string, PositionItem[]>,
  asset: Pick<AssetItem, 'Id' | 'DisplayName'>,
): AssetDisplayState & Pick<AssetItem, 'Id' | 'DisplayName'> {
  const counts = countAssetStates(getAssetPositions(positionLists, asset));
  return { ...summarizeStateCounts(counts), DisplayName: asset.DisplayName, Id: asset.Id };
}
