/*
 * Takes the plant's notifications through a list, a change and a clearing, listing them again
 * after each step.
 */
import { expect, test } from 'vitest';
import type { Notification } from '../../src/core/domain/notifications.ts';
import { enterPlant } from './enter-plant.ts';

test('notifications come newest first, stay seen, and can be cleared', () => {
  const { call } = enterPlant();
  const list = () => call<{ NotificationList: Notification[] }>('ListNotifications').body;
  const [newest, ...others] = list().NotificationList;
  expect(newest?.Timestamp).toBeGreaterThan(Math.max(...others.map(({ Timestamp }) => Timestamp)));

  call('UpdateNotification', { Notification: { ...newest, Seen: 1 } });
  // The whole list is compared, so the order and the other notifications must be as before.
  expect(list().NotificationList).toEqual([{ ...newest, Seen: 1 }, ...others]);
  call('ClearAllNotifications');
  expect(list().NotificationList).toEqual([]);
});
