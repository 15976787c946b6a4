/*
 * Fits the open drawer into a side panel: it turns the drawer's labels into panel labels, adds a
 * slider if the drawer can be resized, and hides the panel when no drawer is open. The slider
 * works with a share of the greatest width, while sizes come in and go out in px.
 */
import clsx from 'clsx';
import { type ReactNode, useRef } from 'react';
import {
  type DrawerItem,
  type DrawerResizeDetail,
  InternalToolsDrawerId,
} from '../drawers/drawer-items.ts';
import markers from '../frame/markers.module.css';
import type { PanelRefs } from '../frame/panel-focus.ts';
import { clampSplitPanelSize } from '../frame/split-panel-size.ts';
import { ResizeSlider } from '../resize/ResizeSlider.tsx';
import resizeStyles from '../resize/resize.module.css';
import { useRelativeSize } from '../resize/use-relative-size.ts';
import { ClassicSidePanel, type ClassicSidePanelProps } from './ClassicSidePanel.tsx';
import styles from './side-panel.module.css';

interface ClassicActiveDrawerProps extends ClassicSidePanelProps {
  activeDrawer?: DrawerItem;
  /** These are in px. */
  size: number;
  getMaxWidth: () => number;
  onResize: (detail: DrawerResizeDetail) => void;
  refs: PanelRefs;
  /** Stays on the page behind the other drawers. */
  toolsContent?: ReactNode;
}

/** A drawer that has no size of its own, or a great one, may be drawn this narrow, in px. */
const smallestSize = 280;

/** The panel of the open drawer. */
export function ClassicActiveDrawer({
  activeDrawer,
  size,
  getMaxWidth,
  onResize,
  refs,
  toolsContent,
  children,
  ...panelProps
}: ClassicActiveDrawerProps) {
  const { isOpen, isMobile } = panelProps;
  const panel = useRef<HTMLDivElement>(null);
  // A default of 200 allows 200, one of 400 allows 280, and a missing or zero default gives 280.
  const minimum = Math.min(activeDrawer?.defaultSize || smallestSize, smallestSize);
  // A drawer 300 wide with room for 600 puts the slider at 0.5.
  const relativeSize = useRelativeSize(
    () => (activeDrawer?.resizable ? size / getMaxWidth() : 0),
    [size, getMaxWidth],
  );
  const resize = (wanted: number) => {
    const maximum = getMaxWidth();
    // Written with a negation so that a maximum that is not a number stops the resize too, as does
    // a room smaller than the minimum.
    if (!isOpen || !activeDrawer || !(maximum >= minimum)) return;
    onResize({ size: clampSplitPanelSize(minimum, wanted, maximum), id: activeDrawer.id });
  };

  const { drawerName, triggerButton, closeButton, resizeHandle } = activeDrawer?.ariaLabels ?? {};
  // The tools are drawn from `toolsContent` and merely hidden behind other drawers, which keeps
  // their state. `children` holds the same content while the tools are open, so it is left out
  // then, or they would appear twice.
  const isTools = activeDrawer?.id === InternalToolsDrawerId;
  return (
    <ClassicSidePanel
      {...panelProps}
      ref={panel}
      isHidden={!activeDrawer}
      ariaLabels={{ mainLabel: drawerName, openLabel: triggerButton, closeLabel: closeButton }}
      resizeHandle={
        !isMobile &&
        activeDrawer?.resizable && (
          <div className={resizeStyles['slider-wrapper-side']}>
            <ResizeSlider
              ref={refs.slider}
              className={markers['drawers-slider']}
              position="side"
              panelRef={panel}
              ariaLabel={resizeHandle}
              value={relativeSize}
              onResize={resize}
            />
          </div>
        )
      }
    >
      {toolsContent && <div className={clsx(!isTools && styles.hide)}>{toolsContent}</div>}
      {!isTools && children}
    </ClassicSidePanel>
  );
}
