/*
 * Turns the events of the in-app browser into one promise that settles once, with the provider's
 * answer, a failure or the closing of the window.
 */
import { type CallbackParameters, getSsoCallbackParams, isOwnAddress } from '../callback.ts';

type SignInWindowOutcome =
  | { type: 'answered'; parameters: CallbackParameters; elapsedTime: number }
  | { type: 'failed' }
  | { type: 'closed' };

export interface SignInWindow {
  /** The first thing that happens counts; the answer's page is often reported twice. */
  outcome: Promise<SignInWindowOutcome>;
  close: () => void;
}

/** Opens the identity provider's page over the phone app. */
export function openSignInWindow(address: string): SignInWindow {
  const window = globalThis.inAppBrowser?.open(address, '_blank', {
    addressBar: false,
    clearCache: true,
    clearSessionCache: true,
    hardwareBack: false,
  });

  // The listeners are added before the function returns, so no event is missed. Later calls of
  // resolve have no effect, which makes the first event count.
  const outcome = new Promise<SignInWindowOutcome>((resolve) => {
    // Without an in-app browser there is nothing to wait for, and the caller sees a failed page.
    if (!window) return resolve({ type: 'failed' });
    let started: number | undefined;
    window.addEventListener('loadstart', ({ url }) => {
      // Time runs from the first page to load: first page at 1000, answer at 6000, elapsed 5000.
      started ??= Date.now();
      const parameters = isOwnAddress(url) && getSsoCallbackParams(url);
      if (parameters) resolve({ type: 'answered', parameters, elapsedTime: Date.now() - started });
    });
    window.addEventListener('loaderror', () => resolve({ type: 'failed' }));
    window.addEventListener('exit', () => resolve({ type: 'closed' }));
  });

  return { outcome, close: () => window?.close() };
}
