/*
 * Draws the split panel along the bottom, between the offsets that its host gives, and reports the
 * height of its header back to that host. The layout reckons with this height while the panel is
 * closed, so the header is drawn and measured in both states. The transition's phase adds no more
 * than a class, and only in the refreshed look.
 */
import clsx from 'clsx';
import { type RefCallback, useLayoutEffect, useRef } from 'react';
import { isPressInside } from '../../../foundation/base/presses.ts';
import { combineRefs } from '../../../foundation/base/refs.ts';
import { useNarrowViewport, useSizeObserver } from '../../../foundation/base/sizes.ts';
import type { TransitionPhase } from '../../../foundation/base/transition.tsx';
import { isVisualRefreshTheme } from '../../../foundation/base/visual-mode.ts';
import type { SplitPanelViewProps } from './SplitPanelSideView.tsx';
import styles from './split-panel.module.css';
import { useSplitPanelHost } from './split-panel-context.ts';

interface SplitPanelBottomViewProps extends SplitPanelViewProps {
  phase: TransitionPhase;
  transitionRef: RefCallback<HTMLElement>;
}

/** The panel along the window's lower edge. Closed, it is its header alone. */
export function SplitPanelBottomView({
  rootAttributes,
  rootRef,
  panelRef,
  headerId,
  header,
  resizeHandle,
  phase,
  transitionRef,
  children,
}: SplitPanelBottomViewProps) {
  const host = useSplitPanelHost();
  const { isOpen, reportHeaderHeight, contentWrapperPaddings } = host;
  const isRefresh = isVisualRefreshTheme();
  const isNarrow = useNarrowViewport();

  const headerHolder = useRef<HTMLDivElement>(null);
  useSizeObserver(headerHolder, (it) => reportHeaderHeight(it.borderBoxHeight));
  // When this view goes, as on a move to the side, the header no longer covers anything, and the
  // layout must not go on leaving room for it.
  useLayoutEffect(() => () => reportHeaderHeight(0), [reportHeaderHeight]);

  // Header and content share these classes so that they line up. If the host gives no paddings,
  // neither of the two padding classes is set.
  const paneClasses = clsx(
    isRefresh && styles['pane-bottom-center-align'],
    contentWrapperPaddings?.closedNav && styles['pane-bottom-content-nav-padding'],
    contentWrapperPaddings?.closedTools && styles['pane-bottom-content-tools-padding'],
  );
  // Closed, the panel has no height of its own, so its header sets it, and a click inside opens
  // it; open, the same click handler does nothing. The content stays mounted while closed and is
  // only hidden from assistive technology, whereas the slider is drawn for an open panel alone.
  return (
    // biome-ignore lint/a11y: the keyboard has the button in the header, whose click arrives here
    <div
      {...rootAttributes}
      ref={combineRefs(panelRef, rootRef, transitionRef)}
      className={clsx(
        rootAttributes.className,
        styles.root,
        styles.drawer,
        styles['position-bottom'],
        !isOpen && styles['drawer-closed'],
        isNarrow && styles['drawer-mobile'],
        host.disableContentPaddings && styles['drawer-disable-content-paddings'],
        isRefresh && (phase === 'entering' || phase === 'exiting') && styles.animating,
        isRefresh && styles.refresh,
      )}
      style={{
        bottom: host.bottomOffset,
        left: host.leftOffset,
        right: host.rightOffset,
        height: isOpen ? host.size : undefined,
      }}
      onClick={(click) => !isOpen && isPressInside(click) && host.onToggle()}
    >
      {isOpen && <div className={styles['slider-wrapper-bottom']}>{resizeHandle}</div>}
      <section
        // biome-ignore lint/a11y/noRedundantRoles: without a title a section has no role
        role="region"
        aria-labelledby={headerId}
        className={styles['drawer-content-bottom']}
      >
        <div ref={headerHolder} className={clsx(styles['pane-header-wrapper-bottom'], paneClasses)}>
          {header}
        </div>
        <div className={clsx(styles['content-bottom'], paneClasses)} aria-hidden={!isOpen}>
          <div
            className={isRefresh ? styles['content-bottom-max-width'] : undefined}
            style={isRefresh ? host.contentWidthStyles : undefined}
          >
            {children}
          </div>
        </div>
      </section>
    </div>
  );
}
