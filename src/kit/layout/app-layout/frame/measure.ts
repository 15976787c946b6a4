import { type RefObject, useCallback, useLayoutEffect, useState } from 'react';
import { createSharedSubscription } from '../../../foundation/base/shared-subscription.ts';
import { useSizeObserver } from '../../../foundation/base/sizes.ts';

export const useWindowResize = createSharedSubscription((notify) => {
  const report = () => notify();
  addEventListener('resize', report);
  return () => removeEventListener('resize', report);
});

/** In px. */
export function useWindowWidth(): number {
  const [width, setWidth] = useState(() => (typeof window === 'undefined' ? 0 : innerWidth));
  useWindowResize(() => setWidth(innerWidth));
  return width;
}

/** The height, in px, of the first element that the selector finds; 0 without one. */
export function useElementHeight(selector: string): number {
  const [height, setHeight] = useState(0);
  const findElement = useCallback(() => document.querySelector(selector), [selector]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another selector may find nothing
  useLayoutEffect(() => () => setHeight(0), [selector]);
  useSizeObserver(findElement, (size) => setHeight(size.borderBoxHeight));
  return height;
}

/** What the page's own header and footer leave of the window's height. */
export function useContentHeight(
  headerSelector: string,
  footerSelector: string,
  isFixedHeight: boolean,
) {
  const headerHeight = useElementHeight(headerSelector);
  const footerHeight = useElementHeight(footerSelector);
  const [taken, setTaken] = useState(0);
  useLayoutEffect(() => {
    const next = headerHeight + footerHeight;
    // The first time before anything is painted; later a header may change many times at once.
    setTaken((current) => current || next);
    const frame = requestAnimationFrame(() => setTaken(next));
    return () => cancelAnimationFrame(frame);
  }, [headerHeight, footerHeight]);
  const height = `calc(var(--window-height) - ${taken}px)`;
  return {
    headerHeight,
    footerHeight,
    contentHeightStyle: isFixedHeight ? { height } : { minHeight: height },
  };
}

interface HorizontalOffsets {
  left: number;
  right: number;
}

/** How far, in px, the element stands from the page's edges. */
export function useHorizontalOffsets(element: RefObject<HTMLElement | null>): HorizontalOffsets {
  const [offsets, setOffsets] = useState<HorizontalOffsets>({ left: 0, right: 0 });
  const update = () => {
    if (!element.current) return;
    const { left, right } = element.current.getBoundingClientRect();
    const next = { left, right: document.body.clientWidth - right };
    setOffsets((it) => (it.left === next.left && it.right === next.right ? it : next));
  };
  useSizeObserver(element, update);
  useWindowResize(update);
  return offsets;
}
