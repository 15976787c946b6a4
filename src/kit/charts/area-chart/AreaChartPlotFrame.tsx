/*
 * Lays out the plot with its axes, markers and popover, and finds out how wide the plot can be.
 * Width goes round in a loop: the container's width less that of the left labels is reported
 * through onWidth, and the model comes back with scales and ticks for it, whose labels are
 * measured again. Pointer and keyboard handlers work on the same model from which the highlight
 * details are read; these details decide which marker is the active element and whether there is a
 * popover.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { combineRefs } from '../../foundation/base/refs.ts';
import { TickLabelOverhang } from '../axes/axis-measures.ts';
import { ChartAxisTitle } from '../axes/ChartAxisTitle.tsx';
import { ChartBottomLabels, useBottomLabelsMeasure } from '../axes/ChartBottomLabels.tsx';
import { ChartLeftLabels } from '../axes/ChartLeftLabels.tsx';
import { ChartLeftLabelsMeasure } from '../axes/ChartLeftLabelsMeasure.tsx';
import { EmphasizedAxisLine } from '../axes/EmphasizedAxisLine.tsx';
import { ChartContainerLayout } from '../base/ChartContainerLayout.tsx';
import { useContainerWidth } from '../base/use-container-width.ts';
import { ChartPlot } from '../plot/ChartPlot.tsx';
import type { AreaChartProps } from './AreaChart.tsx';
import { AreaChartPopover } from './AreaChartPopover.tsx';
import { AreaHighlightedPoint, AreaVerticalMarker } from './AreaMarkers.tsx';
import { AreaSeriesGroup } from './AreaSeriesGroup.tsx';
import { useAreaKeyboard } from './use-area-keyboard.ts';
import { useAreaPointer } from './use-area-pointer.ts';
import type { AreaChartModel } from './use-chart-model.ts';
import { useHighlightDetails } from './use-highlight-details.ts';

interface AreaChartPlotFrameProps extends AreaChartProps {
  /**
   * The drawing takes its height from the model; the `height` below only sets the least height of
   * the layout.
   */
  model: AreaChartModel;
  /** Of the plot as its owner wishes it. */
  height: number;
  /** Hears how wide the plot is, before it is painted. */
  onWidth: (width: number) => void;
}

/** Between the labels on the left and the plot, and at its right end. */
const PlotMargins = 16;

