/*
 * Wraps an anchored popover in a div that hears where pointer and focus go, and asks to be
 * dismissed in two ways. While it is mounted, a listener on the document checks each mousedown,
 * and one that lands neither in the popover nor in the container calls onDismiss with true. What
 * the panel itself asks for goes through dismiss, which passes no argument, so the caller can tell
 * the two apart.
 */
import clsx from 'clsx';
import {
  type FocusEventHandler,
  type MouseEventHandler,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useRef,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { containsAcrossPortals, containsNode } from '../../foundation/base/elements.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import {
  AnchoredPopover,
  type AnchoredPopoverProps,
} from '../../layout/popover/AnchoredPopover.tsx';
import { PopoverArrow } from '../../layout/popover/PopoverArrow.tsx';
import { PopoverPanel } from '../../layout/popover/PopoverPanel.tsx';
import styles from './chart-popover.module.css';

interface ChartPopoverProps
  extends BaseComponentProps,
    Partial<Pick<AnchoredPopoverProps, 'position' | 'size' | 'fixedWidth'>>,
    Pick<AnchoredPopoverProps, 'trackRef' | 'trackKey'> {
  /** What the pointer may rest on without leaving the popover. */
  ref?: Ref<HTMLElement>;
  title: ReactNode;
  dismissButton?: boolean;
  dismissAriaLabel?: string;
  /** Presses in here dismiss nothing. */
  container: RefObject<Element | null>;
  onDismiss: (outsideClick?: boolean) => void;
  onMouseEnter?: MouseEventHandler;
  onMouseLeave?: MouseEventHandler;
  onBlur?: FocusEventHandler;
  children: ReactNode;
}

/** The values of what is highlighted in a chart, beside it. */
export function ChartPopover({
  ref,
  position = 'right',
  size = 'medium',
  fixedWidth = false,
  trackRef,
  trackKey,
  title,
  dismissButton = false,
  dismissAriaLabel,
  container,
  onDismiss,
  onMouseEnter,
  onMouseLeave,
  onBlur,
  children,
  ...props
}: ChartPopoverProps) {
  // Decides what counts as inside. The caller's ref goes to the panel further in, not to this
  // element.
  const root = useRef<HTMLDivElement>(null);
  const handlePress = useLatestCallback(({ target }: MouseEvent) => {
    // What the content renders through a portal lies elsewhere in the DOM but still belongs to the
    // popover, so a press there must not close it.
    if (containsAcrossPortals(root.current, target)) return;
    if (!containsNode(container.current, target)) onDismiss(true);
  });
  useEffect(() => {
    // In the capture phase the press is heard before it reaches its target, so a handler that
    // stops it there can't keep the popover open. The removal has to pass the same true, or the
    // listener would stay.
    document.addEventListener('mousedown', handlePress, true);
    return () => document.removeEventListener('mousedown', handlePress, true);
  }, [handlePress]);

  // With a dismiss button the request is passed on wherever the focus is; without one, only if the
  // focus is in the popover.
  const dismiss = () => {
    // Escape may close what only the pointer has opened. That is no reason to take the focus.
    if (dismissButton || containsNode(root.current, document.activeElement)) onDismiss();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears where pointer and focus go
    <div
      {...pickRootAttributes(props)}
      ref={root}
      className={clsx(props.className, styles.root)}
      onMouseEnter={onMouseEnter}
      onMouseLeave={onMouseLeave}
      onBlur={onBlur}
    >
      <AnchoredPopover
        {...{ position, size, fixedWidth, trackRef, trackKey }}
        arrow={(placement) => <PopoverArrow position={placement} />}
      >
        <span ref={ref} className={styles.panel}>
          <PopoverPanel
            header={title}
            dismissButton={dismissButton}
            dismissAriaLabel={dismissAriaLabel}
            onDismiss={dismiss}
            overflowVisible="content"
          >
            {children}
          </PopoverPanel>
        </span>
      </AnchoredPopover>
    </div>
  );
}
