import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

const slice = createSlice({
  name: 'loading',
  /** How many calls the user waits for. */
  initialState: 0,
  reducers: {
    setLoading: (count, { payload: begins }: PayloadAction<boolean>) => count + (begins ? 1 : -1),
  },
});

export const { setLoading } = slice.actions;
export const loading = slice.reducer;
