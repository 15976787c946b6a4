import type { ApnsPlugin, ApnsPush, NativeShell } from '../../src/core/platform/native-shell.ts';

/** The page's half of the program's own plugin; a real shell installs it as it stands. */
export function createApnsPlugin(shell: NativeShell): ApnsPlugin {
  return {
    getToken(success, failure) {
      shell.exec((token) => success(String(token)), failure, 'APNSPlugin', 'getToken', []);
    },
    onNotification(callback) {
      // The phone calls back for every push.
      const receive = (push: unknown) => callback(push as ApnsPush);
      shell.exec(receive, () => {}, 'APNSPlugin', 'onNotification', []);
    },
  };
}
