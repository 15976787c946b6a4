import { setNotifications } from '../store/slices/notifications.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

export type NotificationType = 'UNKNOWN' | 'WARNING' | 'ALARM' | 'OFFLINE';

export interface Notification {
  Uuid: string;
  /** In ms. */
  Timestamp: number;
  Type: NotificationType;
  /** 0 or 1. */
  Seen: number;
  SitePath: string;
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
