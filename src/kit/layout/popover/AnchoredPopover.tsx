import clsx from 'clsx';
import { type CSSProperties, type ReactNode, type RefObject, useRef } from 'react';
import {
  OffscreenStyle,
  type PopoverPlacement,
  type PopoverPosition,
} from '../../foundation/base/placement.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import styles from './popover.module.css';
import { usePopoverPosition } from './use-popover-position.ts';

export type PopoverSize = 'small' | 'medium' | 'large';

export interface AnchoredPopoverProps {
  position: PopoverPosition;
  /** The element that the popover points at. */
  trackRef: RefObject<Element | null>;
  /** A change of it places the popover again. */
  trackKey?: unknown;
  /** Draws the arrow; it has no placement until the popover is placed. */
  arrow: (placement: PopoverPlacement | null) => ReactNode;
  children?: ReactNode;
  zIndex?: CSSProperties['zIndex'];
  /** The popover stands at the end of the page, so only the window limits it. */
  renderWithPortal?: boolean;
  size: PopoverSize;
  /** As wide as the size allows, whatever the content. */
  fixedWidth?: boolean;
  variant?: 'annotation';
}

/** A box with an arrow that finds its place beside an element and stays with it. */
export function AnchoredPopover({
  position,
  trackRef,
  trackKey,
  arrow,
  children,
  zIndex,
  renderWithPortal = false,
  size,
  fixedWidth = false,
  variant,
}: AnchoredPopoverProps) {
  const container = useRef<HTMLSpanElement>(null);
  const arrowBox = useRef<HTMLSpanElement>(null);
  const body = useRef<HTMLSpanElement>(null);
  const content = useRef<HTMLSpanElement>(null);
  const { placement, arrowShift } = usePopoverPosition(
    { container, arrow: arrowBox, body, content },
    { position, trackRef, trackKey, renderWithPortal },
  );

  return (
    <span
      ref={container}
      className={clsx(styles.container, isVisualRefreshTheme() && styles.refresh)}
      style={{ ...OffscreenStyle, zIndex }}
    >
      <span
        ref={arrowBox}
        aria-hidden="true"
        className={clsx(
          styles['container-arrow'],
          placement && styles[`container-arrow-position-${placement}`],
        )}
        style={arrowShift ? { translate: `${arrowShift}px` } : undefined}
      >
        {arrow(placement)}
      </span>
      <span
        ref={body}
        className={clsx(
          styles['container-body'],
          styles[`container-body-size-${size}`],
          fixedWidth && styles['fixed-width'],
          variant && styles[`container-body-variant-${variant}`],
        )}
      >
        <span ref={content} className={styles['container-content']}>
          {children}
        </span>
      </span>
    </span>
  );
}
