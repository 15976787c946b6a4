/*
 * Draws the popover's arrow as an outer and an inner span, with a class for its placement once
 * there is one; memo skips renders in which the placement is unchanged.
 */
import clsx from 'clsx';
import { memo } from 'react';
import type { PopoverPlacement } from '../../foundation/base/placement.ts';
import styles from './popover.module.css';

interface PopoverArrowProps {
  /** None until the popover has its place. */
  position: PopoverPlacement | null;
}

export const PopoverArrow = memo(function PopoverArrow({ position }: PopoverArrowProps) {
  return (
    <span className={clsx(styles.arrow, position && styles[`arrow-position-${position}`])}>
      <span className={styles['arrow-outer']} />
      <span className={styles['arrow-inner']} />
    </span>
  );
});
