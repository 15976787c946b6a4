import { useEffect } from 'react';
import { acquireWakeLock, releaseWakeLock } from '../../core/platform/wake-lock.ts';
import { GatewayCommissioningState } from '../run/states.ts';

/** The gateway needs the phone awake until it is set up. */
export function useWakeLock(): void {
  useEffect(() => {
    acquireWakeLock();
    return releaseWakeLock;
  }, []);
}

const { AUTH_NETWORK, CONNECT_NETWORK, POLL_NETWORK } = GatewayCommissioningState;

/** Keeps the screen out of the task switcher while the key of a network may stand on it. */
export function useHiddenCredentials(state: GatewayCommissioningState): void {
  const isSecret = state === AUTH_NETWORK || state === CONNECT_NETWORK || state === POLL_NETWORK;
  useEffect(() => {
    const setHidden = (isHidden: boolean) =>
      globalThis.hideScreenPlugin?.setHideScreenInBackground(isHidden);
    setHidden(isSecret);
    return () => {
      if (isSecret) setHidden(false);
    };
  }, [isSecret]);
}
