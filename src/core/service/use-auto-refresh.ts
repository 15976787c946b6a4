import { useEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { buildSwitches } from '../../settings.ts';
import { usePageVisibility } from '../hooks.ts';
import { getApiErrorMessage } from './errors.ts';

/** A dialog that fresh data must not disturb sets this while it is open. */
export const AutoRefreshSwitch = { isAutoRefreshSuspended: false };

interface AutoRefreshOptions {
  /** In ms; read once the first run has ended. */
  interval?: number | (() => number);
  /** Without it only the first run is made. */
  enabled?: boolean;
  /** A change of any of these begins anew, with a first run. */
  restartOn?: readonly unknown[];
}

/**
 * Loads what a screen shows: at once, whenever the page comes back into view, and then periodically.
 * True while a run is in progress, and until the first one has ended.
 */
export function useAutoRefresh(
  refresh: (isFirstRun: boolean) => unknown,
  { interval = 10_000, enabled = true, restartOn = [] }: AutoRefreshOptions = {},
): boolean {
  const visibility = usePageVisibility();
  const [isRunning, setIsRunning] = useState(true);
  const runCount = useRef(0);

  const run = useLatestCallback(async (isFirstRun: boolean) => {
    if (AutoRefreshSwitch.isAutoRefreshSuspended || !(isFirstRun || enabled)) return;
    runCount.current++;
    setIsRunning(true);
    try {
      await refresh(isFirstRun);
    } catch (error) {
      console.debug('Failed to refresh', getApiErrorMessage(error));
    } finally {
      runCount.current--;
      setIsRunning(runCount.current > 0);
    }
  });
  const readInterval = useLatestCallback(() =>
    typeof interval === 'function' ? interval() : interval,
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller says what begins it anew
  useEffect(() => {
    if (visibility !== 'visible') return;
    let timer: ReturnType<typeof setInterval> | undefined;
    let hasEnded = false;
    void run(true).then(() => {
      if (hasEnded || buildSwitches.DISABLE_AUTO_REFRESH) return;
      timer = setInterval(() => run(false), readInterval());
    });
    return () => {
      hasEnded = true;
      clearInterval(timer);
    };
  }, [visibility, ...restartOn]);

  return isRunning;
}
