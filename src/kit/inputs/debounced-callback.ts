import { useCallback, useEffect, useRef } from 'react';
import { useLatestCallback } from '../foundation/base/callbacks.ts';

/**
 * Runs once the calls have paused for `delay` ms, with what the last of them was given. The function
 * stays the same; what still waits when the component goes is dropped.
 */
export function useDebouncedCallback<Args extends unknown[]>(
  callback: (...args: Args) => void,
  delay = 200,
): (...args: Args) => void {
  const run = useLatestCallback(callback);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback(
    (...args) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => run(...args), delay);
    },
    [run, delay],
  );
}
