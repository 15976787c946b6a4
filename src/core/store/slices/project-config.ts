/*
 * Holds the configuration of the project, or null without one. Passing null clears it; an
 * undefined result would instead count as no change.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ProjectConfig } from '../../domain/projects.ts';

const slice = createSlice({
  name: 'projectConfig',
  initialState: null as ProjectConfig | null,
  reducers: {
    updateProjectConfig: (_, { payload }: PayloadAction<ProjectConfig | null>) => payload ?? null,
  },
});

export const { updateProjectConfig } = slice.actions;
export const projectConfig = slice.reducer;
