/*
 * Keeps the info of sites by their path; setting one replaces its former entry whole and leaves
 * the other sites alone.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { SiteInfo } from '../../domain/sites.ts';

/** By site path. */
const initialState: Record<string, SiteInfo> = {};

const slice = createSlice({
  name: 'siteInfo',
  initialState,
  reducers: {
    setSiteInfo: (infos, { payload }: PayloadAction<{ sitePath: string; siteInfo: SiteInfo }>) => {
      infos[payload.sitePath] = payload.siteInfo;
    },
  },
});

export const { setSiteInfo } = slice.actions;
export const siteInfo = slice.reducer;
