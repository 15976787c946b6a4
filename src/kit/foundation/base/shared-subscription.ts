import { useLayoutEffect } from 'react';
import { useLatestCallback } from './callbacks.ts';

/**
 * A hook by which any number of components listen to one source. The source runs while at least one
 * of them is mounted.
 */
export function createSharedSubscription<Value = void>(
  start: (notify: (value: Value) => void) => () => void,
): (listener: (value: Value) => void) => void {
  const listeners = new Set<(value: Value) => void>();
  let stop: (() => void) | undefined;

  const notify = (value: Value) => {
    for (const listener of listeners) listener(value);
  };

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each source, in a module
  return function useSharedSubscription(listener) {
    const latest = useLatestCallback(listener);
    useLayoutEffect(() => {
      listeners.add(latest);
      stop ??= start(notify);
      return () => {
        listeners.delete(latest);
        if (listeners.size > 0) return;
        stop?.();
        stop = undefined;
      };
    }, [latest]);
  };
}
