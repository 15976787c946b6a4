import { useLayoutEffect, useMemo, useState } from 'react';
import {
  applyFlagQuery,
  type FeatureFlagName,
  loadFeatureFlags,
  saveFeatureFlags,
} from '../domain/flags.ts';
import { useLocation } from '../router/router.tsx';

interface FeatureFlagTests {
  isFeatureFlagEnabled: (name: FeatureFlagName) => boolean;
  getFeatureFlagValue: (name: FeatureFlagName) => string | undefined;
}

/** Keeps the flags in step with the route's query. Tells screens when one changes. */
export function useFeatureFlags(): FeatureFlagTests {
  const { search } = useLocation();
  const [flags, setFlags] = useState(loadFeatureFlags);

  useLayoutEffect(() => {
    const changed = applyFlagQuery(flags, search);
    if (changed === flags) return;
    // First for everybody who reads a flag while the screens render anew.
    saveFeatureFlags(changed);
    setFlags(changed);
  }, [flags, search]);

  return useMemo(
    () => ({
      isFeatureFlagEnabled: (name) => Boolean(flags[name]),
      getFeatureFlagValue: (name) => flags[name],
    }),
    [flags],
  );
}
