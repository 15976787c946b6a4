import { createApnsPlugin } from './apns-plugin.ts';
import { createEciesPlugin } from './ecies-plugin.ts';
import { createHideScreenPlugin } from './hide-screen-plugin.ts';

/** The shell brings the page's half of its own plugins; that of the program's own ones comes from here. */
export function installOwnPlugins(): void {
  const shell = globalThis.nativeShell;
  if (!shell) return;
  globalThis.hideScreenPlugin = createHideScreenPlugin(shell);
  globalThis.eciesPlugin = createEciesPlugin(shell);
  if (shell.platformId === 'ios') globalThis.apnsPlugin = createApnsPlugin(shell);
}
