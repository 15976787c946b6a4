import { type DependencyList, useEffect, useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { useWindowResize } from '../frame/measure.ts';

/**
 * What a slider tells, in percent. The measurement reads the page's layout: it waits for the next
 * frame after a dependency has changed.
 */
export function useRelativeSize(measure: () => number, dependencies: DependencyList): number {
  const [value, setValue] = useState(0);
  const update = useLatestCallback(() => setValue(toPercent(measure())));
  useWindowResize(update);
  useEffect(() => {
    const frame = requestAnimationFrame(update);
    return () => cancelAnimationFrame(frame);
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them
  }, dependencies);
  return value;
}

/** Limits may be equal, or not measured yet. */
function toPercent(share: number): number {
  return Number.isFinite(share) ? Math.min(100, Math.max(0, share * 100)) : 0;
}
