/*
 * Decides whether a new version is still offered by comparing it with the one last declined, which
 * is kept in the preferences.
 */
import { useCallback } from 'react';
import { useAppContext } from '../context/app-context.tsx';
import { compareVersions } from '../service/update-versions.ts';

/** A recommended version is declined once; only a newer one is offered again. */
export function useSkippableUpdate(newVersion: string | undefined): {
  shouldAskToUpdate: boolean;
  skipVersion: () => void;
} {
  const { preferences, savePreference } = useAppContext();
  const { inAppUpdateSkippedVersion: skipped } = preferences;

  const skipVersion = useCallback(() => {
    // While no version is known, an earlier refusal stays as it is.
    if (newVersion) savePreference({ inAppUpdateSkippedVersion: newVersion });
  }, [newVersion, savePreference]);

  // After 1.0.6000 is skipped, the same version or an older one stays silent, and 1.0.6001 asks
  // again.
  const shouldAskToUpdate =
    newVersion !== undefined && (!skipped || compareVersions(newVersion, skipped) > 0);
  return { shouldAskToUpdate, skipVersion };
}
