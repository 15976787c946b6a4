// The reworked asset lists: held in order, the worst first, with each asset's state kept in step with
// its positions. The service takes a moment to know of a change, so what it lists by itself right
// after one is not believed.
import { createSlice, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import { countAssetStates, summarizeStateCounts } from '../../domain/asset-health.ts';
import { getAssetStateInfo } from '../../domain/asset-states.ts';
import type { Asset } from '../../domain/assets.ts';
import { isFeatureFlagEnabled } from '../../domain/flags.ts';
import {
  type AssetPaths,
  getAssetListKey,
  getAssetsPagePath,
  getParentAssetPath,
  parseAssetId,
  toAssetId,
  withAssetsPagePath,
} from '../../domain/ids.ts';
import {
  type AssetChange,
  type AssetListsState,
  type AssetPage,
  type AssetUpdate,
  appendPage,
  type FirstAssetPage,
  initialState,
  isOutdated,
  isSameAsset,
  markPatched,
  type OpenedRecord,
  removePositionSensor,
  syncCurrentAssetAndPosition,
  updateList,
  withoutDrafts,
} from './asset-lists.ts';

export type { AssetListsState } from './asset-lists.ts';

/** The assets of the whole project. */
export const AllAssetsListKey = '@all';
/** Those whose name contains the filter. */
export const SearchListKey = '@search';

/** How long a change of the user's outranks what the service lists by itself. */
const PatchWindowMs = 5000;

const slice = createSlice({
  name: 'assets',
  initialState,
  reducers: {
    setAssetFilter: (state, { payload }: PayloadAction<{ assetFilter?: string }>) => {
      if (!payload.assetFilter) state.assetLists[SearchListKey] = [];
      state.assetFilter = payload.assetFilter;
    },
    setCurrentAsset: (state, { payload }: PayloadAction<OpenedRecord>) => {
      if (isOverruled(state, state.currentAsset, payload)) return;
      state.currentAsset = payload.asset;
    },
    setCurrentPosition: (state, { payload }: PayloadAction<OpenedRecord>) => {
      if (isOverruled(state, state.currentPosition, payload)) return;
      state.currentPosition = payload.asset;
    },

    createAsset: (state, { payload }: PayloadAction<AssetChange>) => {
      const { sitePath, asset, parentAssetId } = payload;
      const areOthersKnown = state.positionLists[getAssetListKey(asset)] !== undefined;
      for (const key of listsShowing(asset, sitePath)) {
        if (!isOutsideSearch(state, key, asset)) {
          updateList(state, key, (list = []) =>
            insertSorted(list, withAssetsPagePath(asset), isWhole(state, key)),
          );
        }
      }
      rollUpPositionStates(state, asset.SitePath, parentAssetId, !areOthersKnown);
      markPatched(state);
    },
    updateAsset: (state, { payload }: PayloadAction<AssetUpdate>) => {
      const { sitePath, asset, parentAssetId, isEventualConsistent } = payload;
      if (isEventualConsistent && isWithinPatchWindow(state)) return;
      const record = withAssetsPagePath(asset);
      for (const key of listsShowing(asset, sitePath)) {
        changeInList(state, key, asset, () => record);
      }
      rollUpPositionStates(state, sitePath, parentAssetId, isEventualConsistent);
      if (!isEventualConsistent) markPatched(state);
      syncCurrentAssetAndPosition(state, record);
    },
    deleteAsset: (state, { payload }: PayloadAction<AssetChange>) => {
      removeFromLists(state, payload.asset, payload.sitePath);
      rollUpPositionStates(state, payload.sitePath, payload.parentAssetId);
      markPatched(state);
    },
    /** The sensor of a position was taken away. */
    updatePositionDeleteSensor: (
      state,
      { payload }: PayloadAction<{ sitePath?: string; parentAssetId?: string; position: Asset }>,
    ) => {
      const { sitePath, parentAssetId, position } = payload;
      removePositionSensor(state, position);
      rollUpPositionStates(state, sitePath, parentAssetId);
      markPatched(state);
    },
    /** All positions of an asset were deleted. */
    updateAssetDeletePositions: (state, { payload }: PayloadAction<AssetChange>) => {
      const { sitePath, asset } = payload;
      updateList(state, getAssetsPagePath(asset), () => []);
      rollUpPositionStates(state, sitePath, toAssetId(asset));
      markPatched(state);
    },

    /** The first page of a list. */
    setAssets: (state, { payload }: PayloadAction<FirstAssetPage>) => {
      if (payload.isAutoRefresh && isWithinPatchWindow(state)) return;
      if (isOutdated(state, payload)) return;
      const page = payload.AssetList.map(withAssetsPagePath);
      for (const key of listsFilledBy(payload)) {
        updateList(state, key, () => page.filter((asset) => !isOutsideSearch(state, key, asset)));
        if (!payload.AssetPath) setExpectNewPages(state, key, payload.hasNextToken);
      }
    },
    /** Each further page. */
    addAssets: (state, { payload }: PayloadAction<AssetPage>) => {
      const page = payload.AssetList.map(withAssetsPagePath);
      for (const key of listsFilledBy(payload)) {
        updateList(state, key, (list = []) =>
          appendPage(
            list,
            page.filter((asset) => payload.isSearch || !isOutsideSearch(state, key, asset)),
          ),
        );
        setExpectNewPages(state, key, payload.hasNextToken);
      }
    },

    /** The lists of these sites no longer hold, and are loaded anew. */
    removeAssets: (state, { payload }: PayloadAction<{ sitePaths: string[] }>) => {
      if (!isFeatureFlagEnabled('assetMovement')) return;
      for (const SitePath of payload.sitePaths) {
        for (const key of listsFilledBy({ SitePath })) updateList(state, key, () => []);
      }
    },
    /** The asset now belongs to another location. */
    moveAsset: (state, { payload }: PayloadAction<{ sourceSitePath: string; asset: Asset }>) => {
      if (!isFeatureFlagEnabled('assetMovement')) return;
      removeFromLists(state, payload.asset, payload.sourceSitePath);
      markPatched(state);
    },
  },
});

const siteListKey = (sitePath?: string) =>
  sitePath ? getAssetsPagePath({ SitePath: sitePath }) : AllAssetsListKey;

/** Every list that may show a record: a position has one. */
function listsShowing(
  { SitePath, AssetPath }: Pick<Asset, 'SitePath' | 'AssetPath'>,
  sitePath?: string,
): Iterable<string> {
  return getParentAssetPath(AssetPath)
    ? [getAssetListKey({ SitePath, AssetPath })]
    : new Set([siteListKey(sitePath), AllAssetsListKey, SearchListKey]);
}

/** The lists that an answer of the service tells of. */
function listsFilledBy({
  SitePath,
  AssetPath,
  isSearch,
}: Pick<FirstAssetPage, 'SitePath' | 'AssetPath' | 'isSearch'>): string[] {
  if (SitePath && AssetPath) return [getAssetsPagePath({ SitePath, AssetPath })];
  return isSearch ? [SearchListKey] : [siteListKey(SitePath), SearchListKey];
}

function isOutsideSearch({ assetFilter }: AssetListsState, key: string, asset: Asset): boolean {
  return key === SearchListKey && !(assetFilter && asset.DisplayName.includes(assetFilter));
}

function setExpectNewPages(state: AssetListsState, key: string, hasNextToken = false): void {
  state.expectNewPages = { ...state.expectNewPages, [key]: hasNextToken };
}

/** No further page will bring what belongs at the end. */
const isWhole = ({ expectNewPages }: AssetListsState, key: string) => !expectNewPages?.[key];

function isWithinPatchWindow({ lastPatchTimestamp }: AssetListsState): boolean {
  return lastPatchTimestamp !== undefined && Date.now() - lastPatchTimestamp <= PatchWindowMs;
}

/** Whether the open record stays as it is for now. */
function isOverruled(
  state: AssetListsState,
  open: Asset | undefined,
  { asset, isEventualConsistent }: OpenedRecord,
): boolean {
  return Boolean(
    isEventualConsistent && asset && isSameAsset(open, asset) && isWithinPatchWindow(state),
  );
}

const AssetStateOrderRank = {
  UNKNOWN: 1500,
  HEALTHY: 3000,
  NEEDS_MAINTENANCE: 4500,
  WARNING: 6000,
  ALARM: 7500,
};
const ConnectivityOrderRank = { ONLINE: 0, OFFLINE: 1 };

/** Lists descend by it: the worst state first, offline before online. */
function getAssetOrderKey(asset: Asset): string {
  const { State = 'UNKNOWN', ConnectivityState = 'ONLINE' } = asset;
  const connectivityRank = ConnectivityOrderRank[ConnectivityState];
  return `${AssetStateOrderRank[State]}|${connectivityRank}|${toAssetId(asset)}`;
}

/** Puts an asset where it belongs. At the end that is only known of a list that is whole. */
function insertSorted(list: Asset[], asset: Asset, isListWhole: boolean): Asset[] {
  const orderKey = getAssetOrderKey(asset);
  const index = list.findIndex((listed) => getAssetOrderKey(listed) <= orderKey);
  const next = list[index];
  if (!next) return isListWhole ? [...list, asset] : list;
  return getAssetOrderKey(next) === orderKey ? list : list.toSpliced(index, 0, asset);
}

/** An asset whose state changed gets a new place; a position keeps its own. */
function changeInList(
  state: AssetListsState,
  key: string,
  asset: AssetPaths,
  change: (listed: Asset) => Asset,
): void {
  updateList(state, key, (list) => {
    const index = list?.findIndex((listed) => isSameAsset(listed, asset)) ?? -1;
    const listed = list?.[index];
    if (!listed) return undefined;
    const changed = change(listed);
    const keepsPlace =
      getParentAssetPath(asset.AssetPath) || getAssetOrderKey(listed) === getAssetOrderKey(changed);
    return keepsPlace
      ? list.with(index, changed)
      : insertSorted(list.toSpliced(index, 1), changed, isWhole(state, key));
  });
}

function removeFromLists(state: AssetListsState, asset: Asset, sitePath?: string): void {
  for (const key of listsShowing(asset, sitePath)) {
    updateList(state, key, (list) => list?.filter((listed) => !isSameAsset(listed, asset)));
  }
}

/**
 * Gives an asset the state and the number of its positions, once these are loaded. Where just one of them
 * is known as it is now, another may be worse: then an asset never gets better by it.
 */
function rollUpPositionStates(
  state: AssetListsState,
  sitePath?: string,
  assetId?: string,
  isOneKnown = false,
): void {
  const asset = parseAssetId(assetId);
  const positions = asset?.AssetPath && state.positionLists[getAssetsPagePath(asset)];
  if (!positions) return;
  const { assetState, connectivityState } = summarizeStateCounts(countAssetStates(positions));
  const withHealth = (record: Asset): Asset => {
    const isBetter =
      getAssetStateInfo(assetState).priority > getAssetStateInfo(record.State).priority;
    if (isOneKnown && isBetter) return record;
    const changed: Asset = {
      ...record,
      State: assetState,
      ConnectivityState: connectivityState,
      AssetPositionCount: positions.length,
    };
    const isChanged =
      record.State !== changed.State ||
      record.ConnectivityState !== changed.ConnectivityState ||
      record.AssetPositionCount !== changed.AssetPositionCount;
    if (isChanged) markPatched(state);
    return isChanged ? changed : record;
  };

  const keys = [...listsShowing(asset, sitePath)];
  for (const key of keys) changeInList(state, key, asset, withHealth);

  const open = withoutDrafts(state.currentAsset);
  if (!open || !isSameAsset(open, asset)) return;
  const changed = withHealth(open);
  if (changed === open) return;
  state.currentAsset = changed;
  // Its new state may place it on a page that was loaded before it belonged there.
  for (const key of keys) {
    updateList(state, key, (list) =>
      !list || list.some((listed) => isSameAsset(listed, open)) || isOutsideSearch(state, key, open)
        ? undefined
        : insertSorted(list, changed, isWhole(state, key)),
    );
  }
}

export const {
  setAssetFilter,
  setCurrentAsset,
  setCurrentPosition,
  createAsset,
  updateAsset,
  deleteAsset,
  updatePositionDeleteSensor,
  updateAssetDeletePositions,
  setAssets,
  addAssets,
  removeAssets,
  moveAsset,
} = slice.actions;

/** Rests until the reworked lists are on. */
export function assets(state = initialState, action: UnknownAction): AssetListsState {
  return isFeatureFlagEnabled('listAssetsRework') ? slice.reducer(state, action) : state;
}
