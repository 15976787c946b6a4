/*
 * Builds the comparators that put assets and positions in order. Each item is first reduced to a
 * sort record, from its own state or from that of its positions, and both ways share one
 * comparison, so the lists agree on what comes first.
 */
import { type AssetDisplayState, aggregateAssetState } from './asset-health.ts';
import { getAssetStateInfo } from './asset-states.ts';
import type { AssetItem, PositionItem } from './assets.ts';

type AssetSortRecord = AssetDisplayState & Pick<AssetItem, 'DisplayName' | 'Id'>;

function assetSortRecord(
  asset: Pick<AssetItem, 'State' | 'ConnectivityState' | 'DisplayName' | 'Id'>,
): AssetSortRecord {
  return {
    assetState: asset.State ?? 'UNKNOWN',
    connectivityState: asset.ConnectivityState ?? 'ONLINE',
    DisplayName: asset.DisplayName,
    Id: asset.Id,
  };
}

/** The worst first, offline before online, then by name. */
function compareAssetSortRecords(a: AssetSortRecord, b: AssetSortRecord): number {
  // A difference of 0 falls through to the next criterion; ALARM against HEALTHY gives 1 - 4 = -3
  // and settles it at once.
  return (
    getAssetStateInfo(a.assetState).priority - getAssetStateInfo(b.assetState).priority ||
    getConnectivityRank(a) - getConnectivityRank(b) ||
    compareDisplayNames(a, b) ||
    compareIds(a, b)
  );
}

const getConnectivityRank = ({ connectivityState }: AssetDisplayState) =>
  connectivityState === 'OFFLINE' ? 0 : 1;

/**
 * Plain string comparison, which gives items of the same name a fixed order whatever order they
 * arrive in.
 */
function compareIds(a: AssetSortRecord, b: AssetSortRecord): number {
  if (a.Id === b.Id) return 0;
  return a.Id < b.Id ? -1 : 1;
}

// Made once: `localeCompare` would look its rules up at each call.
const collator = new Intl.Collator();

interface Named {
  DisplayName: string;
}

export function compareDisplayNames(a: Named, b: Named): number {
  return collator.compare(a.DisplayName.normalize(), b.DisplayName.normalize());
}

export function sortByDisplayName<Item extends Named>(items: readonly Item[]): Item[] {
  // Returns a new array, so the caller's list keeps its order.
  return items.toSorted(compareDisplayNames);
}

export function byAssetState() {
  return (a: AssetItem | PositionItem, b: AssetItem | PositionItem) =>
    compareAssetSortRecords(assetSortRecord(a), assetSortRecord(b));
}

/** For assets without a state of their own. */
export function byAggregatedAssetState(positionLists: Record<string, PositionItem[]>) {
  // A sort compares each asset several times, so its positions are counted once and the record
  // kept. The records are never refreshed: once the position lists change, a new comparator is
  // needed.
  const records = new Map<AssetItem, AssetSortRecord>();
  const getRecord = (asset: AssetItem) => {
    const record = records.get(asset) ?? aggregateAssetState(positionLists, asset);
    records.set(asset, record);
    return record;
  };
  return (a: AssetItem, b: AssetItem) => compareAssetSortRecords(getRecord(a), getRecord(b));
}
