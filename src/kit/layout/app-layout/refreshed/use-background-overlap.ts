import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { AppLayoutCssVariables } from '../frame/css-variables.ts';

/**
 * How far the header's background reaches down behind the content. The height goes straight into the
 * page: while a header grows, nothing else has to be drawn again.
 */
export function useBackgroundOverlap(
  hasContentHeader: boolean,
  disableContentHeaderOverlap: boolean,
  layoutElement: RefObject<HTMLElement | null>,
) {
  const height = useRef(0);
  const [isReported, setIsReported] = useState(false);
  const writeHeight = useLatestCallback(() => {
    const style = layoutElement.current?.style;
    if (disableContentHeaderOverlap || height.current <= 0) {
      style?.removeProperty(AppLayoutCssVariables.overlapHeight);
    } else {
      style?.setProperty(AppLayoutCssVariables.overlapHeight, `${height.current}px`);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was reported holds on
  useLayoutEffect(writeHeight, [disableContentHeaderOverlap]);

  const updateBackgroundOverlapHeight = useLatestCallback((reported: number) => {
    height.current = reported;
    setIsReported(reported > 0);
    writeHeight();
  });
  return { hasBackgroundOverlap: hasContentHeader || isReported, updateBackgroundOverlapHeight };
}
