import type { RefObject } from 'react';
import { useElementSizeQuery } from '../../foundation/base/sizes.ts';

/**
 * The inner width of the element that takes the handle; `defaultWidth` until it is measured, which
 * is before the first painting. Changes below the threshold, in px, are no news.
 */
export function useContainerWidth<Target extends Element = HTMLDivElement>(
  defaultWidth = 0,
  threshold = 1,
): [number, RefObject<Target | null>] {
  const [width, ref] = useElementSizeQuery<number, Target>(({ contentBoxWidth }, previous) =>
    previous !== null && Math.abs(contentBoxWidth - previous) < threshold
      ? previous
      : contentBoxWidth,
  );
  return [width ?? defaultWidth, ref];
}
