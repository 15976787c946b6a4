import type { Notification } from '../../core/domain/notifications.ts';
import { isCancelled, isKnownOffline } from '../../core/service/errors.ts';
import type { RequestDescriptor } from '../../core/service/execute.ts';
import {
  requestClearAllNotifications,
  requestListNotifications,
  requestUpdateNotification,
} from '../../core/service/notifications.ts';
import { getSessionNumber } from '../../core/store/session-number.ts';

let latestList: RequestDescriptor<unknown> | undefined;
/** How the list failed when it was last asked for, and in which session. */
let last: { session: number; failure?: unknown } | undefined;

/** Loads the list anew. Only the answer that was asked for last counts. */
export async function refreshNotifications(): Promise<void> {
  latestList?.cancel();
  latestList = requestListNotifications();
  const session = getSessionNumber();
  try {
    await latestList.doRequest({ lastFailure: last?.session === session && last.failure });
    last = undefined;
  } catch (error) {
    if (!isCancelled(error)) last = isKnownOffline(error) ? undefined : { session, failure: error };
    throw error;
  }
}

export const markNotificationSeen = (notification: Notification) =>
  changeList(requestUpdateNotification({ Notification: { ...notification, Seen: 1 } }));

export const clearNotifications = () => changeList(requestClearAllNotifications());

/** A list that was already under way would undo the change: it is asked for again. */
async function changeList(change: RequestDescriptor<unknown>): Promise<void> {
  try {
    await change.doRequest();
    await refreshNotifications();
  } catch {
    // The user has been told, and the list is as it was.
  }
}
