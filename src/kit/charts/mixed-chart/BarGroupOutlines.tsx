/*
 * Draws a rounded rectangle around the box of the highlighted group, with the role of a button and
 * the group's values as its label. Without a highlighted group nothing is drawn, and the ref has
 * no element to point to.
 */
import type { Ref } from 'react';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { SvgGroup } from '../plot/SvgGroup.tsx';
import type { BarGroup } from './bar-groups.ts';
import styles from './mixed-chart.module.css';

interface BarGroupOutlinesProps {
  /** The values of the highlighted group. */
  ariaLabel: string;
  isPopoverPinned: boolean;
  highlightedGroup: BarGroup | undefined;
  highlightedGroupRef: Ref<SVGRectElement>;
}

/** What the focus and the popover stand at while whole groups of bars are highlighted. */
export function BarGroupOutlines({
  ariaLabel,
  isPopoverPinned,
  highlightedGroup,
  highlightedGroupRef,
}: BarGroupOutlinesProps) {
  if (!highlightedGroup) return null;
  // The outline stands 2 px outside the group: x = 10 and width = 30 are drawn as 8 and 34. The
  // start is held at 0, so a group at the very edge grows to the far side instead.
  const { x, y, width, height } = highlightedGroup.position;
  const button = { role: 'button', 'aria-haspopup': true, 'aria-expanded': isPopoverPinned };
  return (
    <SvgGroup aria-hidden>
      <rect
        ref={highlightedGroupRef}
        className={styles['bar-group']}
        x={Math.max(0, x - 2)}
        y={Math.max(0, y - 2)}
        width={width + 4}
        height={height + 4}
        rx={isVisualRefreshTheme() ? 4 : 2}
        aria-label={ariaLabel}
        {...button}
      />
    </SvgGroup>
  );
}
