/*
 * Holds the notifications to show. A new list replaces the old one after filtering by type, and an
 * update swaps a single entry that `isSame` recognises.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { Notification } from '../../domain/notifications.ts';

const initialState: { notifications: Notification[] } = { notifications: [] };

const slice = createSlice({
  name: 'notifications',
  initialState,
  reducers: {
    /** Keeps warnings and alarms. */
    setNotifications: (_, { payload }: PayloadAction<Notification[]>) => ({
      notifications: payload.filter(({ Type }) => Type === 'WARNING' || Type === 'ALARM'),
    }),
    // An update for a notification that isn't listed adds nothing.
    updateNotification: (state, { payload: updated }: PayloadAction<Notification>) => {
      state.notifications = state.notifications.map((notification) =>
        isSame(notification, updated) ? updated : notification,
      );
    },
  },
});

/**
 * Four fields together make the identity. `Seen` is left out on purpose of matching: an entry
 * marked as seen must still find its unseen counterpart.
 */
function isSame(a: Notification, b: Notification): boolean {
  return (
    a.Uuid === b.Uuid &&
    a.Timestamp === b.Timestamp &&
    a.SitePath === b.SitePath &&
    a.AssetPath === b.AssetPath
  );
}

export const { setNotifications, updateNotification } = slice.actions;
export const notifications = slice.reducer;
