import { useEffect, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { toAssetId } from '../../core/domain/ids.ts';
import type { Notification } from '../../core/domain/notifications.ts';
import { logNotificationEvent } from '../../core/log/notification-events.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { canAccessPositionSite } from '../../widgets/locations/can-access-position-site.ts';
import { markNotificationSeen, refreshNotifications } from './notification-requests.ts';
import { usePushNotifications } from './use-push-notifications.ts';

/** Pushes tell of most news where they arrive by themselves. */
const NotificationPollIntervalFcm = 60_000;
const NotificationPollInterval = 10_000;

/** So long it may take for a new site to be known. */
const SiteWaitMs = 10_000;

/** Keeps the list fresh, and opens what the user chooses: here or, on a phone, among its own messages. */
export function useNotificationHandlers(
  onDismiss: () => void,
): (notification: Notification) => void {
  const history = useHistory();
  const { setPositionIdFromNotification } = useAppContext();

  useAutoRefresh(refreshNotifications, {
    interval: globalThis.FCM ? NotificationPollIntervalFcm : NotificationPollInterval,
  });

  const open = (notification: Notification) => {
    if (!notification.Seen) void markNotificationSeen(notification);
    onDismiss();
    const { SitePath = '', AssetPath } = notification;
    if (!AssetPath) return;
    const Id = toAssetId({ SitePath, AssetPath });
    setPositionIdFromNotification(Id);
    history.push(PagePaths.positionDetails({ Id }));
  };
  usePushes(open);

  return useLatestCallback((notification) => {
    logClick('NOTIFICATION_INAPP_CLICKED', notification);
    open(notification);
  });
}

function usePushes(open: (notification: Notification) => void) {
  const { setPushNotificationHandler } = usePushNotifications();
  const openInProject = useOpenInProject(open);
  const onPush = useLatestCallback((notification: Notification, wasTapped: boolean) => {
    if (wasTapped) {
      logClick('NOTIFICATION_PUSH_CLICKED', notification);
      openInProject(notification);
    }
    refreshNotifications().catch(() => {});
  });
  useEffect(() => setPushNotificationHandler(onPush), [setPushNotificationHandler, onPush]);
}

/**
 * A phone also shows what an earlier project or user was sent: only what comes from an open site of
 * this project is opened. A site that is not known yet may be in the next list of sites.
 */
function useOpenInProject(open: (notification: Notification) => void) {
  const locationsById = useStoreSelector(({ locations }) => locations.locationsById);
  const [waiting, setWaiting] = useState<Notification>();
  const openStable = useLatestCallback(open);

  useEffect(() => {
    if (!waiting) return;
    const { SitePath, AssetPath = '' } = waiting;
    if (!SitePath || canAccessPositionSite(toAssetId({ SitePath, AssetPath }), locationsById)) {
      setWaiting(undefined);
      openStable(waiting);
      return;
    }
    // By then the user does something else.
    const timer = setTimeout(() => setWaiting(undefined), SiteWaitMs);
    return () => clearTimeout(timer);
  }, [waiting, locationsById, openStable]);

  return setWaiting;
}

function logClick(
  type: 'NOTIFICATION_INAPP_CLICKED' | 'NOTIFICATION_PUSH_CLICKED',
  { AssetPath, Type }: Notification,
) {
  void logNotificationEvent({ type, path: AssetPath, notificationType: Type });
}
