/*
 * Computes the layout state once from the props and hands it down through three contexts: the
 * whole state, the sticky offsets and the setter for the overlap height. Components below read the
 * state with useRefreshLayoutState, so they have to be rendered inside this provider.
 */
import { type ReactNode, useMemo } from 'react';
import type { AppLayoutCoreProps } from '../frame/layout-props.ts';
import { OverlapHeightContext } from '../frame/overlap-height.ts';
import { StickyOffsetsContext } from '../frame/sticky-offsets.ts';
import { useBlockedBodyScroll } from '../frame/use-blocked-body-scroll.ts';
import { RefreshLayoutContext } from './layout-state.ts';
import { useRefreshLayout } from './use-refresh-layout.tsx';

interface RefreshLayoutProviderProps extends AppLayoutCoreProps {
  children?: ReactNode;
}

/** Keeps the refreshed frame's state for the sections inside. */
export function RefreshLayoutProvider({ children, ...props }: RefreshLayoutProviderProps) {
  // The children are split off first, so the hook receives nothing but the layout's own props.
  const state = useRefreshLayout(props);
  const { offsetBottom, setHasStickyBackground, hasDrawerViewportOverlay } = state;

  // Tied to the same flag by which the sections make themselves unfocusable, so scrolling and
  // focus are held back together.
  useBlockedBodyScroll(hasDrawerViewportOverlay);

  // What is covered at the top, sticky headers read from the grid's custom properties.
  const stickyOffsets = useMemo(
    () => ({
      stickyOffsetTop: 0,
      stickyOffsetBottom: offsetBottom,
      mobileBarHeight: 0,
      setHasStickyBackground,
    }),
    [offsetBottom, setHasStickyBackground],
  );
  // The offsets object is memoized, so its consumers are not rendered again when an unrelated part
  // of the state changes.
  return (
    <RefreshLayoutContext value={state}>
      <StickyOffsetsContext value={stickyOffsets}>
        <OverlapHeightContext value={state.updateBackgroundOverlapHeight}>
          {children}
        </OverlapHeightContext>
      </StickyOffsetsContext>
    </RefreshLayoutContext>
  );
}
