/*
 * Wraps the shared chart popover in a transition and fills it with the title, the series' values
 * and an optional footer. The transition keeps it mounted while it fades out, but the content
 * comes from `highlightDetails`: once those are null the popover goes at once, without fading.
 */
import clsx from 'clsx';
import type { FocusEventHandler, MouseEventHandler, ReactNode, Ref, RefObject } from 'react';
import { PhasedTransition } from '../../foundation/base/transition.tsx';
import type { PopoverSize } from '../../layout/popover/AnchoredPopover.tsx';
import { ChartPopover } from '../popover/ChartPopover.tsx';
import { ChartPopoverFooter } from '../popover/ChartPopoverFooter.tsx';
import { ChartSeriesDetails } from '../popover/ChartSeriesDetails.tsx';
import type { MixedHighlightDetails } from './highlight-details.ts';
import styles from './mixed-chart.module.css';

interface MixedChartPopoverProps {
  ref: Ref<HTMLElement>;
  containerRef: RefObject<Element | null>;
  trackRef: RefObject<Element | null>;
  trackKey: string;
  isOpen: boolean;
  /**
   * A pinned popover gets a dismiss button; an unpinned one has none.
   */
  isPinned: boolean;
  highlightDetails: MixedHighlightDetails | null;
  /**
   * Any falsy value, such as the false passed while no x is highlighted, leaves out the footer's
   * frame as well.
   */
  footer: ReactNode;
  onDismiss: (outsideClick?: boolean) => void;
  size: PopoverSize | undefined;
  dismissAriaLabel: string | undefined;
  onMouseLeave: MouseEventHandler;
  onBlur: FocusEventHandler;
}

/** The values at the highlighted place. It fades out while the highlight stays. */
export function MixedChartPopover({
  ref,
  containerRef,
  isOpen,
  isPinned,
  highlightDetails,
  footer,
  ...props
}: MixedChartPopoverProps) {
  // `isOpen` is asked besides the phase so that the popover is there even in a render where the
  // phase still says "exited".
  return (
    <PhasedTransition in={isOpen}>
      {(phase, transitionRef) =>
        highlightDetails &&
        (isOpen || phase !== 'exited') && (
          <div
            ref={transitionRef}
            className={clsx((phase === 'exit' || phase === 'exiting') && styles.exiting)}
          >
            <ChartPopover
              {...props}
              ref={ref}
              container={containerRef}
              title={highlightDetails.position}
              dismissButton={isPinned}
            >
              <ChartSeriesDetails details={highlightDetails.details} />
              {footer && <ChartPopoverFooter>{footer}</ChartPopoverFooter>}
            </ChartPopover>
          </div>
        )
      }
    </PhasedTransition>
  );
}
