import { useEffect } from 'react';
import { isNativeApp } from '../platform/platform.ts';
import { useLocation } from '../router/router.tsx';
import { useHasAccess } from './access.ts';
import type { Preferences, SavePreference } from './preferences.ts';

/** The guide is for those who can do its steps: on a phone, and with the right to set devices up. */
export function useGettingStarted(
  { forceGettingStarted }: Preferences,
  savePreference: SavePreference,
): boolean {
  const { search } = useLocation();
  const canAddGateways = useHasAccess('WRITE', 'GATEWAY');
  const canAddAssets = useHasAccess('WRITE', 'ASSET');
  const canAddSensors = useHasAccess('WRITE', 'SENSOR');

  useEffect(() => {
    const forced = new URLSearchParams(search).get('forceGettingStarted');
    if (forced) savePreference({ forceGettingStarted: forced === 'true' });
  }, [search, savePreference]);

  return forceGettingStarted || (isNativeApp() && canAddGateways && canAddAssets && canAddSensors);
}
