/*
 * Lists the plant's notifications, marks them as seen and clears them. They are one array on the
 * plant, shared by all its users; changes put a new array in its place, and listing sorts a copy.
 */
import type { Notification } from '../../src/core/domain/notifications.ts';
import { notFound } from './errors.ts';
import { key, number, oneOf, optional, record } from './input.ts';
import { operation } from './operation.ts';

export const listNotifications = operation(
  { Order: optional(oneOf('ASCENDING', 'DESCENDING')) },
  {
    right: ['READ', 'NOTIFICATION'],
    run: ({ Order }, { plant }) => {
      // Newest first unless asked otherwise: for the times 10 and 20 the difference is -10, which
      // the sign turns into 10, so 20 comes first.
      const sign = Order === 'ASCENDING' ? 1 : -1;
      return {
        NotificationList: plant.notifications.toSorted(
          (one, other) => sign * (one.Timestamp - other.Timestamp),
        ),
      };
    },
  },
);

/** All that can change is whether it has been seen; everybody who sees it may say so. */
export const updateNotification = operation(
  { Notification: record({ Uuid: key, Seen: number }) },
  {
    right: ['READ', 'NOTIFICATION'],
    run: ({ Notification: { Uuid, Seen } }, { plant }) => {
      const former = plant.notifications.find((notification) => notification.Uuid === Uuid);
      if (!former) throw notFound(`Notification ${Uuid} does not exist.`);
      // Any number but zero counts as seen, so 5 is stored as 1.
      const changed: Notification = { ...former, Seen: Seen ? 1 : 0 };
      plant.notifications = plant.notifications.map((notification) =>
        notification === former ? changed : notification,
      );
      return { Notification: changed };
    },
  },
);

/**
 * Empties the list for everybody and needs the right to write, whereas marking one as seen needs
 * only the right to read.
 */
export const clearAllNotifications = operation(
  {},
  {
    right: ['WRITE', 'NOTIFICATION'],
    run: (_, { plant }) => {
      plant.notifications = [];
      return undefined;
    },
  },
);

/** Nothing is pushed from here: what a phone shows comes from its own plugins. */
export const createNotificationEndpoint = operation(
  { Channel: oneOf('FCM', 'APNS', 'APNS_SANDBOX'), DeviceToken: key },
  { right: ['READ', 'NOTIFICATION_ENDPOINT'], run: () => undefined },
);
