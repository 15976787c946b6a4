/*
 * Draws one side panel for whichever drawer is open, with its resize handle, close button and
 * content, all driven by the shared layout state. The element stays in the tree when no drawer is
 * open, and is then hidden from assistive technology and kept from taking the focus. The content
 * of the tools drawer stays mounted as long as that drawer exists, while the others' content is
 * there only while they are open.
 */
import clsx from 'clsx';
import { containsNode } from '../../../foundation/base/elements.ts';
import { InternalToolsDrawerId } from '../drawers/drawer-items.ts';
import covered from '../frame/covered.module.css';
import markers from '../frame/markers.module.css';
import { PanelCloseButton } from '../frame/PanelCloseButton.tsx';
import styles from './drawers.module.css';
import { useRefreshLayoutState } from './layout-state.ts';
import { pxVariables } from './px-variables.ts';
import { DrawerMinWidth } from './use-drawer-resize-handle.tsx';

/** The panel of the open drawer. */
export function RefreshActiveDrawer() {
  const layout = useRefreshLayoutState();
  const { isMobile, ariaLabels, activeDrawer, drawerSize, drawersMaxWidth } = layout;
  const isTools = activeDrawer?.id === InternalToolsDrawerId;
  const tools = layout.drawers?.find((it) => it.id === InternalToolsDrawerId);
  // In this case the panel can't take the focus, although a drawer is open.
  const isBehindNavigation = layout.hasDrawerViewportOverlay && layout.isNavigationShown;
  // The minimum is applied last, so it holds even where the room is smaller. With room for 500, a
  // size of 700 is drawn at 500, provided the minimum isn't above that.
  const drawnSize = Math.max(DrawerMinWidth, Math.min(drawersMaxWidth, drawerSize));
  return (
    <aside
      ref={layout.drawerRef}
      id={activeDrawer?.id}
      aria-hidden={!activeDrawer}
      aria-label={activeDrawer ? activeDrawer.ariaLabels?.drawerName : ariaLabels?.tools}
      className={clsx(
        styles.drawer,
        activeDrawer && [styles['is-drawer-open'], markers['active-drawer']],
        isTools && markers.tools,
        (!activeDrawer || isBehindNavigation) && covered.unfocusable,
      )}
      style={pxVariables({ drawerSize: !isMobile && drawerSize > 0 && drawnSize })}
      onBlur={({ currentTarget, relatedTarget }) => {
        // React's blur event bubbles, so it also comes when the focus moves between two controls
        // in here. Only a move out of the panel counts as losing it.
        if (!containsNode(currentTarget, relatedTarget)) layout.loseDrawersFocus();
      }}
    >
      {!isMobile && activeDrawer?.resizable && layout.resizeHandle}
      <div className={styles['drawer-content-container']}>
        <PanelCloseButton
          ref={layout.drawersRefs.close}
          className={clsx(
            activeDrawer && markers['active-drawer-close-button'],
            isTools && markers['tools-close'],
          )}
          ariaLabel={activeDrawer ? activeDrawer.ariaLabels?.closeButton : ariaLabels?.toolsClose}
          iconName={isMobile ? 'close' : 'angle-right'}
          onClick={() => {
            // Both handlers run on each click, whether the panel shows the tools or another
            // drawer.
            layout.handleDrawersClick(layout.activeDrawerId);
            layout.handleToolsClick(false);
          }}
        />
        {tools && (
          <div
            className={clsx(styles['drawer-content'], !isTools && styles['drawer-content-hidden'])}
          >
            {tools.content}
          </div>
        )}
        {!isTools && <div className={styles['drawer-content']}>{activeDrawer?.content}</div>}
      </div>
    </aside>
  );
}
