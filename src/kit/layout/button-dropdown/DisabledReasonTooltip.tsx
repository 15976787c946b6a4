/*
 * Wraps a disabled entry and shows the reason in a popover while the entry has the focus. Focus
 * starts a timer, the timer opens the popover, and blur, Escape or the popover's own dismissal
 * closes it. The reason is also present in a hidden element from the start, so the entry's
 * description doesn't depend on the popover. The entry is drawn by the caller's function, which
 * has to put the given id into aria-describedby.
 */
import { type KeyboardEvent, type ReactNode, useEffect, useRef, useState } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { BodyPortal } from '../../foundation/base/portal.tsx';
import { usePortalContextClasses } from '../../foundation/base/visual-context.tsx';
import { isMotionReduced } from '../../foundation/base/visual-mode.ts';
import { AnchoredPopover } from '../popover/AnchoredPopover.tsx';
import { PopoverArrow } from '../popover/PopoverArrow.tsx';
import { PopoverPanel } from '../popover/PopoverPanel.tsx';
import styles from './menu-item.module.css';

/** How long, in ms, an entry has the focus before it explains itself. */
const DisabledReasonDelay = 120;

interface DisabledReasonTooltipProps {
  /**
   * Drawn twice while the popover is open: once hidden, as the description, and once to be seen.
   */
  content: string;
  position?: 'left' | 'right';
  /** Draws the entry, which the reason with this id describes. */
  children: (descriptionId: string) => ReactNode;
}

/** Tells why an entry is disabled, for as long as it has the focus. */
export function DisabledReasonTooltip({
  content,
  position = 'right',
  children,
}: DisabledReasonTooltipProps) {
  // Names the hidden element below. A hidden element can still describe another one through
  // aria-describedby.
  const descriptionId = useGeneratedId();
  const anchor = useRef<HTMLSpanElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  // The popover is drawn at the end of the body, outside the anchor's surroundings, so the classes
  // of its visual context are carried along.
  const contextClasses = usePortalContextClasses(anchor);
  // Kept in a ref because a change of the timer needs no new render.
  const opening = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Stops a waiting timer when the entry goes away, for instance because the menu closes within
  // the delay.
  useEffect(() => () => clearTimeout(opening.current), []);

  const open = () => {
    // With reduced motion the delay is 0, though opening still goes through the timer, so close
    // can cancel it in the same way.
    const isStill = anchor.current && isMotionReduced(anchor.current);
    opening.current = setTimeout(() => setIsOpen(true), isStill ? 0 : DisabledReasonDelay);
  };
  // Cancels the timer first: an entry that loses the focus after 50 of the 120 ms never shows its
  // reason.
  const close = () => {
    clearTimeout(opening.current);
    setIsOpen(false);
  };
  const handleKeyDown = (press: KeyboardEvent) => {
    // Takes Escape just while the reason is visible, and keeps it from the menu's key handler
    // further out. The first press thus closes the reason and leaves the menu open; the next one
    // reaches the menu.
    if (!isOpen || !isEscapeKey(press.key)) return;
    press.preventDefault();
    press.stopPropagation();
    close();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the entry inside has the focus
    <span
      ref={anchor}
      className={styles['disabled-reason-anchor']}
      onFocus={open}
      onBlur={close}
      onKeyDown={handleKeyDown}
    >
      {children(descriptionId)}
      <span id={descriptionId} hidden>
        {content}
      </span>
      {isOpen && (
        <BodyPortal>
          <span className={contextClasses}>
            <AnchoredPopover
              trackRef={anchor}
              size="small"
              position={position}
              arrow={(placement) => <PopoverArrow position={placement} />}
              renderWithPortal
              zIndex="var(--qorui-layer-floating-in-body)"
            >
              <PopoverPanel dismissButton={false} overflowVisible="both" onDismiss={close}>
                <span role="tooltip" data-testid="button-dropdown-disabled-reason">
                  {content}
                </span>
              </PopoverPanel>
            </AnchoredPopover>
          </span>
        </BodyPortal>
      )}
    </span>
  );
}

/** Older browsers name the key "Esc". */
function isEscapeKey(key: string): boolean {
  return key === 'Escape' || key === 'Esc';
}
