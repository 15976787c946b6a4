// The native shell of a phone that is not there: puts the plugins on the page before the program
// starts, and draws over the page what a phone would.
import { createBridge } from './bridge.ts';
import { deepLinks } from './deep-links.ts';
import { placeGatewaysNearby } from './devices/gateways-nearby.ts';
import { placeSensorsNearby } from './devices/sensors-nearby.ts';
import { fcm } from './fcm.ts';
import { inAppBrowser } from './in-app-browser.ts';
import { takeLaunchLink } from './launch-link.ts';
import { nativeDialogs } from './native-dialogs.ts';
import { nativeServices } from './native-services.ts';
import { phone } from './phone.ts';
import { powerManagement } from './power-management.ts';
import { qrScanner } from './qr-scanner.ts';
import { secureStoragePlugin } from './secure-storage.ts';
import { sendSystemEvents } from './system-events.ts';

/**
 * The page's path picks the platform, and everything below follows it; any path outside the iOS
 * folder means Android.
 */
const platformId = location.pathname.startsWith('/emulator/ios/') ? 'ios' : 'android';

globalThis.nativeShell = createBridge(platformId, nativeServices);
globalThis.deviceInfo = {
  manufacturer: 'Kelvaron',
  model: 'Simulated phone',
  platform: platformId === 'ios' ? 'iOS' : 'Android',
  version: '1.0',
  shellVersion: '1.0.0',
};
globalThis.deepLinks = deepLinks;
globalThis.secureStoragePlugin = secureStoragePlugin;
globalThis.inAppBrowser = inAppBrowser;
globalThis.nativeDialogs = nativeDialogs;
globalThis.qrScanner = qrScanner;
globalThis.powermanagement = powerManagement;
globalThis.blePlugin = placeGatewaysNearby(platformId).plugin;
globalThis.nfc = placeSensorsNearby(platformId);
// On iOS this global stays unset.
if (platformId === 'android') globalThis.FCM = fcm;
globalThis.simulatedPhone = phone;

sendSystemEvents();
/**
 * Started before the page has loaded, so the link's query leaves the address at once. The result
 * is not awaited here, because the load listener must be in place before that event, which comes
 * only once.
 */
const startsHere = takeLaunchLink();
addEventListener('load', async () => {
  // Sent after both the load and the answer about the link. If another tab took the link, the
  // event is never sent here.
  if (await startsHere) document.dispatchEvent(new Event('deviceready'));
});
