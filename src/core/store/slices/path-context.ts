/*
 * Holds the ids taken from the current route. Each change replaces them all, so an id that the new
 * route lacks doesn't linger from the previous one.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** What the current route names. */
export interface PathContext {
  LocationId?: string;
  AssetId?: string;
  PositionId?: string;
}

const initialState: PathContext = {};

const slice = createSlice({
  name: 'pathContext',
  initialState,
  reducers: {
    setPathContext: (_, { payload }: PayloadAction<PathContext>) => payload,
  },
});

export const { setPathContext } = slice.actions;
export const pathContext = slice.reducer;
