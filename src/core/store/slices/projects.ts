import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { isSameUserConfig } from '../../domain/project-links.ts';
import type { UserConfig } from '../../domain/projects.ts';

/** A project that the user can come back to without its link. */
export interface SavedProject {
  /** Empty when it was added from a link. */
  Name: string;
  UserConfig: UserConfig;
  /** The user who last signed in to it. */
  Account?: string;
  /** In ms: the last sign-in. */
  LastAccessed?: number;
}

const initialState: SavedProject[] = [];

const slice = createSlice({
  name: 'projects',
  initialState,
  reducers: {
    /** Never saves a project twice. */
    addSavedProject: (projects, { payload }: PayloadAction<SavedProject>) => {
      const index = findIndex(projects, payload);
      if (index < 0) projects.push(payload);
      else projects[index] = payload;
    },
    removeSavedProject: (projects, { payload }: PayloadAction<SavedProject>) => {
      const index = findIndex(projects, payload);
      if (index >= 0) projects.splice(index, 1);
    },
    /** Adds nothing: a new project is saved once the user has been told. */
    recordProjectAccess: (projects, { payload }: PayloadAction<SavedProject>) => {
      const saved = projects[findIndex(projects, payload)];
      if (!saved) return;
      saved.Name = payload.Name;
      saved.Account = payload.Account;
      saved.LastAccessed = payload.LastAccessed;
    },
  },
});

const findIndex = (projects: SavedProject[], { UserConfig }: SavedProject) =>
  projects.findIndex((saved) => isSameUserConfig(saved.UserConfig, UserConfig));

export const { addSavedProject, removeSavedProject, recordProjectAccess } = slice.actions;
export const projects = slice.reducer;
