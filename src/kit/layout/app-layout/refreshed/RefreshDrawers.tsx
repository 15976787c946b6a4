/*
 * Lines up the split panel's side place, the active drawer and, outside narrow windows, the
 * trigger buttons. In narrow windows the buttons come from the mobile toolbar instead.
 */
import clsx from 'clsx';
import covered from '../frame/covered.module.css';
import styles from './drawers.module.css';
import { useRefreshLayoutState } from './layout-state.ts';
import { RefreshActiveDrawer } from './RefreshActiveDrawer.tsx';
import { RefreshDesktopDrawerTriggers } from './RefreshDesktopDrawerTriggers.tsx';
import { RefreshSplitPanelHost } from './RefreshSplitPanelHost.tsx';

/** The last column of a layout with drawers. */
export function RefreshDrawers() {
  const layout = useRefreshLayoutState();
  // An empty list is truthy, so the count needs its own test. RefreshTools returns null whenever
  // drawers is set, which keeps the two from filling the column together.
  if (!layout.drawers || layout.drawersTriggerCount === 0) return null;
  return (
    <div
      className={clsx(
        styles['drawers-container'],
        layout.disableBodyScroll && styles['disable-body-scroll'],
        layout.hasOpenDrawer && styles['has-open-drawer'],
        layout.hasDrawerViewportOverlay && layout.isNavigationShown && covered.unfocusable,
      )}
    >
      <RefreshSplitPanelHost.Side />
      <RefreshActiveDrawer />
      {!layout.isMobile && <RefreshDesktopDrawerTriggers />}
    </div>
  );
}
