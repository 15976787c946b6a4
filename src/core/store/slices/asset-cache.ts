// Asset lists as the service's first generation fills them: in the order received, and the state of
// an asset left to its positions.
import { createSlice, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import type { Asset } from '../../domain/assets.ts';
import { isFeatureFlagEnabled } from '../../domain/flags.ts';
import {
  getAssetListKey,
  getAssetsPagePath,
  isPathOrBelow,
  withAssetsPagePath,
} from '../../domain/ids.ts';
import { groupBy } from '../../domain/lists.ts';
import {
  type AssetChange,
  type AssetListsState,
  type AssetPage,
  type AssetUpdate,
  appendPage,
  type FirstAssetPage,
  initialState,
  isOutdated,
  markPatched,
  type OpenedRecord,
  removePositionSensor,
  syncCurrentAssetAndPosition,
  updateList,
} from './asset-lists.ts';

const slice = createSlice({
  name: 'assetCache',
  initialState,
  reducers: {
    setCurrentAsset: (state, { payload }: PayloadAction<OpenedRecord>) => {
      state.currentAsset = payload.asset;
    },
    setCurrentPosition: (state, { payload }: PayloadAction<OpenedRecord>) => {
      state.currentPosition = payload.asset;
    },
    createAsset: (state, { payload: { asset } }: PayloadAction<AssetChange>) => {
      updateList(state, getAssetListKey(asset), (list = []) => [
        ...list,
        withAssetsPagePath(asset),
      ]);
      markPatched(state);
    },
    /** The changed record moves to the end. It makes no list: that would seem to hold nothing else. */
    updateAsset: (
      state,
      { payload: { asset, isEventualConsistent } }: PayloadAction<AssetUpdate>,
    ) => {
      const record = withAssetsPagePath(asset);
      updateList(
        state,
        getAssetListKey(asset),
        (list) => list && [...without(list, record), record],
      );
      syncCurrentAssetAndPosition(state, record);
      if (!isEventualConsistent) markPatched(state);
    },
    deleteAsset: (state, { payload: { asset } }: PayloadAction<AssetChange>) => {
      updateList(state, getAssetListKey(asset), (list = []) =>
        without(list, withAssetsPagePath(asset)),
      );
      markPatched(state);
    },
    updatePositionDeleteSensor: (
      state,
      { payload: { position } }: PayloadAction<{ position: Asset }>,
    ) => {
      removePositionSensor(state, position);
      markPatched(state);
    },
    updateAssetDeletePositions: (state, { payload: { asset } }: PayloadAction<AssetChange>) => {
      updateList(state, getAssetsPagePath(asset), (list) => list && []);
      markPatched(state);
    },
    setAssets: (state, { payload }: PayloadAction<FirstAssetPage>) => {
      const { SitePath, AssetPath, AssetList, Recursive } = payload;
      if (!SitePath || isOutdated(state, payload)) return;
      const askedKey = getAssetsPagePath({ SitePath, AssetPath });
      const keys = Object.keys({ ...state.assetLists, ...state.positionLists });
      const emptied = Recursive ? keys.filter((key) => isPathOrBelow(key, askedKey)) : [];
      for (const key of [askedKey, ...emptied]) updateList(state, key, () => []);
      for (const [key, list] of groupByList(AssetList)) updateList(state, key, () => list);
    },
    addAssets: (state, { payload }: PayloadAction<AssetPage>) => {
      for (const [key, page] of groupByList(payload.AssetList)) {
        updateList(state, key, (list = []) => appendPage(list, page));
      }
    },
  },
});

const without = (list: Asset[], record: Asset) => list.filter(({ Path }) => Path !== record.Path);

const groupByList = (assets: Asset[]) =>
  Object.entries(groupBy(assets.map(withAssetsPagePath), getAssetListKey));

export const {
  setCurrentAsset,
  setCurrentPosition,
  createAsset,
  updateAsset,
  deleteAsset,
  updatePositionDeleteSensor,
  updateAssetDeletePositions,
  setAssets,
  addAssets,
} = slice.actions;

/** Rests while the reworked lists are on. */
export function assetCache(state = initialState, action: UnknownAction): AssetListsState {
  return isFeatureFlagEnabled('listAssetsRework') ? state : slice.reducer(state, action);
}
