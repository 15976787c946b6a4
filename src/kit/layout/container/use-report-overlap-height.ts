import { type RefObject, useCallback, useContext, useLayoutEffect, useRef } from 'react';
import { useSizeObserver } from '../../foundation/base/sizes.ts';
import { OverlapHeightContext } from '../app-layout/frame/overlap-height.ts';

/** Tells the page frame how far the element with this handle reaches behind the content. */
export function useReportOverlapHeight({
  disabled = false,
} = {}): RefObject<HTMLDivElement | null> {
  const report = useContext(OverlapHeightContext);
  const element = useRef<HTMLDivElement>(null);
  const getElement = useCallback(() => (disabled ? null : element.current), [disabled]);
  useSizeObserver(getElement, (size) => report(size.contentBoxHeight));
  useLayoutEffect(() => {
    if (!disabled) return () => report(0);
  }, [disabled, report]);
  return element;
}
