import { createContext, useContext } from 'react';

/** What the page frame covers, in px: sticky headers keep clear of it. */
interface StickyOffsets {
  stickyOffsetTop: number;
  stickyOffsetBottom: number;
  /** The toolbar of narrow windows. */
  mobileBarHeight: number;
  /** Only the refreshed frame wants to know whether a header stands on the page's own background. */
  setHasStickyBackground?: (hasStickyBackground: boolean) => void;
}

export const StickyOffsetsContext = createContext<StickyOffsets>({
  stickyOffsetTop: 0,
  stickyOffsetBottom: 0,
  mobileBarHeight: 0,
});

export const useStickyOffsets = () => useContext(StickyOffsetsContext);
