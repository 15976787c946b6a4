// How the lists of both generations take over what the user does and what the service tells. The newest
// question wins, and a change of the user's counts as newer than it is: the service takes a moment to
// know of it. An example, in seconds:
//
//   1  The service is asked for the assets of a site.
//   2  The user renames "Pump 1" to "Main pump". What was `known` of it becomes a `record` with the new
//      name, `since` 7. It takes the asset's place wherever that is `listed`.
//   3  The service answers. The lists as `told` say "Pump 1", but they are as of 1. The record is newer
//      and takes its place in them as well: "Main pump" is still `shown`.
//   8  The service is asked once more. What it tells now is newer than the record, which is forgotten.
import type { UnknownAction } from '@reduxjs/toolkit';
import { type Asset, toKnownAsset } from '../../domain/assets.ts';
import {
  type AssetPaths,
  getAssetListKey,
  getAssetsPagePath,
  getParentAssetPath,
} from '../../domain/ids.ts';
import { mapValues } from '../../domain/lists.ts';
import { getSteadyTime } from '../../platform/platform.ts';
import { keepUnchanged } from '../keep-unchanged.ts';
import {
  type AssetLists,
  type AssetListsState,
  type AssetPage,
  changeAsset,
  deleteAsset,
  findAsset,
  findListed,
  isPosition,
  type KnownRecord,
  type ListCoverage,
  setAssets,
  updateAsset,
  updateAssetDeletePositions,
} from './asset-lists.ts';

/** What the lists of one generation have of their own. */
export interface Generation {
  /** The lists that an answer for a site tells of, as they are from now on. */
  readSite: (state: AssetListsState, page: KnownPage) => Partial<AssetLists>;
  /** Whether an asset belongs into a list; some keep what they have, given as `listed`. */
  isListed: (asset: Asset, key: string, state: AssetListsState, listed?: Asset) => boolean;
  /** Lists of assets descend by it. Without it their order says nothing. */
  getOrderKey?: (asset: Asset) => string;
  /** An asset as its positions make it. When just one of them was told, another may be worse by now. */
  followPositions?: (asset: Asset, positions: Asset[], isOneTold: boolean) => Asset;
}

export interface KnownPage extends AssetPage {
  AssetList: Asset[];
  coverage: ListCoverage;
  askedAt: number;
}

const PatchWindowMs = 5000;

export function reduceAssetLists(
  state: AssetListsState,
  action: UnknownAction,
  generation: Generation,
): AssetListsState {
  if (updateAsset.match(action)) {
    const { asset, askedAt } = action.payload;
    return showRecord(state, generation, asset, toKnownAsset(asset), askedAt);
  }
  if (deleteAsset.match(action)) {
    const { asset, askedAt } = action.payload;
    return showRecord(state, generation, asset, null, askedAt);
  }
  if (changeAsset.match(action)) {
    const { asset, change } = action.payload;
    const known = findAsset(state, asset);
    return known ? showRecord(state, generation, asset, { ...known, ...change }) : state;
  }
  if (updateAssetDeletePositions.match(action)) {
    const positions = state.positionLists[getAssetsPagePath(action.payload.asset)] ?? [];
    return positions.reduce(
      (before, position) => showRecord(before, generation, position, null),
      state,
    );
  }
  if (setAssets.match(action)) {
    const page = toKnownPage(action.payload);
    const { SitePath = '', AssetPath, AssetList, coverage, askedAt } = page;
    const key = getAssetsPagePath({ SitePath, AssetPath });
    const told = AssetPath
      ? { positionLists: { [key]: AssetList }, coverage: { [key]: coverage } }
      : generation.readSite(state, page);
    return showLists(state, generation, told, askedAt);
  }
  return state;
}

export const toKnownPage = (page: AssetPage): KnownPage => ({
  ...page,
  AssetList: page.AssetList.map(toKnownAsset),
  coverage: page.hasNextToken ? 'part' : 'whole',
  askedAt: page.askedAt ?? getSteadyTime(),
});

/** Takes over what became known of one record, unless something newer is known. Null: it has gone. */
function showRecord(
  state: AssetListsState,
  generation: Generation,
  { SitePath, AssetPath }: AssetPaths,
  asset: Asset | null,
  askedAt?: number,
): AssetListsState {
  const Path = getAssetsPagePath({ SitePath, AssetPath });
  const since = askedAt ?? getSteadyTime() + PatchWindowMs;
  if ((state.records[Path]?.since ?? 0) > since) return state;

  const known = findAsset(state, { SitePath, AssetPath });
  const record = { SitePath, AssetPath, asset: keepUnchanged(known ?? null, asset), since };
  const shown = {
    ...state,
    ...placeRecord(state, record, state, generation),
    records: { ...state.records, [Path]: record },
  };
  return isPosition(record) ? followPositions(shown, generation, record, askedAt) : shown;
}

