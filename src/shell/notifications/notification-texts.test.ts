/*
 * Checks the two pure functions that feed a notification row, its age and its model results, at
 * their edges.
 */
import { expect, test } from 'vitest';
import type { Notification } from '../../core/domain/notifications.ts';
import { getNotificationAge } from './notification-age.ts';
import { notificationModelStatus } from './notification-model-status.ts';

const minute = 60_000;
const day = 24 * 60 * minute;

// A month counts as 365 / 12, about 30.4 days: 30 days are still days, 31 make one month, and 364
// / 30.4 rounds down to 11.
test.each([
  [minute - 1, undefined],
  [minute, { unit: 'minutes', count: 1 }],
  [90 * minute, { unit: 'hours', count: 1 }],
  [day, { unit: 'days', count: 1 }],
  [30 * day, { unit: 'days', count: 30 }],
  [31 * day, { unit: 'months', count: 1 }],
  [364 * day, { unit: 'months', count: 11 }],
  [2 * 365 * day, { unit: 'years', count: 2 }],
])('after %i ms the age is %j', (ms, age) => {
  expect(getNotificationAge(ms)).toEqual(age);
});

// toEqual ignores undefined properties, so {} stands for no entry at all, and VIBRATION_ML: {} for
// an entry whose text 'high' is no number.
test.each<[Notification['Arguments'], object]>([
  [undefined, {}],
  [{ isoRmsVelocity: '0.1' }, {}],
  [
    { triggeringAlgorithms: 'GMM-v1.0, ISO-v1.0', isoRmsVelocity: '0.0041', rmsVelocity: 'high' },
    { VIBRATION_ISO: { value: 0.0041 }, VIBRATION_ML: {} },
  ],
  [
    { triggeringAlgorithms: 'Temperature-v1.0', temperature: '64.5' },
    { TEMPERATURE_ML: { value: 64.5 } },
  ],
])('of %j the models found %j', (Arguments, expected) => {
  expect(notificationModelStatus({ Arguments } as Notification)).toEqual(expected);
});
