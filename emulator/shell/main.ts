// The native shell of a phone that is not there: puts the plugins on the page before the program
// starts, and draws over the page what a phone would.
import { createApnsPlugin } from './apns-plugin.ts';
import { createBridge } from './bridge.ts';
import { deepLinks } from './deep-links.ts';
import { fcm } from './fcm.ts';
import { createHideScreenPlugin } from './hide-screen-plugin.ts';
import { inAppBrowser } from './in-app-browser.ts';
import { takeLaunchLink } from './launch-link.ts';
import { nativeDialogs } from './native-dialogs.ts';
import { nativeServices } from './native-services.ts';
import { phone } from './phone.ts';
import { powerManagement } from './power-management.ts';
import { qrScanner } from './qr-scanner.ts';
import { secureStoragePlugin } from './secure-storage.ts';
import { sendSystemEvents } from './system-events.ts';

const platformId = location.pathname.startsWith('/emulator/ios/') ? 'ios' : 'android';
const nativeShell = createBridge(platformId, nativeServices);

globalThis.nativeShell = nativeShell;
globalThis.deviceInfo = {
  manufacturer: 'Kelvaron',
  model: 'Simulated phone',
  platform: platformId === 'ios' ? 'iOS' : 'Android',
  version: '1.0',
  shellVersion: '1.0.0',
};
globalThis.deepLinks = deepLinks;
globalThis.hideScreenPlugin = createHideScreenPlugin(nativeShell);
globalThis.secureStoragePlugin = secureStoragePlugin;
globalThis.inAppBrowser = inAppBrowser;
globalThis.nativeDialogs = nativeDialogs;
globalThis.qrScanner = qrScanner;
globalThis.powermanagement = powerManagement;
if (platformId === 'ios') globalThis.apnsPlugin = createApnsPlugin(nativeShell);
else globalThis.FCM = fcm;
globalThis.simulatedPhone = phone;

sendSystemEvents();
const startsHere = takeLaunchLink();
addEventListener('load', async () => {
  if (await startsHere) document.dispatchEvent(new Event('deviceready'));
});
