/*
 * Collects API errors in the order they are reported, repeated ones included, until clearing
 * brings back the one empty array it began with.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiErrorEvent } from '../../domain/api-errors.ts';

const initialState: ApiErrorEvent[] = [];

const slice = createSlice({
  name: 'apiErrors',
  initialState,
  reducers: {
    reportApiError: (events, { payload }: PayloadAction<ApiErrorEvent>) => [...events, payload],
    clearApiErrors: () => initialState,
  },
});

export const { reportApiError, clearApiErrors } = slice.actions;
export const apiErrors = slice.reducer;
