import { createContext, type RefObject, useEffect, useLayoutEffect, useState } from 'react';
import {
  findAncestor,
  listClippingAncestors,
  supportsStickyPositioning,
} from '../../foundation/base/elements.ts';
import { useNarrowViewport } from '../../foundation/base/sizes.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { AppLayoutCssVariables } from '../app-layout/frame/css-variables.ts';
import { useStickyOffsets } from '../app-layout/frame/sticky-offsets.ts';

/** Tells what stands in a container's header whether the page has scrolled on under it. */
export const StickyStateContext = createContext({ isStuck: false });

interface StickyHeader {
  /** The header stays on screen while its container scrolls. */
  isSticky: boolean;
  /** It has left its natural place. */
  isStuck: boolean;
  stickyStyles: { top?: string };
}

/** Keeps a container's header below whatever the page frame covers. Offsets are in px. */
export function useStickyHeader(
  root: RefObject<HTMLElement | null>,
  header: RefObject<HTMLElement | null>,
  stickyHeader = false,
  stickyOffset?: number,
  mobileStickyOffset = 0,
  disableStickyMobile = true,
): StickyHeader {
  const isNarrow = useNarrowViewport();
  const isSticky =
    supportsStickyPositioning() && stickyHeader && !(isNarrow && disableStickyMobile);
  const top = useStickyTop(root, isSticky, isNarrow, stickyOffset, mobileStickyOffset);
  const isStuck = useStuckState(root, header, isSticky);
  return { isSticky, isStuck, stickyStyles: isSticky ? { top } : {} };
}

function useStickyTop(
  root: RefObject<HTMLElement | null>,
  isSticky: boolean,
  isNarrow: boolean,
  stickyOffset: number | undefined,
  mobileStickyOffset: number,
): string {
  const { stickyOffsetTop, mobileBarHeight = 0 } = useStickyOffsets();
  const [scrollsInside, setScrollsInside] = useState(false);
  useLayoutEffect(() => {
    // It reads the styles of everything around, which most containers have no use for.
    if (isSticky) setScrollsInside(hasInnerOverflowParents(root.current));
  }, [root, isSticky]);

  if (isNarrow) {
    const ownOffset = (stickyOffset ?? 0) - mobileStickyOffset;
    if (!isVisualRefreshTheme()) return `${stickyOffsetTop + mobileBarHeight + ownOffset}px`;
    const { offsetTop, mobileBarHeight: barHeight } = AppLayoutCssVariables;
    return `calc(var(${offsetTop}, 0px) + var(${barHeight}, 0px) + ${ownOffset}px)`;
  }
  const base = `${stickyOffset ?? (scrollsInside ? 0 : stickyOffsetTop)}px`;
  return isVisualRefreshTheme() && !scrollsInside
    ? `var(${AppLayoutCssVariables.offsetTopWithNotifications}, ${base})`
    : base;
}

/** Whether something smaller than the page's main area scrolls the element. */
function hasInnerOverflowParents(element: HTMLElement | null): boolean {
  if (!element) return false;
  const [nearest] = listClippingAncestors(element);
  return !!nearest && nearest !== findAncestor(element, (it) => it.tagName === 'MAIN');
}

function useStuckState(
  root: RefObject<HTMLElement | null>,
  header: RefObject<HTMLElement | null>,
  isSticky: boolean,
): boolean {
  const [isStuck, setIsStuck] = useState(false);
  useEffect(() => {
    if (!isSticky) return;
    const update = () => {
      if (!root.current || !header.current) return;
      // The root's border lies above the header also when nothing has moved.
      const natural = root.current.getBoundingClientRect().top + root.current.clientTop;
      setIsStuck(natural < header.current.getBoundingClientRect().top);
    };
    // Scrolling doesn't bubble, and any element around the container may scroll it.
    addEventListener('scroll', update, true);
    addEventListener('resize', update);
    return () => {
      removeEventListener('scroll', update, true);
      removeEventListener('resize', update);
      setIsStuck(false);
    };
  }, [root, header, isSticky]);
  return isStuck;
}
