import { appStoreLinks } from '../../settings.ts';
import { browserPage } from '../context/page.ts';
import type { SavePreference } from '../context/preferences.ts';
import { isAndroid, isIos } from '../platform/platform.ts';

/** The program cannot tell which brand's app it runs in: only the project has a brand. */
const getAppStoreLinks = () => appStoreLinks.kelvaron;

/** The phone's way to a new version. */
export function openAppStoreUpdate(savePreference: SavePreference, version?: string): void {
  savePreference({ inAppUpdateTargetVersion: version });
  const { android, ios } = getAppStoreLinks();
  if (isAndroid()) globalThis.inAppBrowser?.open(android, '_system');
  else if (isIos()) globalThis.inAppBrowser?.open(ios, '_system');
}

/** The browser's way to a new version. */
export function reloadForUpdate(savePreference: SavePreference, version?: string): void {
  savePreference({ inAppUpdateTargetVersion: version });
  browserPage.reload();
}
