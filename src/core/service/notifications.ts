/*
 * Builds the calls that list, update and clear notifications and that register a phone for pushes.
 * They run in the background, so they do not count in `loading`, but their failures are still told
 * to the user, with one exception for updates. The first three bring the slice in line with the
 * service after a success.
 */
import type { Notification } from '../domain/notifications.ts';
import { setNotifications, updateNotification } from '../store/slices/notifications.ts';
import { isUnknownRecord } from './errors.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

export const requestListNotifications = ({
  Order = 'DESCENDING',
}: {
  Order?: 'ASCENDING' | 'DESCENDING';
} = {}) =>
  createApiRequest<{ NotificationList: Notification[] }>({
    target: ApiTargets.LIST_NOTIFICATIONS,
    expects: 'NotificationList',
    body: { Order },
    isBackground: true,
    // Replaces the whole list in the store.
    action: ({ NotificationList }) => setNotifications(NotificationList),
  });

export const requestUpdateNotification = (body: { Notification: Notification }) =>
  createApiRequest<{ Notification: Notification }>({
    target: ApiTargets.UPDATE_NOTIFICATION,
    expects: 'Notification',
    body,
    isBackground: true,
    // Cleared elsewhere: then it needs no mark, and what it told of opens all the same.
    isAlertOnError: (error) => !isUnknownRecord(error),
    action: ({ Notification }) => updateNotification(Notification),
  });

export const requestClearAllNotifications = () =>
  createApiRequest({
    target: ApiTargets.CLEAR_ALL_NOTIFICATIONS,
    body: {},
    isBackground: true,
    // Runs only after the service has cleared them; on a failure the list stays as it was.
    action: () => setNotifications([]),
  });

/** Where the service sends pushes for one phone. */
export interface NotificationEndpoint {
  Channel: 'FCM' | 'APNS' | 'APNS_SANDBOX';
  DeviceToken: string;
}

/**
 * Changes nothing in the store, and any record or an empty answer counts as success.
 */
export const requestCreateNotificationEndpoint = (body: NotificationEndpoint) =>
  createApiRequest({
    target: ApiTargets.CREATE_NOTIFICATION_ENDPOINT,
    body,
    isBackground: true,
  });
