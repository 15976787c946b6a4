/*
 * Works out how many drawer buttons fit in the measured height of the column and hands the rest to
 * an overflow menu. The size query measures the region, the part covered by the split panel is
 * taken off, and the remainder becomes a count for splitOverflowDrawers. Clicks on buttons and
 * menu items both end in handleDrawersClick of the shared layout state. The split panel's own
 * trigger, if there is one, stands last and takes one of the counted places.
 */
import clsx from 'clsx';
import { useElementSizeQuery } from '../../../foundation/base/sizes.ts';
import { DrawersOverflowMenu, overflowLabel } from '../drawers/DrawersOverflowMenu.tsx';
import { InternalToolsDrawerId, splitOverflowDrawers } from '../drawers/drawer-items.ts';
import { useLastActiveDrawerId } from '../drawers/use-last-active-drawer-id.ts';
import markers from '../frame/markers.module.css';
import styles from './drawers.module.css';
import { type RefreshLayoutState, useRefreshLayoutState } from './layout-state.ts';
import { RefreshTriggerButton } from './RefreshTriggerButton.tsx';
import { SplitPanelTrigger } from './SplitPanelTrigger.tsx';

/** In px, from one button to the next. */
const triggerPitch = 48;

/** The buttons of those drawers that find room, and a menu for the others. */
export function RefreshDesktopDrawerTriggers() {
  // RefreshDrawers renders this component after checking that drawers is set, which is why the
  // list is used here without a test of its own.
  const layout = useRefreshLayoutState();
  const { drawers, activeDrawerId, drawersRefs, handleDrawersClick } = layout;
  const [height, region] = useElementSizeQuery<number, HTMLElement>((it) => it.contentBoxHeight);
  // The toggle ref follows this id and not activeDrawerId, so it can still point at a button after
  // the drawer has closed.
  const lastActiveId = useLastActiveDrawerId(activeDrawerId);
  // Must agree with what SplitPanelTrigger needs to show itself, as a place is reserved on the
  // strength of it. If the two differed, the column would lose a place or hold one button too
  // many.
  const hasSplitPanelTrigger =
    !!layout.splitPanel &&
    layout.splitPanelDisplayed &&
    layout.splitPanelPosition === 'side' &&
    layout.splitPanelToggle.displayed;
  // Without a measured height there is no room, so the count is 0 until the size query delivers.
  // With 720 px measured and 240 px covered, 480 px are left, which gives 6 places.
  const room = height ? countTriggers(height - coveredHeight(layout)) : 0;
  // The clamp is needed because the count can be negative when more is covered than was measured,
  // and because the split panel's trigger may take the last place: 0 - 1 becomes 0, and 6 - 1
  // leaves 5 for drawers.
  const { visibleItems, overflowItems } = splitOverflowDrawers(
    drawers,
    Math.max(0, room - (hasSplitPanelTrigger ? 1 : 0)),
    activeDrawerId,
  );
  // Applied to the region and to the toolbar inside it, so the styles of both switch together.
  const states = [
    layout.drawersTriggerCount > 1 && styles['has-multiple-triggers'],
    layout.hasOpenDrawer && styles['has-open-drawer'],
  ];
  // Shared by the drawer buttons and the menu's trigger. The split panel's trigger gets just the
  // style and not the marker, so the marker stands for drawers alone.
  const triggerClass = clsx(styles['drawers-trigger'], markers['drawers-trigger']);
  // When the last active drawer has no button of its own, the menu's trigger takes the toggle ref
  // in its place.
  const isLastInMenu = overflowItems.some((it) => it.id === lastActiveId);

  return (
    // biome-ignore lint/a11y/useSemanticElements: it is one, with a role for lists of regions
    <aside
      ref={region}
      role="region"
      aria-label={layout.drawersAriaLabel}
      className={clsx(styles['drawers-desktop-triggers-container'], states)}
    >
      <div
        role="toolbar"
        aria-orientation="vertical"
        className={clsx(styles['drawers-trigger-content'], states)}
      >
        {visibleItems.map(({ id, ariaLabels, trigger, badge }) => {
          // Besides the selected look this decides aria-controls, which names the drawer's id just
          // while that drawer is active.
          const isActive = id === activeDrawerId;
          return (
            <RefreshTriggerButton
              key={id}
              ref={id === lastActiveId ? drawersRefs.toggle : undefined}
              className={clsx(
                triggerClass,
                id === InternalToolsDrawerId && markers['tools-toggle'],
              )}
              ariaLabel={ariaLabels?.triggerButton}
              ariaExpanded={isActive}
              ariaControls={isActive ? id : undefined}
              iconName={trigger?.iconName}
              iconSvg={trigger?.iconSvg}
              badge={badge}
              selected={isActive}
              testId={`qorui-app-layout-trigger-${id}`}
              onClick={() => handleDrawersClick(id)}
            />
          );
        })}
        {overflowItems.length > 0 && (
          <DrawersOverflowMenu
            ref={isLastInMenu ? drawersRefs.toggle : undefined}
            items={overflowItems}
            ariaLabel={overflowLabel(overflowItems, layout.ariaLabels)}
            onItemClick={(id) => handleDrawersClick(id)}
            customTriggerBuilder={({
              triggerRef,
              ariaLabel,
              ariaExpanded,
              testUtilsClass,
              onClick,
            }) => (
              <RefreshTriggerButton
                ref={triggerRef}
                {...{ ariaLabel, ariaExpanded, onClick }}
                className={clsx(testUtilsClass, triggerClass)}
                iconName="ellipsis"
                badge={overflowItems.some((it) => it.badge)}
              />
            )}
          />
        )}
        {hasSplitPanelTrigger && <SplitPanelTrigger className={styles['drawers-trigger']} />}
      </div>
    </aside>
  );
}

/** What the split panel takes at the lower end, in px. */
function coveredHeight(layout: RefreshLayoutState): number {
  // An open panel at the bottom counts with its full size as long as no drawer is active. In the
  // other cases, a closed panel or one at the side included, the reported header height is taken
  // off.
  const { isSplitPanelOpen, splitPanelReportedSize, splitPanelReportedHeaderHeight } = layout;
  const isOpenBelow = isSplitPanelOpen && layout.splitPanelPosition === 'bottom';
  return isOpenBelow && !layout.activeDrawer
    ? splitPanelReportedSize
    : splitPanelReportedHeaderHeight;
}

/**
 * Dividing by 1.5 first leaves a third of the height unused. For 600 px that is 400 / 48 = 8.33,
 * rounded down to 8, where the bare pitch would give 12.
 */
const countTriggers = (height: number) => Math.floor(height / 1.5 / triggerPitch);
