/*
 * Works out how many pixels a header hides and scrolls up by that much. Positions are read from
 * the viewport at the time of each call, so nothing goes stale between calls. The movement goes to
 * the first clipping ancestor of the element, or to the window if it has none.
 */
import type { RefObject } from 'react';
import { listClippingAncestors } from '../../../foundation/base/elements.ts';

/** Bring what a sticky header covers back into view. */
export function createScrollHelpers(
  container: RefObject<HTMLElement | null>,
  header: RefObject<HTMLElement | null>,
) {
  const scrollUpFrom = (measure: (header: DOMRect, container: DOMRect) => number) => {
    if (!container.current || !header.current) return;
    // A header ending at 120 over an item starting at 90 hides 30px. Zero or less means nothing is
    // covered, and nothing moves.
    const hidden = measure(
      header.current.getBoundingClientRect(),
      container.current.getBoundingClientRect(),
    );
    if (hidden > 0) scrollUpBy(container.current, hidden);
  };
  return {
    scrollToTop: () => scrollUpFrom((head, box) => head.top - box.top),
    scrollToItem: (item: Element) =>
      scrollUpFrom((head) => head.bottom - item.getBoundingClientRect().top),
  };
}

/** Scrolls whatever the element scrolls in; in px. */
export function scrollUpBy(element: Element, distance: number) {
  const [scroller] = listClippingAncestors(element);
  if (scroller) scroller.scrollTop -= distance;
  else scrollTo({ top: scrollY - distance });
}
