import { useEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { buildSwitches } from '../../settings.ts';
import { ListRefreshIntervalMs } from '../domain/app-config.ts';
import { usePageVisibility } from '../hooks.ts';
import { getApiErrorMessage, isRefusal } from './errors.ts';

/** A dialog that fresh data must not disturb sets this while it is open. */
export const AutoRefreshSwitch = { isAutoRefreshSuspended: false };

/** However long a refresh may rest after an answer, one that was missed is made up for so soon. */
const MissedRefreshMs = ListRefreshIntervalMs;

interface AutoRefreshOptions {
  /** In ms; read after each run. */
  interval?: number | (() => number);
  /** Without it only the first run is made, and made again until it is answered. */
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

  /** True when it told nothing: it failed, or had to be left out. */
  const run = useLatestCallback(async (isFirstRun: boolean, isAnswered: boolean) => {
    // A long list may take longer than the timer waits. A new run would end it unanswered.
    const isDue = isFirstRun || ((enabled || !isAnswered) && runCount.current === 0);
    if (AutoRefreshSwitch.isAutoRefreshSuspended || !isDue) return true;
    runCount.current++;
    setIsRunning(true);
    try {
      await refresh(isFirstRun);
      return false;
    } catch (error) {
      console.debug('Failed to refresh', getApiErrorMessage(error));
      return !isRefusal(error);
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
    let restMs: number | undefined;
    let isAnswered = false;
    let hasEnded = false;
    const runAndRest = async (isFirstRun: boolean) => {
      const wasMissed = await run(isFirstRun, isAnswered);
      isAnswered ||= !wasMissed;
      if (hasEnded || buildSwitches.DISABLE_AUTO_REFRESH) return;
      const nextMs = Math.min(readInterval(), wasMissed ? MissedRefreshMs : Infinity);
      if (nextMs === restMs) return;
      restMs = nextMs;
      clearInterval(timer);
      timer = setInterval(() => runAndRest(false), nextMs);
    };
    void runAndRest(true);
    return () => {
      hasEnded = true;
      clearInterval(timer);
    };
  }, [visibility, ...restartOn]);

  return isRunning;
}
