/*
 * Bridges push calls to the shell's exec and gives the token back as text.
 */
import type { ApnsPlugin, ApnsPush, NativeShell } from './native-shell.ts';

export function createApnsPlugin(shell: NativeShell): ApnsPlugin {
  return {
    getToken(success, failure) {
      shell.exec((token) => success(String(token)), failure, 'APNSPlugin', 'getToken', []);
    },
    onNotification(callback) {
      // The phone calls back for every push.
      const receive = (push: unknown) => callback(push as ApnsPush);
      // Failures are dropped here, as the interface offers no callback for them.
      shell.exec(receive, () => {}, 'APNSPlugin', 'onNotification', []);
    },
  };
}
