import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { UserConfig } from '../../domain/projects.ts';

/** Empty before the first project link. */
const initialState: Partial<UserConfig> = {};

const slice = createSlice({
  name: 'userConfig',
  initialState,
  reducers: {
    /** Also resets the session, even without a new configuration: see `rootReducer`. */
    updateUserConfig: (userConfig, { payload }: PayloadAction<Partial<UserConfig> | null>) =>
      payload ?? userConfig,
  },
});

export const { updateUserConfig } = slice.actions;
export const userConfig = slice.reducer;
