/*
 * Shows the drawers' buttons in a horizontal toolbar for narrow windows, with a fixed limit
 * instead of the measured one of the desktop column. Drawers past the limit go to an overflow
 * menu, and both ways lead to handleDrawersClick. While a drawer overlays the viewport, the region
 * is hidden from assistive technology and its direct buttons are disabled.
 */
import clsx from 'clsx';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import { DrawersOverflowMenu, overflowLabel } from '../drawers/DrawersOverflowMenu.tsx';
import { InternalToolsDrawerId, splitOverflowDrawers } from '../drawers/drawer-items.ts';
import { useLastActiveDrawerId } from '../drawers/use-last-active-drawer-id.ts';
import covered from '../frame/covered.module.css';
import markers from '../frame/markers.module.css';
import { useRefreshLayoutState } from './layout-state.ts';
import styles from './mobile-toolbar.module.css';

/** The drawers' buttons in the toolbar. */
export function RefreshMobileDrawerTriggers() {
  const layout = useRefreshLayoutState();
  // The toggle ref is shared with the desktop triggers. The two don't compete for it, because
  // RefreshDrawers leaves those out when isMobile is set.
  const { drawers, activeDrawerId, drawersRefs, handleDrawersClick } = layout;
  const { hasDrawerViewportOverlay: isCovered } = layout;
  // Has to stay above the early return: hooks must run in the same order on every render, and
  // drawers may come or go between two renders.
  const lastActiveId = useLastActiveDrawerId(activeDrawerId);
  // Without drawers the toolbar shows a plain tools button in this place, if the tools are not
  // hidden.
  if (!drawers) return null;
  // The limit is 2 whatever the width. The active id is passed along so that the split can take
  // the open drawer into account.
  const { visibleItems, overflowItems } = splitOverflowDrawers(drawers, 2, activeDrawerId);
  // The toggle ref needs a holder even if the last active drawer sits in the menu, and then the
  // menu's trigger gets it.
  const isLastInMenu = overflowItems.some((it) => it.id === lastActiveId);
  return (
    // biome-ignore lint/a11y/useSemanticElements: it is one, with a role for lists of regions
    <aside
      role="region"
      aria-label={layout.drawersAriaLabel}
      aria-hidden={isCovered}
      className={clsx(isCovered && covered.unfocusable)}
    >
      <div
        role="toolbar"
        aria-orientation="horizontal"
        className={styles['drawers-mobile-triggers-container']}
      >
        {visibleItems.map(({ id, ariaLabels, trigger, badge }) => (
          <ButtonCore
            key={id}
            ref={id === lastActiveId ? drawersRefs.toggle : undefined}
            className={clsx(
              styles['drawers-trigger'],
              markers['drawers-trigger'],
              id === InternalToolsDrawerId && markers['tools-toggle'],
            )}
            variant="icon"
            formAction="none"
            iconName={trigger?.iconName}
            iconSvg={trigger?.iconSvg}
            badge={badge}
            ariaLabel={ariaLabels?.triggerButton}
            ariaExpanded={id === activeDrawerId}
            disabled={isCovered}
            onClick={() => handleDrawersClick(id)}
            __nativeAttributes={{
              'aria-haspopup': true,
              'data-testid': `qorui-app-layout-trigger-${id}`,
            }}
          />
        ))}
        {overflowItems.length > 0 && (
          <DrawersOverflowMenu
            ref={isLastInMenu ? drawersRefs.toggle : undefined}
            items={overflowItems}
            ariaLabel={overflowLabel(overflowItems, layout.ariaLabels)}
            onItemClick={(id) => handleDrawersClick(id)}
          />
        )}
      </div>
    </aside>
  );
}
