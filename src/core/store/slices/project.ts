/*
 * Holds the current project, null until one is set. Setting it replaces the former project whole,
 * without merging any fields.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { Project } from '../../domain/projects.ts';

const slice = createSlice({
  name: 'project',
  initialState: null as Project | null,
  reducers: {
    setProject: (_, { payload }: PayloadAction<Project>) => payload,
  },
});

export const { setProject } = slice.actions;
export const project = slice.reducer;
