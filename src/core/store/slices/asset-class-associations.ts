/*
 * Keeps a list of associations for each asset class. An answer can either replace the list of its
 * class or be merged into it, and the lists of other classes stay as they are.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AssetClassAssociation } from '../../domain/asset-classes.ts';
import { mergeById } from '../../domain/lists.ts';

interface ClassAssociations {
  assetClassId: string;
  assetClassAssociationList: AssetClassAssociation[];
}

/** The positions that use an asset class, by its id. */
const initialState: Record<string, AssetClassAssociation[]> = {};

const slice = createSlice({
  name: 'assetClassAssociations',
  initialState,
  reducers: {
    setAssetClassAssociations: (lists, { payload }: PayloadAction<ClassAssociations>) => {
      lists[payload.assetClassId] = payload.assetClassAssociationList;
    },
    // For a further part of a list. Entries are matched by `PositionId`, and a class without a
    // list yet starts from an empty one.
    addAssetClassAssociations: (lists, { payload }: PayloadAction<ClassAssociations>) => {
      lists[payload.assetClassId] = mergeById(
        lists[payload.assetClassId] ?? [],
        payload.assetClassAssociationList,
        ({ PositionId }) => PositionId,
      );
    },
  },
});

export const { setAssetClassAssociations, addAssetClassAssociations } = slice.actions;
export const assetClassAssociations = slice.reducer;
