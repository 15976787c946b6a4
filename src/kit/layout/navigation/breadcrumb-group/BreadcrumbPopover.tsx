/*
 * Puts the full text of an entry below it, in a portal at the end of the body. The entry decides
 * when this is mounted; here the text is just placed and dismissal is passed back.
 */
import clsx from 'clsx';
import type { RefObject } from 'react';
import { BodyPortal } from '../../../foundation/base/portal.tsx';
import { usePortalContextClasses } from '../../../foundation/base/visual-context.tsx';
import { AnchoredPopover } from '../../popover/AnchoredPopover.tsx';
import { PopoverArrow } from '../../popover/PopoverArrow.tsx';
import { PopoverPanel } from '../../popover/PopoverPanel.tsx';
import styles from './breadcrumb-group.module.css';

interface BreadcrumbPopoverProps {
  /**
   * The visible text of the entry, which both anchors the popover and supplies its context
   * classes.
   */
  trackRef: RefObject<HTMLElement | null>;
  text: string;
  onDismiss: () => void;
}

/** The whole text of an entry that has been cut off. */
export function BreadcrumbPopover({ trackRef, text, onDismiss }: BreadcrumbPopoverProps) {
  // In the portal the popover has left the entry's ancestors, so classes that depend on them must
  // be set on its own wrapper.
  const contextClasses = usePortalContextClasses(trackRef);
  return (
    <BodyPortal>
      <div className={clsx(styles['item-popover'], contextClasses)}>
        <AnchoredPopover
          trackRef={trackRef}
          size="small"
          position="bottom"
          arrow={(placement) => <PopoverArrow position={placement} />}
          renderWithPortal
          zIndex="var(--qorui-layer-floating-in-body)"
        >
          <PopoverPanel dismissButton={false} onDismiss={onDismiss}>
            {text}
          </PopoverPanel>
        </AnchoredPopover>
      </div>
    </BodyPortal>
  );
}
