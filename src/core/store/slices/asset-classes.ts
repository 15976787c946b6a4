/*
 * Holds the asset classes as one flat list, which is set whole, extended page by page, or changed
 * one class at a time. `AssetClassId` tells the classes apart.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AssetClass } from '../../domain/asset-classes.ts';
import { mergeById } from '../../domain/lists.ts';

const initialState: AssetClass[] = [];

const slice = createSlice({
  name: 'assetClasses',
  initialState,
  reducers: {
    setAssetClasses: (_, { payload }: PayloadAction<AssetClass[]>) => payload,
    /** A further page. The list may have moved on since the one before. */
    addAssetClasses: (classes, { payload }: PayloadAction<AssetClass[]>) =>
      mergeById(classes, payload, ({ AssetClassId }) => AssetClassId),
    // Appends without looking for the id, so the class must be new to the list: an update would
    // reach only the first of two with the same id.
    addAssetClass: (classes, { payload }: PayloadAction<AssetClass>) => [...classes, payload],
    updateAssetClass: (classes, { payload: updated }: PayloadAction<AssetClass>) => {
      const index = classes.findIndex(({ AssetClassId }) => AssetClassId === updated.AssetClassId);
      // An unknown id gives -1, and the update is then dropped rather than added.
      if (index >= 0) classes[index] = updated;
    },
    /** By its id. */
    deleteAssetClass: (classes, { payload }: PayloadAction<string>) =>
      classes.filter(({ AssetClassId }) => AssetClassId !== payload),
  },
});

export const {
  setAssetClasses,
  addAssetClasses,
  addAssetClass,
  updateAssetClass,
  deleteAssetClass,
} = slice.actions;
export const assetClasses = slice.reducer;
