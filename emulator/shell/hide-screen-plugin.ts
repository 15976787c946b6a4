import type { HideScreenPlugin, NativeShell } from '../../src/core/platform/native-shell.ts';

/** The page's half of the program's own plugin; a real shell installs it as it stands. */
export function createHideScreenPlugin(shell: NativeShell): HideScreenPlugin {
  return {
    setHideScreenInBackground(hideBackground, success = () => {}, failure = () => {}) {
      const action = 'setHideScreenInBackground';
      shell.exec(success, failure, 'HideScreenPlugin', action, [hideBackground]);
    },
  };
}
