import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useElementSizeQuery } from '../../../foundation/base/sizes.ts';
import type { Tab } from './Tabs.tsx';
import { scrollTabIntoView, scrollTabsHeader } from './tabs-scroll.ts';

interface TabsOverflow {
  /** For the whole row, its buttons included. */
  rowRef: RefObject<HTMLDivElement | null>;
  listRef: RefObject<HTMLUListElement | null>;
  leftButtonRef: RefObject<HTMLDivElement | null>;
  /** The tabs don't fit: there are buttons to scroll them. */
  isOverflowing: boolean;
  isLeftScrollable: boolean;
  isRightScrollable: boolean;
  updateScrollable: () => void;
  scrollPage: (direction: 1 | -1) => void;
}

/** Finds out whether the tabs fit into their row, and keeps the selected one in view. */
export function useTabsOverflow(
  tabs: readonly Tab[],
  selectedId: string,
  selectedTab: RefObject<HTMLElement | null>,
): TabsOverflow {
  const [rowWidth, rowRef] = useElementSizeQuery((size) => size.contentBoxWidth);
  const listRef = useRef<HTMLUListElement>(null);
  const leftButtonRef = useRef<HTMLDivElement>(null);
  const [isOverflowing, setIsOverflowing] = useState(false);
  const [isLeftScrollable, setIsLeftScrollable] = useState(false);
  const [isRightScrollable, setIsRightScrollable] = useState(false);

  const updateScrollable = () => {
    if (!listRef.current) return;
    const { scrollLeft, scrollWidth, offsetWidth } = listRef.current;
    setIsLeftScrollable(scrollLeft > 0);
    setIsRightScrollable(Math.ceil(scrollLeft) < scrollWidth - offsetWidth);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: what may change the widths
  useLayoutEffect(() => {
    if (!listRef.current) return;
    // Without the two buttons the tabs would have their room as well.
    const buttons = 2 * (leftButtonRef.current?.offsetWidth ?? 0);
    setIsOverflowing(listRef.current.scrollWidth > listRef.current.offsetWidth + buttons);
    updateScrollable();
  }, [tabs, rowWidth]);

  const showSelected = (smooth: boolean) => {
    const item = selectedTab.current?.parentElement;
    if (item && listRef.current) scrollTabIntoView(item, listRef.current, smooth);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: what may move the selected tab
  useEffect(() => {
    const frame = requestAnimationFrame(() => showSelected(false));
    return () => cancelAnimationFrame(frame);
  }, [isOverflowing, rowWidth, tabs.length]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new selection
  useEffect(() => showSelected(true), [selectedId]);

  const scrollPage = (direction: 1 | -1) => {
    if (listRef.current) scrollTabsHeader(listRef.current, direction);
  };
  return {
    ...{ rowRef, listRef, leftButtonRef, isOverflowing, isLeftScrollable, isRightScrollable },
    ...{ updateScrollable, scrollPage },
  };
}
