/*
 * Sends four types of notification through the reducer, then updates one of those kept. The type
 * doubles as `Uuid`, so the updated alarm matches the listed alarm alone, although its `Seen`
 * differs, and it keeps its place before the warning.
 */
import { expect, test } from 'vitest';
import type { Notification, NotificationType } from '../../domain/notifications.ts';
import { notifications, setNotifications, updateNotification } from './notifications.ts';

test('only warnings and alarms are kept, and one can be marked as seen', () => {
  const notification = (Type: NotificationType, Seen = 0): Notification => ({
    Uuid: Type,
    Timestamp: 1,
    Type,
    Seen,
    SitePath: '/a',
  });
  const list = (['OFFLINE', 'ALARM', 'UNKNOWN', 'WARNING'] as const).map((type) =>
    notification(type),
  );
  const listed = notifications(undefined, setNotifications(list));
  expect(notifications(listed, updateNotification(notification('ALARM', 1)))).toEqual({
    notifications: [notification('ALARM', 1), notification('WARNING')],
  });
});
