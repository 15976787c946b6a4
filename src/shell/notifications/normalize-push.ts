import { type Notification, NotificationTypes } from '../../core/domain/notifications.ts';
import { parseIntOr } from '../../core/domain/numbers.ts';
import { logNotificationEvent } from '../../core/log/notification-events.ts';

/** A push as the phone hands it over. It comes from outside, and may lack anything. */
export interface PushPayload {
  /** In any case. */
  type?: string;
  uuid?: string;
  /** In ms, as text. */
  date?: string;
  origin?: { resource?: string };
  arguments?: Notification['Arguments'];
}

/** Nothing for a push of a kind that the program does not know. */
export function normalizePushNotification(payload: PushPayload): Notification | undefined {
  const typeText = String(payload.type ?? '').toUpperCase();
  const Type = NotificationTypes.find((type) => type === typeText);
  if (!Type) {
    void logNotificationEvent({
      type: 'NOTIFICATION_INVALID_TYPE',
      path: payload.origin,
      notificationType: typeText,
    });
    return undefined;
  }

  const resource = String(payload.origin?.resource ?? '');
  const origin = parseResource(resource);
  if (!origin) {
    void logNotificationEvent({
      type: 'NOTIFICATION_INVALID_PATH',
      path: resource,
      notificationType: Type,
    });
  }
  return {
    ...origin,
    Uuid: String(payload.uuid ?? ''),
    Timestamp: parseIntOr(payload.date),
    Arguments: payload.arguments ?? {},
    Type,
    Seen: 0,
  };
}

// Names become part of an address: none may hold what an address gives a meaning of its own.
const AssetResource = /^asset:(\/[^#?%@]+)\/@asset(\/[^#?%@]+)$/;
const GatewayResource = /^gateway:(\/[^#?%@]+)\/@gateway\/\/([^#?%@]+)$/;
const AssetOrPositionPath = /^(\/[^/]+){1,2}$/;

function parseResource(
  resource: string,
): Pick<Notification, 'SitePath' | 'AssetPath' | 'GatewayId'> | undefined {
  const [, SitePath, GatewayId] = GatewayResource.exec(resource) ?? [];
  if (SitePath) return { SitePath, GatewayId };

  // A doubled slash marks where the last name begins.
  const [site = '', asset = ''] =
    AssetResource.exec(resource)
      ?.slice(1)
      .map((path) => path.replace('//', '/')) ?? [];
  return AssetOrPositionPath.test(asset) ? { SitePath: site, AssetPath: asset } : undefined;
}
