import type { Notification } from '../../core/domain/notifications.ts';
import { isCancelled } from '../../core/service/errors.ts';
import type { RequestDescriptor } from '../../core/service/execute.ts';
import {
  requestClearAllNotifications,
  requestListNotifications,
  requestUpdateNotification,
} from '../../core/service/notifications.ts';

let latestList: RequestDescriptor<unknown> | undefined;
/** With which the list has just failed. */
let lastFailure: unknown;

/**
 * Loads the list anew. Only the answer that was asked for last counts. Who comes back to the page hears of
 * a failure that he has heard of before.
 */
export async function refreshNotifications(isComingBack = false): Promise<void> {
  if (isComingBack) lastFailure = undefined;
  latestList?.cancel();
  latestList = requestListNotifications();
  try {
    await latestList.doRequest({ lastFailure });
    lastFailure = undefined;
  } catch (error) {
    if (!isCancelled(error)) lastFailure = error;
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
