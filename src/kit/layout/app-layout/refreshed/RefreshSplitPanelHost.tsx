/*
 * Connects the layout state to the shared SplitPanelHost and supplies the two places where the
 * panel can appear. The host wraps the children, and somewhere below it Bottom and Side each
 * render a section, of which the one matching the current position holds the SplitPanelPlace.
 * Sizes that the panel reports go back into the layout state, from where the sections, the drawer
 * triggers and the main content read them. Both places therefore have to be rendered inside the
 * host.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { PhasedTransition } from '../../../foundation/base/transition.tsx';
import { splitPanelHeightLimit } from '../frame/split-panel-size.ts';
import { SplitPanelHost, SplitPanelPlace } from '../split-panel/SplitPanelHost.tsx';
import { useRefreshLayoutState } from './layout-state.ts';
import { pxVariables } from './px-variables.ts';
import styles from './split-panel-places.module.css';

/** Tells the split panel how much room the grid has. The grid also places it: there are no offsets. */
export function RefreshSplitPanelHost({ children }: { children: ReactNode }) {
  const layout = useRefreshLayoutState();
  const { headerHeight, footerHeight } = layout;
  // Needs a DOM, as document is read while rendering. The page's size itself is read later, inside
  // the two callbacks, so they see the current window. With a client height of 900, a header of 60
  // and a footer of 40, splitPanelHeightLimit is given 800.
  const { documentElement: page } = document;
  return (
    <SplitPanelHost
      splitPanel={layout.splitPanel}
      position={layout.splitPanelPosition}
      isOpen={layout.isSplitPanelOpen}
      isForcedPosition={layout.isSplitPanelForcedPosition}
      size={layout.splitPanelSize}
      getMaxHeight={() => splitPanelHeightLimit(page.clientHeight - headerHeight - footerHeight)}
      getMaxWidth={() => page.clientWidth}
      topOffset={0}
      bottomOffset={0}
      leftOffset={0}
      rightOffset={0}
      onToggle={layout.handleSplitPanelClick}
      onResize={layout.handleSplitPanelResize}
      onPreferencesChange={layout.handleSplitPanelPreferencesChange}
      reportSize={layout.setSplitPanelReportedSize}
      reportHeaderHeight={layout.setSplitPanelReportedHeaderHeight}
      setSplitPanelToggle={layout.setSplitPanelToggle}
      refs={layout.splitPanelRefs}
    >
      {children}
    </SplitPanelHost>
  );
}

// The two functions are declared further down. This works because function declarations are
// hoisted.
RefreshSplitPanelHost.Bottom = RefreshSplitPanelBottom;
RefreshSplitPanelHost.Side = RefreshSplitPanelSide;

function RefreshSplitPanelBottom() {
  const layout = useRefreshLayoutState();
  // Without a split panel there is no section at all. With one, the section stays even if the
  // panel is at the side, and is then empty.
  if (!layout.splitPanel) return null;
  // With exit set to false closing is not animated, which is why just the 'entering' phase gets a
  // class.
  return (
    <PhasedTransition in={layout.isSplitPanelOpen} exit={false}>
      {(phase, ref) => (
        <section
          ref={ref}
          className={clsx(
            styles['split-panel-bottom'],
            styles[`position-${layout.splitPanelPosition}`],
            phase === 'entering' && styles.animating,
            layout.disableBodyScroll && styles['disable-body-scroll'],
            layout.hasOpenDrawer && styles['has-open-drawer'],
            layout.isNavigationOpen && styles['is-navigation-open'],
            layout.isSplitPanelOpen && styles['is-split-panel-open'],
          )}
          style={pxVariables({
            splitPanelReportedSize: layout.splitPanelReportedSize,
            splitPanelReportedHeaderSize: layout.splitPanelReportedHeaderHeight,
          })}
        >
          {layout.splitPanelPosition === 'bottom' && <SplitPanelPlace />}
        </section>
      )}
    </PhasedTransition>
  );
}

function RefreshSplitPanelSide() {
  const layout = useRefreshLayoutState();
  if (!layout.splitPanel) return null;
  // Exactly opposite to the test for 'bottom' in the other section: the position has one value, so
  // the panel's place is not rendered twice.
  const isAtSide = layout.splitPanelPosition === 'side';
  // The id is what SplitPanelTrigger names in aria-controls. The section is hidden from assistive
  // technology unless the panel is both open and at the side, since otherwise it has nothing to
  // offer here.
  return (
    <section
      id={layout.splitPanelControlId}
      aria-hidden={!layout.isSplitPanelOpen || !isAtSide}
      className={clsx(
        styles['split-panel-side'],
        styles[`position-${layout.splitPanelPosition}`],
        layout.isSplitPanelOpen && styles['is-split-panel-open'],
      )}
      style={pxVariables({
        splitPanelMaxWidth: layout.splitPanelMaxWidth,
        splitPanelMinWidth: layout.splitPanelMinWidth,
      })}
    >
      {isAtSide && <SplitPanelPlace />}
    </section>
  );
}
