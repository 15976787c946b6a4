import { useInsertionEffect, useRef, useState } from 'react';

/**
 * A function that stays the same while the component lives and always calls the one of the latest
 * render. For effects, listeners and timers; not for use while rendering.
 */
export function useLatestCallback<Args extends unknown[], Result>(
  callback: (...args: Args) => Result,
): (...args: Args) => Result {
  const latest = useRef(callback);
  // The earliest of all effects: those of the children may already call it.
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useState(
    () =>
      (...args: Args) =>
        latest.current(...args),
  )[0];
}

/** Folds all calls until `delay` ms after the first one into a single run. */
export function debounceCall(callback: () => void, delay: number): () => void {
  let scheduled = false;
  return () => {
    if (scheduled) return;
    scheduled = true;
    setTimeout(() => {
      scheduled = false;
      callback();
    }, delay);
  };
}
