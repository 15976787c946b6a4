/*
 * Produces the notifications of both halls from short plans: a fixed list for hall A and a hundred
 * generated ones for hall B. Both go through createNotification, which turns an age into a
 * timestamp and the measured values into text arguments.
 */
import type { Notification, NotificationType } from '../../../src/core/domain/notifications.ts';
import { getMachineId, monitoredCount } from './hall-b.ts';
import { toUuid } from './noise.ts';
import { day, hour, minute } from './recording.ts';

interface NotificationPlan {
  type: NotificationType;
  /**
   * In ms before `now`. It also goes into the Uuid, so two notifications for one position need
   * different ages.
   */
  age: number;
  /**
   * Relative to the site, with a leading slash: the machine's id, then the position's.
   */
  assetPath: string;
  name: string;
  /** What the health models measured: velocities in m/s, temperature in degrees Celsius. */
  iso?: number;
  total?: number;
  temperature?: number;
  isSeen?: boolean;
}

const hallA: NotificationPlan[] = [
  {
    type: 'ALARM',
    age: 30_000,
    assetPath: '/press1/p3',
    name: 'Roll 3',
    iso: 0.0041,
  },
  {
    type: 'WARNING',
    age: 12 * minute,
    assetPath: '/press1/p2',
    name: 'Roll 2',
    iso: 0.0026,
    total: 0.0035,
  },
  { type: 'WARNING', age: 3 * hour, assetPath: '/press1/p7', name: 'Roll 7', temperature: 64.5 },
  {
    type: 'WARNING',
    age: day,
    assetPath: '/pump1/motor-nde',
    name: 'Motor/NDE',
    temperature: 66.2,
  },
  {
    type: 'ALARM',
    age: 2 * day,
    assetPath: '/pump1/motor-de',
    name: 'Motor/DE',
    iso: 0.0096,
    total: 0.0131,
    temperature: 41.8,
    isSeen: true,
  },
  // Clients show warnings and alarms only.
  { type: 'OFFLINE', age: 3 * day, assetPath: '/pump10/nde', name: 'Non-drive end' },
  // The position has been deleted since.
  { type: 'ALARM', age: 40 * day, assetPath: '/pump3/de', name: 'Pump 3 drive end', iso: 0.0088 },
  {
    type: 'ALARM',
    age: 395 * day,
    assetPath: '/mixer1/de',
    name: 'Drive',
    total: 0.0102,
    isSeen: true,
  },
];

export function createNotifications(sitePath: string, now: number): Notification[] {
  return hallA.map((plan) => createNotification(sitePath, plan, now));
}

/** More unread ones than the bell counts. */
export function createManyNotifications(sitePath: string, now: number): Notification[] {
  return Array.from({ length: 100 }, (_, index) => {
    // Ages run from 7 to 700 minutes, the newest first, and every third is an alarm, 34 in all.
    // Index 70 returns to the first machine, whose two notifications differ in age and so in Uuid.
    const plan: NotificationPlan = {
      type: index % 3 === 0 ? 'ALARM' : 'WARNING',
      age: (index + 1) * 7 * minute,
      assetPath: `/${getMachineId(index % monitoredCount)}/de`,
      name: 'Drive end',
      iso: 0.0074,
    };
    return createNotification(sitePath, plan, now);
  });
}

function createNotification(
  SitePath: string,
  { type, age, assetPath, name, iso, total, temperature, isSeen }: NotificationPlan,
  now: number,
): Notification {
  // Each value that is present names its algorithm: `iso` and `temperature` without `total` give
  // ISO-v1.0,Temperature-v1.0. Zero counts as absent here, though not in the arguments below.
  const algorithms = [iso && 'ISO-v1.0', total && 'GMM-v1.0', temperature && 'Temperature-v1.0'];
  return {
    Uuid: toUuid(`${SitePath}${assetPath} ${age}`),
    Timestamp: now - age,
    Type: type,
    Seen: isSeen ? 1 : 0,
    SitePath,
    AssetPath: assetPath,
    Arguments: {
      assetDisplayName: name,
      triggeringAlgorithms: algorithms.filter(Boolean).join(','),
      isoRmsVelocity: iso?.toString(),
      rmsVelocity: total?.toString(),
      temperature: temperature?.toString(),
    },
  };
}
