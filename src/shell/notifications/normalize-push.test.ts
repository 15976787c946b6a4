/*
 * Checks how a raw push becomes a notification: which resources yield a place, which are refused,
 * and what gets logged. A bad resource costs only the place, while an unknown type costs the whole
 * notification. The logger is mocked, so that its calls can be inspected.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { logNotificationEvent } from '../../core/log/notification-events.ts';
import { normalizePushNotification } from './normalize-push.ts';

vi.mock('../../core/log/notification-events.ts');

beforeEach(() => {
  // Otherwise a call logged in one case would still count in the next.
  vi.clearAllMocks();
});

const alarm = {
  type: 'alarm',
  uuid: 'a1',
  date: '1700000000000',
  arguments: { assetDisplayName: 'Motor' },
};

// In the first row the asset part is /pump//motor; its doubled slash collapses to /pump/motor,
// which has the one or two names allowed.
test.each([
  ['asset:/plant/@asset/pump//motor', { SitePath: '/plant', AssetPath: '/pump/motor' }],
  ['asset:/plant//hall/@asset//pump', { SitePath: '/plant/hall', AssetPath: '/pump' }],
  ['gateway:/plant/hall/@gateway//G1', { SitePath: '/plant/hall', GatewayId: 'G1' }],
])('a push from %s tells where it comes from', (resource, place) => {
  expect(normalizePushNotification({ ...alarm, origin: { resource } })).toEqual({
    ...place,
    Uuid: 'a1',
    Timestamp: 1_700_000_000_000,
    Arguments: { assetDisplayName: 'Motor' },
    Type: 'ALARM',
    Seen: 0,
  });
  expect(logNotificationEvent).not.toHaveBeenCalled();
});

// The fourth resource collapses to /hall/pump/motor, three names and so one too many. Others fail
// on a character the patterns exclude: # ? % or @.
test.each([
  undefined,
  'asset:/plant',
  'asset:plant/@asset/pump//motor',
  'asset:/plant/@asset/hall/pump//motor',
  'asset:/plant/@asset/pump//motor#deleteUsers',
  'asset:/plant?forceGettingStarted=true/@asset/pump//motor',
  'asset:/plant/@users/@asset/pump//motor',
  'asset:/plant/@asset/pump//%2e%2e',
  'sensor:/plant/@asset/pump//motor',
])('a push from %s names no place', (resource) => {
  const notification = normalizePushNotification({ ...alarm, origin: { resource } });
  expect(notification).toMatchObject({ Uuid: 'a1', Type: 'ALARM' });
  expect(notification).not.toHaveProperty('SitePath');
  expect(logNotificationEvent).toHaveBeenCalledWith({
    type: 'NOTIFICATION_INVALID_PATH',
    path: resource ?? '',
    notificationType: 'ALARM',
  });
});

test.each(['info', undefined])('a push of type %s is none', (type) => {
  const origin = { resource: 'asset:/plant/@asset/pump//motor' };
  expect(normalizePushNotification({ type, origin })).toBeUndefined();
  // Here path is the whole origin object, not its resource text.
  expect(logNotificationEvent).toHaveBeenCalledWith({
    type: 'NOTIFICATION_INVALID_TYPE',
    path: origin,
    notificationType: type?.toUpperCase() ?? '',
  });
});
