import { type RefObject, type UIEvent, useRef } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';

/** Keeps elements at the same place sideways, whichever of them is scrolled. All take the handler. */
export function useScrollSync(elements: readonly RefObject<HTMLElement | null>[]) {
  // The others tell of their scrolling, too.
  const source = useRef<EventTarget>(null);
  return useLatestCallback((scroll: UIEvent<HTMLElement>) => {
    const scrolled = scroll.currentTarget;
    if (source.current && source.current !== scrolled) return;
    requestAnimationFrame(() => {
      source.current = scrolled;
      for (const { current } of elements) {
        if (current && current !== scrolled) current.scrollLeft = scrolled.scrollLeft;
      }
      requestAnimationFrame(() => {
        source.current = null;
      });
    });
  });
}