/** The areas between their axes, and the popover with the values. */
export function AreaChartPlotFrame({
  model,
  height,
  onWidth,
  fitHeight = false,
  i18nStrings = {},
  ...props
}: AreaChartPlotFrameProps) {
  const { computed, refs } = model;
  // The chart's own property wins over the entry in i18nStrings, here and for the other
  // formatters.
  const xTickFormatter = props.xTickFormatter ?? i18nStrings.xTickFormatter;
  const yTickFormatter = props.yTickFormatter ?? i18nStrings.yTickFormatter;

  const [containerWidth, widthRef] = useContainerWidth(500);
  // Null means not yet measured. It is kept apart from 0, which is a valid width for labels and
  // has to count as measured.
  const [reportedWidth, setLeftLabelsWidth] = useState<number | null>(null);
  const leftLabelsWidth = reportedWidth ?? 0;
  // Labels may take up to half of the container. The drawn labels and their measure get the same
  // limit, so that they agree on the width.
  const maxLabelsWidth = Math.round(containerWidth / 2);
  // A container of 600 px with labels of 40 px leaves 600 - 40 - 16 = 544. One that is narrower
  // than labels and margin gives 0 instead of a negative width.
  const plotWidth = Math.max(0, containerWidth - leftLabelsWidth - PlotMargins);
  const isMeasured = reportedWidth !== null;
  // Has to be a layout effect: the state that it sets in the owner is rendered before the browser
  // paints, while a plain effect could let a frame with the old width show.
  useLayoutEffect(() => {
    // Before it is, a drawing would only be thrown away.
    if (isMeasured) onWidth(plotWidth);
  }, [onWidth, isMeasured, plotWidth]);

  const bottomAxis = {
    ticks: computed.xTicks,
    scale: computed.xScale,
    tickFormatter: xTickFormatter,
  };
  // Goes to the visible labels and to their measure alike; with different ticks or formatters the
  // measured width wouldn't fit what is drawn.
  const leftAxis = {
    ticks: computed.yTicks,
    scale: computed.yScale,
    tickFormatter: yTickFormatter,
  };
  // The height of these labels is needed before the plot is put together: with fitHeight it is
  // taken off the plot's height, and it is added to the least height of the layout.
  const bottomLabels = useBottomLabelsMeasure(bottomAxis);

  // Marks the single highlighted point. When a whole column is highlighted, the vertical marker is
  // the active element instead.
  const pointRef = useRef<SVGGElement>(null);
  const pointer = useAreaPointer(model);
  const keyboard = useAreaKeyboard(model);
  const highlightDetails = useHighlightDetails(model, {
    xTickFormatter,
    yTickFormatter,
    detailTotalFormatter: props.detailTotalFormatter ?? i18nStrings.detailTotalFormatter,
    detailTotalLabel: i18nStrings.detailTotalLabel,
  });
  // Both flags are false without a highlight. Pinning leaves the plot without an active element
  // and no longer clickable.
  const isPinned = !!highlightDetails?.isPopoverPinned;
  const isPoint = !!highlightDetails?.isPoint;

  // The key of the active element joins place and label, so a change of either makes a new key,
  // even where the marker's ref stays the same object.
  const plot = (
    <ChartPlot
      ref={refs.plot}
      width="100%"
      height={fitHeight ? `calc(100% - ${bottomLabels.height}px)` : model.height}
      offsetBottom={bottomLabels.height}
      ariaLabel={props.ariaLabel}
      ariaLabelledby={props.ariaLabelledby}
      ariaDescription={props.ariaDescription}
      ariaRoleDescription={i18nStrings.chartAriaRoleDescription}
      ariaLiveRegion={highlightDetails?.liveText ?? ''}
      activeElementKey={
        !highlightDetails || isPinned
          ? null
          : `${highlightDetails.placeKey} ${highlightDetails.activeLabel}`
      }
      activeElementRef={isPoint ? pointRef : refs.verticalMarker}
      activeElementFocusOffset={isPoint ? 3 : { x: 8, y: 0 }}
      isClickable={!isPinned}
      onMouseMove={pointer.onMouseMove}
      onMouseOut={pointer.onMouseOut}
      onMouseDown={pointer.onMouseDown}
      onKeyDown={keyboard.onKeyDown}
      onFocus={keyboard.onFocus}
      onBlur={keyboard.onBlur}
    >
      <ChartLeftLabels
        {...leftAxis}
        plotWidth={model.width}
        plotHeight={model.height}
        maxLabelsWidth={maxLabelsWidth}
        title={props.yTitle}
        ariaRoleDescription={i18nStrings.yAxisAriaRoleDescription}
      />
      <AreaSeriesGroup model={model} />
      <ChartBottomLabels
        {...bottomLabels}
        scale={computed.xScale}
        width={model.width}
        height={model.height}
        title={props.xTitle}
        ariaRoleDescription={i18nStrings.xAxisAriaRoleDescription}
        offsetLeft={leftLabelsWidth + TickLabelOverhang}
        offsetRight={TickLabelOverhang}
      />
      <EmphasizedAxisLine width={model.width} height={model.height} scale={computed.yScale} />
      <AreaVerticalMarker model={model} />
      <AreaHighlightedPoint
        ref={pointRef}
        model={model}
        ariaLabel={highlightDetails?.activeLabel}
      />
    </ChartPlot>
  );

  // Without a highlight the index is -1, which finds no column and gives undefined. The footer
  // below tests for undefined and not for a falsy value, because an x of 0 is a valid place.
  const highlightedX = computed.plot.xs[highlightDetails?.highlightIndex ?? -1]?.[0]?.x;
  return (
    <ChartContainerLayout
      ref={combineRefs(refs.container, widthRef)}
      fitHeight={fitHeight}
      minHeight={height + bottomLabels.height}
      leftAxisLabel={<ChartAxisTitle title={props.yTitle} position="left" />}
      leftAxisLabelMeasure={
        <ChartLeftLabelsMeasure
          {...leftAxis}
          autoWidth={setLeftLabelsWidth}
          maxLabelsWidth={maxLabelsWidth}
        />
      }
      bottomAxisLabel={<ChartAxisTitle title={props.xTitle} position="bottom" />}
      chartPlot={plot}
      popover={
        highlightDetails && (
          <AreaChartPopover
            model={model}
            highlightDetails={highlightDetails}
            footer={highlightedX !== undefined && props.detailPopoverFooter?.(highlightedX)}
            size={props.detailPopoverSize}
            dismissAriaLabel={i18nStrings.detailPopoverDismissAriaLabel}
            onDismiss={keyboard.onPopoverDismiss}
            onMouseLeave={pointer.onPopoverLeave}
            onBlur={keyboard.onBlur}
          />
        )
      }
    />
  );
}
