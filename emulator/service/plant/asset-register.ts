/*
 * Stores the assets and positions of a plant in one map and derives the state of each asset from
 * its positions. Saving and deleting only mark the map as changed; the next read rolls up the
 * states and sorts once, however many changes came before. All reads go through "all", so they see
 * derived states and the same order.
 */
import type { Asset, AssetState } from '../../../src/core/domain/assets.ts';
import { toAssetId, toLocationId } from '../../../src/core/domain/ids.ts';
import { type AssetKey, getParentPath, isPositionPath } from '../paths.ts';

/** An asset or a position; its class is known by its id alone. */
export type AssetRecord = Omit<Asset, 'IsoClass' | 'AssetClassName' | 'Path'> & {
  /**
   * Required here, since rolling up and sorting rank every record by its state.
   */
  State: AssetState;
  ParentId: string;
};

/** Worst first. */
const states: AssetState[] = ['ALARM', 'WARNING', 'NEEDS_MAINTENANCE', 'HEALTHY', 'UNKNOWN'];

/** All assets and positions. An asset is in the state of its worst position. */
export class AssetRegister {
  #records = new Map<string, AssetRecord>();
  #isChanged = false;

  /** By id: the worst state first, offline before online, ids from the end of the alphabet. */
  get all(): ReadonlyMap<string, AssetRecord> {
    // Read "all" again after a change. A map obtained earlier receives the saved record, but
    // neither the new order nor the new states.
    if (this.#isChanged) {
      this.#records = sort(rollUp(this.#records));
      this.#isChanged = false;
    }
    return this.#records;
  }

  find(key: AssetKey): AssetRecord | undefined {
    return this.all.get(toAssetId(key));
  }

  /** The assets that belong to a site, without their positions. */
  getAssetsOf(sitePath: string): AssetRecord[] {
    // Positions have the same ParentId as their asset, so the path must tell them apart.
    const locationId = toLocationId(sitePath);
    return [...this.all.values()].filter(
      ({ ParentId, AssetPath }) => ParentId === locationId && !isPositionPath(AssetPath),
    );
  }

  getPositions({ SitePath, AssetPath }: AssetKey): AssetRecord[] {
    // The site is compared too, because assets on different sites may have equal paths.
    return [...this.all.values()].filter(
      (record) => record.SitePath === SitePath && getParentPath(record.AssetPath) === AssetPath,
    );
  }

  save(record: AssetRecord): void {
    // Replaces the whole record without merging. A state saved on an asset lasts only until the
    // next read derives it anew.
    this.#records.set(toAssetId(record), record);
    this.#isChanged = true;
  }

  delete(key: AssetKey): void {
    // Only this record goes; the positions of an asset need their own calls.
    this.#records.delete(toAssetId(key));
    this.#isChanged = true;
  }
}

type Entry = [id: string, record: AssetRecord];

function rollUp(records: ReadonlyMap<string, AssetRecord>): Entry[] {
  // Grouped in one pass, to spare a search through all records for each asset.
  const positions = new Map<string, AssetRecord[]>();
  for (const record of records.values()) {
    if (!isPositionPath(record.AssetPath)) continue;
    const assetPath = record.SitePath + getParentPath(record.AssetPath);
    const siblings = positions.get(assetPath);
    if (siblings) siblings.push(record);
    else positions.set(assetPath, [record]);
  }
  return [...records].map(([id, record]) => {
    if (isPositionPath(record.AssetPath)) return [id, record];
    return [id, summarize(record, positions.get(record.SitePath + record.AssetPath))];
  });
}

function summarize(asset: AssetRecord, positions: AssetRecord[] = []): AssetRecord {
  // Starts at UNKNOWN, the last index, which an asset without positions keeps. HEALTHY (3) and
  // WARNING (1) give 1, so the asset is in WARNING.
  let worst = states.length - 1;
  let isOffline = false;
  for (const { State, ConnectivityState } of positions) {
    worst = Math.min(worst, states.indexOf(State));
    // A position in state UNKNOWN doesn't make its asset offline.
    isOffline ||= State !== 'UNKNOWN' && ConnectivityState === 'OFFLINE';
  }
  const State = states[worst] ?? 'UNKNOWN';
  const ConnectivityState = isOffline ? 'OFFLINE' : 'ONLINE';
  const AssetPositionCount = positions.length;
  // Thousands of copies would cost more than all the rest.
  const isSame =
    asset.State === State &&
    asset.ConnectivityState === ConnectivityState &&
    asset.AssetPositionCount === AssetPositionCount;
  return isSame ? asset : { ...asset, State, ConnectivityState, AssetPositionCount };
}

function sort(entries: Entry[]): Map<string, AssetRecord> {
  // Doubling leaves room for the connection between two states: ALARM ranks -1 offline and 0
  // online, WARNING 1 and 2.
  const getRank = ({ State, ConnectivityState }: AssetRecord) =>
    2 * states.indexOf(State) - (ConnectivityState === 'OFFLINE' ? 1 : 0);
  entries.sort(
    ([id, record], [otherId, other]) => getRank(record) - getRank(other) || (id < otherId ? 1 : -1),
  );
  // A Map keeps the order of insertion, so the sorting survives in it.
  return new Map(entries);
}
