/*
 * Serves a fixed token and turns each push from the inbox into a flat notification: date, origin
 * and arguments become strings, with the resource inside the origin's JSON.
 */
import type { FcmPlugin } from '../../src/core/platform/native-shell.ts';
import { pushes } from './phone.ts';

export const fcm: FcmPlugin = {
  getToken: async () => 'simulated-fcm-token',
  // This phone keeps its first token.
  onTokenRefresh() {},
  onNotification(listener) {
    pushes.listen(({ resource, date, ...push }) =>
      listener({
        ...push,
        date: String(date),
        origin: JSON.stringify({ resource }),
        arguments: JSON.stringify(push.arguments),
      }),
    );
  },
};
