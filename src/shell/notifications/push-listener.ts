// Pushes reach the program from its start on, but only the signed-in app knows what to do with them.
import type { Notification } from '../../core/domain/notifications.ts';
import { normalizePushNotification, type PushPayload } from './normalize-push.ts';

type PushNotificationHandler = (notification: Notification, wasTapped: boolean) => void;

let pushNotificationHandler: PushNotificationHandler | undefined;

/**
 * The tap that started the app comes before anybody can follow it. It waits also while the user has to sign
 * in first, however many attempts that takes.
 */
let waitingTap: Notification | undefined;

let isRegistered = false;

/** Does nothing in a browser, where no plugin is. */
export function registerPushListener(): void {
  if (isRegistered) return;
  isRegistered = true;
  globalThis.FCM?.onNotification((message) =>
    receive(
      {
        ...message,
        origin: parseRecord(message.origin),
        arguments: parseRecord(message.arguments),
      },
      message.wasTapped,
    ),
  );
  globalThis.apnsPlugin?.onNotification(({ payload, wasTapped }) =>
    receive(payload?.data ?? {}, wasTapped),
  );
}

/** The newest handler replaces the one before. Returns what takes it away. */
export function setPushNotificationHandler(handler: PushNotificationHandler): () => void {
  pushNotificationHandler = handler;
  const tap = waitingTap;
  waitingTap = undefined;
  if (tap) handler(tap, true);
  return () => {
    if (pushNotificationHandler === handler) pushNotificationHandler = undefined;
  };
}

function receive(payload: PushPayload, wasTapped: boolean): void {
  const notification = normalizePushNotification(payload);
  if (!notification) return;
  if (pushNotificationHandler) pushNotificationHandler(notification, wasTapped);
  else if (wasTapped) waitingTap = notification;
}

function parseRecord(text: string): object | undefined {
  try {
    const value = JSON.parse(text);
    return typeof value === 'object' ? (value ?? undefined) : undefined;
  } catch {
    return undefined;
  }
}
