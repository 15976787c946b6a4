/*
 * Checks that pushes reach the handler, and that a tap waits while there is none. The listener
 * under test keeps its state in the module, so the tests share it: each has to take its handler
 * away and leave no tap waiting.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { FcmMessage } from '../../core/platform/native-shell.ts';
import { createTestService } from '../../core/service/testing.ts';
import { signOut } from '../../core/store/slices/identity.ts';
import { registerPushListener, setPushNotificationHandler } from './push-listener.ts';

vi.mock('../../core/log/notification-events.ts');

const { store } = await createTestService();
const handler = vi.fn();

let receive: (message: FcmMessage) => void = () => {};
// The stub has to exist before registerPushListener runs, as that looks for the plugin once and
// does nothing when called again.
vi.stubGlobal('FCM', {
  onNotification: (listener: typeof receive) => {
    receive = listener;
  },
});
registerPushListener();

beforeEach(() => {
  handler.mockClear();
});

/**
 * The plugin delivers origin and arguments as JSON text.
 */
const message = (change: Partial<FcmMessage> = {}): FcmMessage => ({
  type: 'ALARM',
  uuid: 'a1',
  date: '1',
  origin: '{"resource":"asset:/plant/@asset/pump//motor"}',
  arguments: '{}',
  wasTapped: true,
  ...change,
});

test('the last push that was tapped waits for the app, once', () => {
  receive(message());
  receive(message({ uuid: 'a2' }));
  receive(message({ uuid: 'a3', wasTapped: false }));
  const stop = setPushNotificationHandler(handler);
  // With no handler set, a2 replaces a1, and a3 is dropped since nobody tapped it.
  expect(handler.mock.calls).toMatchObject([[{ Uuid: 'a2', AssetPath: '/pump/motor' }, true]]);
  stop();
  setPushNotificationHandler(handler)();
  expect(handler).toHaveBeenCalledTimes(1);
});

test('a push that is tapped while a session ends, or a sign-in fails, waits for the next', () => {
  receive(message());
  store.dispatch(signOut());
  setPushNotificationHandler(handler)();
  expect(handler).toHaveBeenCalledOnce();
});

test('a push that cannot be read does no harm', () => {
  const stop = setPushNotificationHandler(handler);
  // Neither text yields an object, so the place is missing and the arguments become {}. The next
  // message has no type and never reaches the handler.
  receive(message({ origin: 'null', arguments: '{' }));
  receive({ wasTapped: true } as FcmMessage);
  expect(handler.mock.calls).toMatchObject([[{ Uuid: 'a1', Arguments: {} }, true]]);
  stop();
});
