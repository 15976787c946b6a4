/*
 * Shows a vertical toolbar with as many drawer buttons as the measured height allows, and puts the
 * rest into an overflow menu. Height and density give the count, splitOverflowDrawers makes two
 * lists from it, and a choice in either ends in onDrawerChange. The toggle ref goes to the button
 * of the last active drawer, or to the menu if that drawer is in it.
 */
import clsx from 'clsx';
import { useRef } from 'react';
import { useElementSizeQuery } from '../../../foundation/base/sizes.ts';
import { useSpacingDensity } from '../../../foundation/base/visual-mode.ts';
import { DrawersOverflowMenu, overflowLabel } from '../drawers/DrawersOverflowMenu.tsx';
import {
  type DrawerItem,
  InternalToolsDrawerId,
  splitOverflowDrawers,
} from '../drawers/drawer-items.ts';
import { useLastActiveDrawerId } from '../drawers/use-last-active-drawer-id.ts';
import type { AppLayoutLabels } from '../frame/layout-props.ts';
import markers from '../frame/markers.module.css';
import type { PanelRefs } from '../frame/panel-focus.ts';
import { DrawerTrigger } from './DrawerTrigger.tsx';
import styles from './drawer-triggers.module.css';
import panelStyles from './side-panel.module.css';

interface DrawerTriggersBarProps {
  drawers: readonly DrawerItem[];
  activeDrawerId: string | null;
  onDrawerChange: (id: string | null) => void;
  drawerRefs: PanelRefs;
  ariaLabels?: AppLayoutLabels;
  isMobile: boolean;
  /** In px. */
  topOffset: number;
  bottomOffset: number;
}

/** In px, from one button to the next. */
const triggerPitch = { compact: 34, comfortable: 38 };

/** The narrow strip with a button for each drawer. */
export function DrawerTriggersBar({
  drawers,
  activeDrawerId,
  onDrawerChange,
  drawerRefs,
  ariaLabels,
  isMobile,
  topOffset,
  bottomOffset,
}: DrawerTriggersBarProps) {
  // The density is read through the root, the height from the inner element that carries the top
  // and bottom offsets, so the two need separate refs.
  const root = useRef<HTMLDivElement>(null);
  const density = useSpacingDensity(root);
  const [height, content] = useElementSizeQuery((size) => size.contentBoxHeight);
  const lastActiveId = useLastActiveDrawerId(activeDrawerId);

  // So that there is room left below for what else the page puts there.
  const visibleCount = Math.floor((height ?? 0) / 1.5 / triggerPitch[density]);
  // At a height of 600 px, compact spacing gives 600 / 1.5 / 34 = 11.76, so 11 buttons, and
  // comfortable spacing 10. Before the first measurement the count is 0: two or more drawers then
  // all sit in the menu, while one alone keeps its button.
  const { visibleItems, overflowItems } = splitOverflowDrawers(
    drawers,
    visibleCount,
    activeDrawerId,
  );
  // With one drawer the whole strip is the click target. Its button then gets no handler of its
  // own, since its click bubbles up to the strip and toggle would otherwise run twice.
  const single = drawers.length === 1 ? drawers[0] : undefined;
  // Pressing the open drawer's button sends null, which closes it. The menu hands the chosen id
  // straight to onDrawerChange instead, so a choice there doesn't close.
  const toggle = (id: string) => onDrawerChange(id === activeDrawerId ? null : id);

  // On mobile the buttons go but both outer elements stay, so the two refs keep their elements. A
  // lone drawer hides the strip while it is open.
  return (
    <div
      ref={root}
      className={clsx(
        panelStyles.drawer,
        panelStyles['drawer-closed'],
        markers['drawer-closed'],
        isMobile && panelStyles['drawer-mobile'],
        single && activeDrawerId && panelStyles.hide,
      )}
    >
      {/* biome-ignore lint/a11y: the keyboard has the button, whose click arrives here */}
      <div
        ref={content}
        className={clsx(
          panelStyles['drawer-content'],
          panelStyles['drawer-content-tools'],
          single && panelStyles['drawer-content-clickable'],
        )}
        style={{ top: topOffset, bottom: bottomOffset }}
        onClick={single && (() => toggle(single.id))}
      >
        {!isMobile && (
          // biome-ignore lint/a11y/useSemanticElements: it is one, with a role for lists of regions
          <aside role="region" aria-label={ariaLabels?.drawers}>
            <div
              role="toolbar"
              aria-orientation="vertical"
              className={styles['drawer-triggers-wrapper']}
            >
              {visibleItems.map(({ id, ariaLabels: labels, trigger, badge }) => {
                // Sets aria-expanded too, and aria-controls names the drawer's id just while this
                // holds.
                const isActive = id === activeDrawerId;
                return (
                  <DrawerTrigger
                    key={id}
                    ref={id === lastActiveId ? drawerRefs.toggle : undefined}
                    itemId={id}
                    {...{ isActive, trigger, badge }}
                    testUtilsClassName={clsx(
                      markers['drawers-trigger'],
                      id === InternalToolsDrawerId && markers['tools-toggle'],
                    )}
                    ariaLabel={labels?.triggerButton}
                    ariaExpanded={isActive}
                    ariaControls={isActive ? id : undefined}
                    onClick={single ? undefined : () => toggle(id)}
                  />
                );
              })}
              {overflowItems.length > 0 && (
                <div className={styles['drawer-trigger']}>
                  <DrawersOverflowMenu
                    ref={
                      overflowItems.some((it) => it.id === lastActiveId)
                        ? drawerRefs.toggle
                        : undefined
                    }
                    items={overflowItems}
                    ariaLabel={overflowLabel(overflowItems, ariaLabels)}
                    onItemClick={onDrawerChange}
                  />
                </div>
              )}
            </div>
          </aside>
        )}
      </div>
    </div>
  );
}
