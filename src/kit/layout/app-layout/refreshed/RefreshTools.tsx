/*
 * Renders the tools panel together with a bar of buttons for the tools and for a split panel at
 * the side. describeColumn decides from the layout state whether the bar is shown and whether it
 * stays next to an open panel. PhasedTransition then moves between panel and bar, with the ref on
 * whichever is coming into view. The children stand in front of both and disappear with the column
 * when it returns null.
 */
import clsx from 'clsx';
import type { CSSProperties, ReactNode } from 'react';
import { containsNode } from '../../../foundation/base/elements.ts';
import { PhasedTransition } from '../../../foundation/base/transition.tsx';
import covered from '../frame/covered.module.css';
import { AppLayoutCssVariables } from '../frame/css-variables.ts';
import markers from '../frame/markers.module.css';
import { PanelCloseButton } from '../frame/PanelCloseButton.tsx';
import { PanelToggleDefinitions } from '../frame/panel-toggles.ts';
import { type RefreshLayoutState, useRefreshLayoutState } from './layout-state.ts';
import { pxVariables } from './px-variables.ts';
import { RefreshTriggerButton } from './RefreshTriggerButton.tsx';
import { SplitPanelTrigger } from './SplitPanelTrigger.tsx';
import styles from './side-columns.module.css';

/** The last column of a layout without drawers. It also has room for the split panel. */
export function RefreshTools({ children }: { children: ReactNode }) {
  const layout = useRefreshLayoutState();
  const { isMobile, isToolsOpen: isOpen, toolsHide, handleToolsClick: toggle } = layout;
  const { splitPanelAtSide, isBarShown, isBarKept } = describeColumn(layout);
  // With drawers, RefreshDrawers takes over this column. Hidden tools alone are no reason to
  // leave, because a split panel at the side still needs its place and its trigger.
  if (layout.drawers || (toolsHide && !splitPanelAtSide)) return null;

  const labels = PanelToggleDefinitions.tools.getLabels(layout.ariaLabels);
  // With the side panel open, the tools' animation starts at opacity 1 instead of 0. Unless the
  // tools are hidden, the bar is then on screen both before and after they open.
  const startsOpaque = splitPanelAtSide && layout.isSplitPanelOpen;
  // Set on panel and bar alike, so that both are styled for standing next to each other.
  const barKept = isBarKept && styles['has-tools-form-persistence'];
  // With the default width, false is passed in place of a number. The starting opacity goes in
  // separately because it has no unit, unlike the values of pxVariables.
  const variables: CSSProperties = {
    ...pxVariables({ toolsWidth: !layout.hasDefaultToolsWidth && layout.toolsWidth }),
    [AppLayoutCssVariables.toolsAnimationStartingOpacity]: startsOpaque ? '1' : '0',
  };
  // The tools button in the bar toggles instead of just opening, since the bar can stay visible
  // beside the open tools. Its selected look is likewise limited to layouts with a side panel, as
  // without one the bar is hidden once the tools open.
  return (
    <PhasedTransition in={isOpen}>
      {(phase, ref) => (
        // biome-ignore lint/a11y/noStaticElementInteractions: it only learns where the focus goes
        <div
          className={clsx(
            styles['tools-container'],
            !isOpen && markers['drawer-closed'],
            layout.disableBodyScroll && styles['disable-body-scroll'],
            layout.hasDrawerViewportOverlay && !isOpen && covered.unfocusable,
          )}
          style={variables}
          onBlur={({ currentTarget, relatedTarget }) => {
            // In React onBlur bubbles, so this also runs when the focus moves between two elements
            // of the column. Checking the element that receives the focus filters those moves out,
            // and loseToolsFocus is called when the focus goes elsewhere.
            if (!containsNode(currentTarget, relatedTarget)) layout.loseToolsFocus();
          }}
        >
          {children}
          {!toolsHide && (
            <aside
              ref={isOpen ? ref : undefined}
              id={layout.toolsControlId}
              aria-label={labels.mainLabel}
              aria-hidden={!isOpen}
              className={clsx(
                styles.tools,
                markers.tools,
                phase === 'entering' && styles.animating,
                barKept,
                isOpen && styles['is-tools-open'],
              )}
            >
              <div className={styles['animated-content']}>
                <PanelCloseButton
                  ref={layout.toolsRefs.close}
                  className={markers['tools-close']}
                  ariaLabel={labels.closeLabel}
                  iconName={isMobile ? 'close' : 'angle-right'}
                  onClick={() => toggle(false)}
                />
                {layout.tools}
              </div>
            </aside>
          )}
          {!isMobile && (
            <aside
              ref={isOpen ? undefined : ref}
              aria-label={labels.mainLabel}
              aria-hidden={!isBarShown}
              data-testid="side-split-panel-drawer"
              className={clsx(
                styles['show-tools'],
                phase === 'exiting' && styles.animating,
                isBarShown && styles['has-tools-form'],
                barKept,
              )}
            >
              {!toolsHide && (
                <RefreshTriggerButton
                  ref={layout.toolsRefs.toggle}
                  className={markers['tools-toggle']}
                  ariaLabel={labels.openLabel}
                  ariaControls={layout.toolsControlId}
                  ariaExpanded={isOpen}
                  iconName="status-info"
                  selected={splitPanelAtSide && isOpen}
                  onClick={() => toggle(!isOpen)}
                />
              )}
              {splitPanelAtSide && <SplitPanelTrigger />}
            </aside>
          )}
        </div>
      )}
    </PhasedTransition>
  );
}

/** Where the buttons stay beside what they open. */
function describeColumn(layout: RefreshLayoutState) {
  const { isMobile, toolsHide, isToolsOpen, isSplitPanelOpen } = layout;
  // The panel must exist, be displayed and be at the side. One at the bottom leaves this column to
  // the tools.
  const splitPanelAtSide =
    !!layout.splitPanel && layout.splitPanelDisplayed && layout.splitPanelPosition === 'side';
  // With a side panel the bar is needed if it has a tools button, or if the closed panel has to be
  // opened from it. With hidden tools and an open side panel it goes away. Without a side panel it
  // just replaces closed tools, so it vanishes when they open.
  const hasUse = splitPanelAtSide ? !toolsHide || !isSplitPanelOpen : !toolsHide && !isToolsOpen;
  // The bar is kept when it serves two panels and at least one of them is open. With both closed
  // it is shown as usual, but needs no room beside a panel.
  return {
    splitPanelAtSide,
    isBarShown: !isMobile && hasUse,
    isBarKept: splitPanelAtSide && !toolsHide && (isSplitPanelOpen || isToolsOpen),
  };
}
