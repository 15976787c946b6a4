/*
 * Draws the bar that narrow windows get in place of the strips beside the content. It holds the
 * navigation toggle, the breadcrumbs, and then either one toggle for the tools or a trigger for
 * each drawer that fits, with a menu for the rest. The bar keeps no open state: it reports presses
 * to the layout and gets `anyPanelOpen` and `activeDrawerId` back. It also holds the page still
 * while a panel is open.
 */
import clsx from 'clsx';
import type { ReactNode, Ref } from 'react';
import { DrawersOverflowMenu, overflowLabel } from '../drawers/DrawersOverflowMenu.tsx';
import {
  type DrawerItem,
  InternalToolsDrawerId,
  splitOverflowDrawers,
} from '../drawers/drawer-items.ts';
import { useLastActiveDrawerId } from '../drawers/use-last-active-drawer-id.ts';
import covered from '../frame/covered.module.css';
import type { AppLayoutLabels } from '../frame/layout-props.ts';
import markers from '../frame/markers.module.css';
import { PanelToggleButton } from '../frame/PanelToggleButton.tsx';
import type { PanelRefs } from '../frame/panel-focus.ts';
import { useBlockedBodyScroll } from '../frame/use-blocked-body-scroll.ts';
import { MobileToggle } from './MobileToggle.tsx';
import styles from './mobile-toolbar.module.css';

interface ClassicMobileToolbarProps {
  ariaLabels?: AppLayoutLabels;
  /**
   * The layout's focus handling uses these to give the focus back when a panel closes, so each has
   * to sit on the control that opens its panel.
   */
  toggleRefs: Record<'navigation' | 'tools' | 'drawers', PanelRefs['toggle']>;
  /** In px. */
  topOffset: number;
  navigationHide: boolean;
  toolsHide: boolean;
  anyPanelOpen: boolean;
  unfocusable: boolean;
  /**
   * When given, even as an empty list, it takes the place of the tools toggle.
   */
  drawers?: readonly DrawerItem[];
  activeDrawerId: string | null;
  onNavigationOpen: () => void;
  onToolsOpen: () => void;
  onDrawerChange: (id: string) => void;
  mobileBarRef: Ref<HTMLDivElement>;
  /** The breadcrumbs. */
  children?: ReactNode;
}

/** In narrow windows: what opens the panels, and where on the site the page is. */
export function ClassicMobileToolbar({
  ariaLabels,
  toggleRefs,
  topOffset,
  navigationHide,
  toolsHide,
  anyPanelOpen,
  unfocusable,
  drawers,
  activeDrawerId,
  onNavigationOpen,
  onToolsOpen,
  onDrawerChange,
  mobileBarRef,
  children,
}: ClassicMobileToolbarProps) {
  // The lock belongs to the bar, so it works only while the bar is on the page. A wide window,
  // where panels stand beside the content, needs none.
  useBlockedBodyScroll(anyPanelOpen);
  // The box for the breadcrumbs is drawn even when there are none, and so stays between the
  // toggles.
  return (
    <div
      ref={mobileBarRef}
      className={clsx(
        styles['mobile-bar'],
        markers['mobile-bar'],
        unfocusable && covered.unfocusable,
      )}
      style={{ top: topOffset }}
    >
      {!navigationHide && (
        <MobileToggle
          ref={toggleRefs.navigation}
          type="navigation"
          className={markers['navigation-toggle']}
          ariaLabels={ariaLabels}
          disabled={anyPanelOpen}
          onClick={onNavigationOpen}
        />
      )}
      <div className={styles['mobile-bar-breadcrumbs']}>
        {children && <div className={markers.breadcrumbs}>{children}</div>}
      </div>
      {!toolsHide && !drawers && (
        <MobileToggle
          ref={toggleRefs.tools}
          type="tools"
          className={markers['tools-toggle']}
          ariaLabels={ariaLabels}
          disabled={anyPanelOpen}
          onClick={onToolsOpen}
        />
      )}
      {drawers && (
        <MobileDrawerToggles
          {...{ drawers, activeDrawerId, ariaLabels, onDrawerChange }}
          toggleRef={toggleRefs.drawers}
        />
      )}
    </div>
  );
}

type MobileDrawerTogglesProps = Pick<
  ClassicMobileToolbarProps,
  'activeDrawerId' | 'ariaLabels' | 'onDrawerChange'
> & { drawers: readonly DrawerItem[]; toggleRef: PanelRefs['toggle'] };

/**
 * Draws the triggers of the drawers. All of them share one `toggleRef`, which can sit on just one
 * control at a time.
 */
function MobileDrawerToggles({
  drawers,
  activeDrawerId,
  ariaLabels,
  onDrawerChange,
  toggleRef,
}: MobileDrawerTogglesProps) {
  // Once a drawer closes, `activeDrawerId` is null, and just then the focus needs a target. The id
  // of the drawer that was open last still tells which trigger gets the ref.
  const lastActiveId = useLastActiveDrawerId(activeDrawerId);
  // The active id is passed along too, so the split is worked out again whenever another drawer
  // opens.
  const { visibleItems, overflowItems } = splitOverflowDrawers(drawers, 2, activeDrawerId);
  const className = clsx(styles['mobile-toggle'], styles['mobile-toggle-type-drawer']);
  // The trigger buttons have no click handler, because their clicks bubble to the box around them.
  // A handler on the button as well would report each press twice. If the last active drawer
  // stands in the overflow, it has no button here, so the menu's button takes the ref.
  return (
    // biome-ignore lint/a11y/useSemanticElements: it is one, with a role for lists of regions
    <aside role="region" aria-label={ariaLabels?.drawers}>
      <div role="toolbar" aria-orientation="horizontal" className={styles['drawers-container']}>
        {visibleItems.map(({ id, ariaLabels: labels, trigger, badge }) => (
          // biome-ignore lint/a11y: the keyboard has the button, whose click arrives here
          <div key={id} className={className} onClick={() => onDrawerChange(id)}>
            <PanelToggleButton
              ref={id === lastActiveId ? toggleRef : undefined}
              className={clsx(
                markers['drawers-trigger'],
                id === InternalToolsDrawerId && markers['tools-toggle'],
              )}
              iconName={trigger?.iconName}
              iconSvg={trigger?.iconSvg}
              badge={badge}
              ariaLabel={labels?.triggerButton}
              ariaExpanded={id === activeDrawerId}
              testId={`qorui-app-layout-trigger-${id}`}
            />
          </div>
        ))}
        {overflowItems.length > 0 && (
          <div className={className}>
            <DrawersOverflowMenu
              ref={overflowItems.some((it) => it.id === lastActiveId) ? toggleRef : undefined}
              items={overflowItems}
              ariaLabel={overflowLabel(overflowItems, ariaLabels)}
              onItemClick={onDrawerChange}
            />
          </div>
        )}
      </div>
    </aside>
  );
}
