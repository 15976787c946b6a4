/*
 * Logs what becomes of push tokens and notifications. The functions pass their fields to
 * `logOccasion`, with the event's type or result as the occasion; token errors share a fixed one.
 * Details without a place of their own, such as a notification's type, go into the parameters.
 */
import { logOccasion } from './send.ts';

export const logPushTokenEvent = ({ type }: { type: 'TOKEN_REQUESTED' | 'TOKEN_ISSUED' }) =>
  logOccasion(type);

export const logNotificationTokenError = ({
  reason,
  isRefresh,
}: {
  reason: 'TOKEN_TIMEOUT' | 'TOKEN_EMPTY' | 'GET_TOKEN_FAILED';
  /** Whether an empty token came from a refresh. */
  isRefresh?: boolean;
}) => logOccasion('NOTIFICATION_TOKEN_ERROR', { reason, parameters: { isRefresh } });

export const logNotificationEvent = ({
  type,
  path,
  notificationType,
}: {
  type:
    | 'NOTIFICATION_INVALID_PATH'
    | 'NOTIFICATION_INVALID_TYPE'
    | 'NOTIFICATION_INAPP_CLICKED'
    | 'NOTIFICATION_PUSH_CLICKED';
  path?: string | object;
  /**
   * Sent in upper case, so `alarm` and `ALARM` are logged as the same type.
   */
  notificationType?: string;
}) => logOccasion(type, { path, parameters: { type: notificationType?.toUpperCase() } });

/** Tells whether the position that a notification named could be shown. */
export const logNotificationAssetLookup = ({
  assetPath,
  result,
}: {
  assetPath: string;
  result: 'NOTIFICATION_ASSET_LOADED' | 'NOTIFICATION_ASSET_LOOKUP_ERROR';
}) => logOccasion(result, { path: assetPath });
