/*
 * Holds what access rights are known for each site. Setting those of a site replaces its former
 * entry whole, with nothing merged, and leaves the other sites alone.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AccessRights } from '../../domain/people.ts';

/** By site path. */
const initialState: Record<string, AccessRights> = {};

const slice = createSlice({
  name: 'accessRights',
  initialState,
  reducers: {
    setAccessRights: (
      rights,
      { payload }: PayloadAction<{ currentSitePath: string; accessRights: AccessRights }>,
    ) => {
      rights[payload.currentSitePath] = payload.accessRights;
    },
  },
});

export const { setAccessRights } = slice.actions;
export const accessRights = slice.reducer;
