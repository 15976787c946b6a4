import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { User } from '../../domain/people.ts';

/** Who is signed in; empty when nobody is. */
export interface Identity {
  sessionToken?: string;
  user?: User;
}

const initialState: Identity = {};

const slice = createSlice({
  name: 'identity',
  initialState,
  reducers: {
    updateAuthIdentity: (identity, { payload }: PayloadAction<Identity>) => {
      Object.assign(identity, payload);
    },
    /** Also resets most of the store: see `rootReducer`. */
    signOut: () => initialState,
  },
});

export const { updateAuthIdentity, signOut } = slice.actions;
export const identity = slice.reducer;
