import { setNotifications, updateNotification } from '../store/slices/notifications.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

export const NotificationTypes = ['UNKNOWN', 'WARNING', 'ALARM', 'OFFLINE'] as const;
export type NotificationType = (typeof NotificationTypes)[number];

export interface Notification {
  Uuid: string;
  /** In ms. */
  Timestamp: number;
  Type: NotificationType;
  /** 0 or 1. */
  Seen: number;
  /** Absent only when a push did not tell where it comes from. */
  SitePath?: string;
  /** Of a position. */
  AssetPath?: string;
  GatewayId?: string;
  /** Every value is a text. */
  Arguments?: {
    assetDisplayName?: string;
    /** Separated by commas. */
    triggeringAlgorithms?: string;
    isoRmsVelocity?: string;
    rmsVelocity?: string;
    temperature?: string;
  };
}

export const requestListNotifications = ({
  Order = 'DESCENDING',
}: {
  Order?: 'ASCENDING' | 'DESCENDING';
} = {}) =>
  createApiRequest<{ NotificationList: Notification[] }>({
    target: ApiTargets.LIST_NOTIFICATIONS,
    body: { Order },
    isBackground: true,
    action: ({ NotificationList }) => setNotifications(NotificationList),
  });

export const requestUpdateNotification = (body: { Notification: Notification }) =>
  createApiRequest<{ Notification: Notification }>({
    target: ApiTargets.UPDATE_NOTIFICATION,
    body,
    isBackground: true,
    action: ({ Notification }) => updateNotification(Notification),
  });

export const requestClearAllNotifications = () =>
  createApiRequest({
    target: ApiTargets.CLEAR_ALL_NOTIFICATIONS,
    body: {},
    isBackground: true,
    action: () => setNotifications([]),
  });

/** Where the service sends pushes for one phone. */
export interface NotificationEndpoint {
  Channel: 'FCM' | 'APNS' | 'APNS_SANDBOX';
  DeviceToken: string;
}

export const requestCreateNotificationEndpoint = (body: NotificationEndpoint) =>
  createApiRequest({
    target: ApiTargets.CREATE_NOTIFICATION_ENDPOINT,
    body,
    isBackground: true,
  });
