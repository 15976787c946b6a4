/*
 * Turns the open drawer's size into a slider and the slider's wishes into new sizes. A wanted size
 * from the pointer or the keyboard is held between the limits and reported with the drawer's id;
 * the slider moves once that size comes back as activeDrawerSize.
 */
import { useRef } from 'react';
import type { DrawerItem } from '../drawers/drawer-items.ts';
import markers from '../frame/markers.module.css';
import { clampSplitPanelSize } from '../frame/split-panel-size.ts';
import { ResizeSlider } from '../resize/ResizeSlider.tsx';
import { useRelativeSize } from '../resize/use-relative-size.ts';
import type { PanelsState } from '../state/use-panels.ts';
import styles from './drawers.module.css';

/** In px: no drawer is drawn narrower, and none without a smaller size of its own becomes so. */
export const DrawerMinWidth = 290;

type DrawersState = Pick<
  PanelsState,
  'activeDrawer' | 'activeDrawerSize' | 'drawersFocus' | 'onActiveDrawerResize'
>;

/** The open drawer's size, and what the user changes it with. */
export function useDrawerResizeHandle(
  { activeDrawer, activeDrawerSize, drawersFocus, onActiveDrawerResize }: DrawersState,
  drawersMaxWidth: number,
) {
  const drawerRef = useRef<HTMLElement>(null);
  const drawerSize = activeDrawerSize ?? 0;
  const minimum = smallestSize(activeDrawer);
  // With a minimum of 290, a maximum of 690 and a size of 390 the share is 100 / 400, told as 25
  // percent.
  const value = useRelativeSize(
    () => (drawerSize - minimum) / (drawersMaxWidth - minimum),
    [drawerSize, minimum, drawersMaxWidth],
  );
  const resize = (wanted: number) => {
    // In a narrow layout the maximum can fall below the minimum. No size fits then, so the wish is
    // dropped.
    if (!activeDrawer || drawersMaxWidth < minimum) return;
    const size = clampSplitPanelSize(minimum, wanted, drawersMaxWidth);
    onActiveDrawerResize({ size, id: activeDrawer.id });
  };
  const resizeHandle = (
    <div className={styles['drawer-slider']}>
      <ResizeSlider
        ref={drawersFocus.refs.slider}
        className={markers['drawers-slider']}
        position="side"
        panelRef={drawerRef}
        ariaLabel={activeDrawer?.ariaLabels?.resizeHandle}
        value={value}
        onResize={resize}
        hasTransitions
      />
    </div>
  );
  return { drawerRef, drawerSize, resizeHandle };
}

/**
 * A default size of 200 gives 200; one of 320, or none, gives 290.
 */
function smallestSize(drawer: DrawerItem | undefined): number {
  return Math.min(drawer?.defaultSize ?? DrawerMinWidth, DrawerMinWidth);
}
