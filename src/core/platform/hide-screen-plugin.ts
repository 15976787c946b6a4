/*
 * Passes the setting on to the shell. Both callbacks are optional for callers, but exec requires
 * them, hence the empty defaults.
 */
import type { HideScreenPlugin, NativeShell } from './native-shell.ts';

export function createHideScreenPlugin(shell: NativeShell): HideScreenPlugin {
  return {
    setHideScreenInBackground(hideBackground, success = () => {}, failure = () => {}) {
      const action = 'setHideScreenInBackground';
      shell.exec(success, failure, 'HideScreenPlugin', action, [hideBackground]);
    },
  };
}
