/*
 * Gives the side split panel two nested boxes of the same width, the outer one for its room in the
 * layout and the inner one to hold the content between the host's top and bottom offsets.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import styles from './side-drawer.module.css';
import { useSplitPanelHost } from './split-panel-context.ts';

interface SideSplitPanelDrawerProps {
  displayed: boolean;
  children?: ReactNode;
}

/** Holds the split panel in place at the side while the page scrolls. */
export function SideSplitPanelDrawer({ displayed, children }: SideSplitPanelDrawerProps) {
  const { isOpen, size, topOffset, bottomOffset } = useSplitPanelHost();
  // Closed or without children, the width is left to the stylesheet.
  const width = isOpen && children ? size : undefined;
  return (
    <div
      data-testid="side-split-panel-drawer"
      className={clsx(styles.drawer, displayed && styles['drawer-displayed'])}
      style={{ width }}
    >
      <div
        className={styles['drawer-content']}
        style={{ width, top: topOffset, bottom: bottomOffset }}
      >
        {children}
      </div>
    </div>
  );
}