/** Gives an asset what follows from a change of one of its positions, once all of them are known. */
function followPositions(
  state: AssetListsState,
  generation: Generation,
  { SitePath, AssetPath }: AssetPaths,
  askedAt?: number,
): AssetListsState {
  const paths = { SitePath, AssetPath: getParentAssetPath(AssetPath) };
  const asset = findAsset(state, paths);
  const positions = state.positionLists[getAssetsPagePath(paths)];
  if (!asset || !positions || !generation.followPositions) return state;
  const changed = generation.followPositions(asset, positions, askedAt !== undefined);
  return changed === asset ? state : showRecord(state, generation, paths, changed, askedAt);
}

/** The lists with a record where it belongs, and nowhere else. It begins no list that nobody has told. */
function placeRecord(
  lists: AssetLists,
  record: KnownRecord,
  state: AssetListsState,
  generation: Generation,
): AssetLists {
  const { asset, since } = record;
  const Path = getAssetsPagePath(record);
  const getOrderKey = isPosition(record) ? undefined : generation.getOrderKey;

  function place(list: Asset[], key: string): Asset[] {
    const index = list.findIndex((listed) => listed.Path === Path);
    const listed = list[index];
    const belongs = asset && (isPosition(asset) || generation.isListed(asset, key, state, listed));
    if (belongs && listed && getOrderKey?.(listed) === getOrderKey?.(asset)) {
      return list.with(index, asset);
    }
    const others = listed ? list.toSpliced(index, 1) : list;
    // A newer list would have it, if it was still there.
    const isMissing = !listed && (state.askedAt[key] ?? 0) > since;
    if (!belongs || isMissing) return others;
    return insert(others, asset, lists.coverage[key] !== 'part', getOrderKey);
  }

  if (!isPosition(record)) return { ...lists, assetLists: mapValues(lists.assetLists, place) };
  const key = getAssetListKey(record);
  const positions = lists.positionLists[key];
  if (!positions) return lists;
  return { ...lists, positionLists: { ...lists.positionLists, [key]: place(positions, key) } };
}

/** Puts an asset where it belongs. At the end that is only known of a list that is whole. */
function insert(
  list: Asset[],
  asset: Asset,
  isListWhole: boolean,
  getOrderKey?: (asset: Asset) => string,
): Asset[] {
  if (!getOrderKey) return [...list, asset];
  const orderKey = getOrderKey(asset);
  const index = list.findIndex((listed) => getOrderKey(listed) <= orderKey);
  if (index < 0) return isListWhole ? [...list, asset] : list;
  return list.toSpliced(index, 0, asset);
}

/** Takes over lists as the service has told them, but for what is known better by now. */
export function showLists(
  state: AssetListsState,
  generation: Generation,
  { assetLists = {}, positionLists = {}, coverage = {} }: Partial<AssetLists>,
  askedAt: number,
): AssetListsState {
  const pickNewest = <Value>(record: Record<string, Value>): Record<string, Value> =>
    Object.fromEntries(
      Object.entries(record).filter(([key]) => (state.askedAt[key] ?? 0) <= askedAt),
    );
  const told: AssetLists = {
    assetLists: pickNewest(assetLists),
    positionLists: pickNewest(positionLists),
    coverage: pickNewest(coverage),
  };

  const records = Object.entries(state.records);
  const isNewer = (record: KnownRecord) => record.since >= askedAt;
  const lists = records
    .filter(([, record]) => isNewer(record))
    .reduce((before, [, record]) => placeRecord(before, record, state, generation), told);
  return {
    ...state,
    assetLists: { ...state.assetLists, ...lists.assetLists },
    positionLists: { ...state.positionLists, ...lists.positionLists },
    coverage: { ...state.coverage, ...lists.coverage },
    askedAt: {
      ...state.askedAt,
      ...mapValues({ ...told.assetLists, ...told.positionLists }, () => askedAt),
    },
    // The lists know the others as well, or better.
    records: Object.fromEntries(
      records.filter(([, record]) => isNewer(record) || !findListed(told, record)),
    ),
  };
}
