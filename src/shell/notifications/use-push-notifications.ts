import { useCallback, useEffect, useRef } from 'react';
import {
  logNotificationTokenError,
  logPushTokenEvent,
} from '../../core/log/notification-events.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { askUntilAnswered } from '../../core/service/ask-until-answered.ts';
import {
  type NotificationEndpoint,
  requestCreateNotificationEndpoint,
} from '../../core/service/notifications.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { getSessionNumber } from '../../core/store/session-number.ts';
import { getStore } from '../../core/store/store.ts';
import { setPushNotificationHandler } from './push-listener.ts';

const PushTokenTimeoutMs = 30_000;
const RegistrationRetryMs = 30_000;

/** Has pushes sent to this phone for whatever project is open. */
export function usePushSubscription(): void {
  const { subscribeToPushNotifications, startWatchdogTimeout } = usePushNotifications();
  const userConfig = useStoreSelector((state) => state.userConfig);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each project has to know the phone
  useEffect(() => {
    if (!isNativeApp()) return;
    void subscribeToPushNotifications();
    return startWatchdogTimeout();
  }, [userConfig, subscribeToPushNotifications, startWatchdogTimeout]);
}

export function usePushNotifications() {
  const isAnswered = useRef(false);

  const subscribeToPushNotifications = useCallback(async () => {
    void logPushTokenEvent({ type: 'TOKEN_REQUESTED' });
    followTokenRefresh();
    try {
      const token = await requestToken();
      void registerToken({ token, isRefresh: false });
      void logPushTokenEvent({ type: 'TOKEN_ISSUED' });
    } catch {
      void logNotificationTokenError({ reason: 'GET_TOKEN_FAILED' });
    }
    isAnswered.current = true;
  }, []);

  /** Notes when the phone leaves the question for a token open. Returns what calls it off. */
  const startWatchdogTimeout = useCallback(() => {
    const timer = setTimeout(() => {
      if (!isAnswered.current) void logNotificationTokenError({ reason: 'TOKEN_TIMEOUT' });
    }, PushTokenTimeoutMs);
    return () => clearTimeout(timer);
  }, []);

  return { subscribeToPushNotifications, startWatchdogTimeout, setPushNotificationHandler };
}

function requestToken(): Promise<string> {
  if (globalThis.FCM) return globalThis.FCM.getToken();
  return new Promise((resolve, reject) => globalThis.apnsPlugin?.getToken(resolve, reject));
}

let isFollowingRefresh = false;

/** One listener serves every project: a token is registered for the one that is open by then. */
function followTokenRefresh(): void {
  if (isFollowingRefresh) return;
  isFollowingRefresh = true;
  globalThis.FCM?.onTokenRefresh((token) => registerToken({ token, isRefresh: true }));
}

let latestRegistration: object;

/** Until the service knows the phone, no alarm reaches it. */
async function registerToken({ token, isRefresh }: { token?: string; isRefresh: boolean }) {
  if (!token) return logNotificationTokenError({ reason: 'TOKEN_EMPTY', isRefresh });
  const registration = {};
  latestRegistration = registration;
  const session = getSessionNumber();
  const isWanted = () => registration === latestRegistration && session === getSessionNumber();
  try {
    const body = { Channel: await getChannel(), DeviceToken: token };
    await askUntilAnswered(
      (lastFailure) => requestCreateNotificationEndpoint(body).doRequest({ lastFailure }),
      { retryMs: RegistrationRetryMs, isWanted },
    );
  } catch {
    // The user has been told, or has signed out. The next project that is opened tries again.
  }
}

/** Apple sends to builds under test by another way. */
async function getChannel(): Promise<NotificationEndpoint['Channel']> {
  if (globalThis.FCM) return 'FCM';
  const { stage = '' } = (await getStore()).getState().userConfig;
  return ['dev', 'beta'].includes(stage) ? 'APNS_SANDBOX' : 'APNS';
}
