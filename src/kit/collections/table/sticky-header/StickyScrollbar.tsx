/*
 * Draws a scrollbar as an element that scrolls an empty block as wide as the table. On mounting it
 * takes over the wrapper's scroll position; from then on its own scrolling is reported through
 * onScroll, and whoever passes that handler moves the other elements. Where it sticks depends on
 * whether the table scrolls with the page or inside some other box.
 */
import clsx from 'clsx';
import { type RefObject, type UIEventHandler, useLayoutEffect, useRef, useState } from 'react';
import {
  findFixedContainingBlock,
  listClippingAncestors,
} from '../../../foundation/base/elements.ts';
import { useSizeObserver } from '../../../foundation/base/sizes.ts';
import { isVisualRefreshTheme } from '../../../foundation/base/visual-mode.ts';
import { useStickyOffsets } from '../../../layout/app-layout/frame/sticky-offsets.ts';
import { getScrollbarSize } from '../../../layout/modal/body-scroll.ts';
import styles from './sticky-header.module.css';

interface StickyScrollbarProps {
  wrapperRef: RefObject<HTMLElement | null>;
  tableRef: RefObject<HTMLElement | null>;
  scrollbarRef: RefObject<HTMLDivElement | null>;
  hasStickyColumns: boolean;
  onScroll: UIEventHandler<HTMLElement>;
}

/** The scrollbar of a wide table, at hand while the table's own lower edge is off the screen. */
export function StickyScrollbar(props: StickyScrollbarProps) {
  const { wrapperRef, tableRef, scrollbarRef, hasStickyColumns, onScroll } = props;
  const content = useRef<HTMLDivElement>(null);
  const { stickyOffsetBottom } = useStickyOffsets();
  const [isOnPage, setIsOnPage] = useState(true);
  // A height of 0 is the case of scrollbars that take no room; it turns on two of the classes
  // below.
  const { height } = getScrollbarSize();

  useLayoutEffect(() => {
    const [wrapper, scrollbar] = [wrapperRef.current, scrollbarRef.current];
    if (!wrapper || !scrollbar) return;
    // The page's bottom offset applies only if no fixed block and no clipping ancestor holds the
    // table. Inside such a box the bar sticks at 0.
    setIsOnPage(!findFixedContainingBlock(wrapper) && listClippingAncestors(wrapper).length === 0);
    scrollbar.scrollLeft = wrapper.scrollLeft;
  }, [wrapperRef, scrollbarRef]);
  useSizeObserver(tableRef, ({ borderBoxWidth }) => {
    // Written to the element directly, so a resize needs no render. A table 2700px wide makes the
    // block 2700px wide, which gives the bar the same content width to scroll over.
    if (content.current) content.current.style.width = `${borderBoxWidth}px`;
  });
  return (
    <div
      ref={scrollbarRef}
      className={clsx(
        styles['sticky-scrollbar'],
        styles['sticky-scrollbar-visible'],
        (hasStickyColumns || height === 0) && styles['sticky-scrollbar-offset'],
        isVisualRefreshTheme() && styles['is-visual-refresh'],
        height === 0 && styles['sticky-scrollbar-native-invisible'],
      )}
      style={{ bottom: isOnPage ? stickyOffsetBottom : 0 }}
      // The table can be scrolled by keys itself.
      aria-hidden="true"
      tabIndex={-1}
      onScroll={onScroll}
    >
      <div ref={content} className={styles['sticky-scrollbar-content']} />
    </div>
  );
}
