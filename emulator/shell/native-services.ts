/*
 * Answers the calls that plugins make through the bridge, each action taking its arguments as an
 * array and a success callback. Pushes come from the same inbox that the Android plugin listens
 * to.
 */
import type { ApnsPush } from '../../src/core/platform/native-shell.ts';
import type { NativeAction } from './bridge.ts';
import { createEciesService } from './devices/ecies.ts';
import { type Push, pushes } from './phone.ts';
import { screen } from './screen.ts';

/** The phone's halves of the program's own plugins. */
export const nativeServices: Record<string, Record<string, NativeAction>> = {
  HideScreenPlugin: {
    setHideScreenInBackground([hideBackground], success) {
      // Anything but a real `true` takes the attribute away.
      screen.toggleAttribute('hidden-in-background', hideBackground === true);
      success();
    },
  },
  EciesPlugin: createEciesService((length) => crypto.getRandomValues(new Uint8Array(length))),
  APNSPlugin: {
    getToken: (_, success) => success('simulated-apns-token'),
    // Success is called again for each push, not just once.
    onNotification: (_, success) => pushes.listen((push) => success(toApnsPush(push))),
  },
};

function toApnsPush({ resource, date, wasTapped, ...push }: Push): ApnsPush {
  return { payload: { data: { ...push, date: String(date), origin: { resource } } }, wasTapped };
}
