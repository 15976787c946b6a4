import { useCallback, useEffect, useState } from 'react';
import { useAppContext } from '../context/app-context.tsx';
import { isVersionReached } from '../service/update-versions.ts';

const MandatoryUpdateReminderMs = 3_600_000;

const UpdateSuccessDelayMs = 500;

export type UpdatePrompt = 'success' | 'mandatory' | 'recommended';

/** What to tell the user of updates, if anything. */
export function useUpdatePrompt(): UpdatePrompt | undefined {
  const { preferences, inAppUpdateContext } = useAppContext();
  if (isVersionReached(preferences.inAppUpdateTargetVersion)) return 'success';
  if (inAppUpdateContext.isMandatoryUpdateRequired) return 'mandatory';
  if (inAppUpdateContext.isRecommendedUpdateRequired) return 'recommended';
  return undefined;
}

/** A mandatory update cannot be declined, only put off for an hour. */
export function useMandatoryReminder(): { isVisible: boolean; hide: () => void } {
  const [isVisible, setIsVisible] = useState(true);

  useEffect(() => {
    if (isVisible) return;
    const timer = setTimeout(() => setIsVisible(true), MandatoryUpdateReminderMs);
    return () => clearTimeout(timer);
  }, [isVisible]);

  return { isVisible, hide: useCallback(() => setIsVisible(false), []) };
}

/** The good news waits until the page has settled. */
export function useIsSuccessDue(): boolean {
  const [isDue, setIsDue] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsDue(true), UpdateSuccessDelayMs);
    return () => clearTimeout(timer);
  }, []);

  return isDue;
}
