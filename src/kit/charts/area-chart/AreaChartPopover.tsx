/*
 * Shows the highlighted column in a popover: the values of the series, a divider, the totals and,
 * where there is one, the footer. It keeps no state; the texts arrive formatted in
 * highlightDetails, and the model is used for its refs alone.
 */
import type { FocusEventHandler, MouseEventHandler, ReactNode } from 'react';
import type { PopoverSize } from '../../layout/popover/AnchoredPopover.tsx';
import { ChartPopover } from '../popover/ChartPopover.tsx';
import { ChartPopoverFooter } from '../popover/ChartPopoverFooter.tsx';
import { ChartSeriesDetails } from '../popover/ChartSeriesDetails.tsx';
import styles from './area-chart.module.css';
import type { AreaChartModel } from './use-chart-model.ts';
import type { HighlightDetails } from './use-highlight-details.ts';

interface AreaChartPopoverProps {
  model: AreaChartModel;
  highlightDetails: HighlightDetails;
  /**
   * The plot frame passes false while no x is known and undefined where the owner gives no footer;
   * both leave it out.
   */
  footer: ReactNode;
  size: PopoverSize | undefined;
  dismissAriaLabel: string | undefined;
  onDismiss: (outsideClick?: boolean) => void;
  onMouseLeave: MouseEventHandler;
  onBlur: FocusEventHandler;
}

/** The values at the highlighted x, and what they add up to. */
export function AreaChartPopover({
  model,
  highlightDetails,
  footer,
  ...props
}: AreaChartPopoverProps) {
  // trackRef is the same object wherever the highlight goes, so trackKey is what changes with the
  // place. The dismiss button appears only while the popover is pinned.
  return (
    <ChartPopover
      {...props}
      ref={model.refs.popoverRef}
      container={model.refs.container}
      trackRef={model.refs.verticalMarker}
      trackKey={highlightDetails.placeKey}
      title={highlightDetails.formattedX}
      dismissButton={highlightDetails.isPopoverPinned}
    >
      <ChartSeriesDetails details={highlightDetails.seriesDetails} />
      <hr className={styles.divider} />
      <ChartSeriesDetails details={highlightDetails.totalDetails} />
      {footer && <ChartPopoverFooter>{footer}</ChartPopoverFooter>}
    </ChartPopover>
  );
}
