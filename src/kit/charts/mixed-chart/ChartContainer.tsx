/*
 * Puts one plot together from its axes, series, markers and popover. `useMixedGeometry` gives
 * sizes and scales, from which the scaled points and the groups of bars are computed;
 * `useMixedInteraction` takes these and gives back the highlight and the event handlers. The
 * highlight then decides which SVG element the focus and the popover share. Points keep x for the
 * category and y for the value throughout, and are swapped just before drawing when the bars are
 * horizontal.
 */
import { type ReactNode, type RefObject, useEffect, useMemo, useRef } from 'react';
import { lazyValue } from '../../foundation/base/elements.ts';
import type { PopoverSize } from '../../layout/popover/AnchoredPopover.tsx';
import { TickLabelOverhang } from '../axes/axis-measures.ts';
import { ChartAxisTitle } from '../axes/ChartAxisTitle.tsx';
import { ChartBottomLabels } from '../axes/ChartBottomLabels.tsx';
import { ChartLeftLabels } from '../axes/ChartLeftLabels.tsx';
import { ChartLeftLabelsMeasure } from '../axes/ChartLeftLabelsMeasure.tsx';
import { EmphasizedAxisLine } from '../axes/EmphasizedAxisLine.tsx';
import { type AxisScale, type ChartValue, holdOnScale, positionOnScale } from '../axes/scales.ts';
import { ChartContainerLayout } from '../base/ChartContainerLayout.tsx';
import { ChartHighlightedPointMarker } from '../plot/ChartHighlightedPointMarker.tsx';
import { ChartPlot, type ChartPlotHandle } from '../plot/ChartPlot.tsx';
import { ChartVerticalMarker } from '../plot/ChartVerticalMarker.tsx';
import { detailsText } from '../popover/details-text.ts';
import { BarGroupOutlines } from './BarGroupOutlines.tsx';
import { computeBarGroups } from './bar-groups.ts';
import { MixedChartPopover } from './MixedChartPopover.tsx';
import { MixedSeriesLayer } from './MixedSeriesLayer.tsx';
import { isBarSeries, type MixedSeriesEntry } from './mixed-series.ts';
import { computeScaledSeries, type ScaledPoint } from './scaled-series.ts';
import type { MixedAxesProps } from './use-mixed-axes.ts';
import { useMixedGeometry } from './use-mixed-geometry.ts';
import type { MixedHighlightState } from './use-mixed-highlight.ts';
import { useMixedInteraction } from './use-mixed-interaction.ts';
import { VerticalGridLines } from './VerticalGridLines.tsx';

export interface MixedPlotStrings {
  chartAriaRoleDescription?: string;
  xAxisAriaRoleDescription?: string;
  yAxisAriaRoleDescription?: string;
  detailPopoverDismissAriaLabel?: string;
}

/** How a chart of lines and bars is plotted, as its owner says. */
export interface MixedPlotProps extends MixedAxesProps {
  /** Takes the height of the parent in place of `height`, which is the plot's, in px. */
  fitHeight?: boolean;
  height: number;
  stackedBars?: boolean;
  horizontalBars?: boolean;
  /** Draws the line of the value 0. */
  emphasizeBaselineAxis?: boolean;
  detailPopoverSize?: PopoverSize;
  /** Below the values in the popover. */
  detailPopoverFooter?(x: ChartValue): ReactNode;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescription?: string;
  i18nStrings?: MixedPlotStrings;
}

interface ChartContainerProps extends MixedPlotProps, MixedHighlightState {
  series: readonly MixedSeriesEntry[];
  /**
   * The entries of `series` that the filter leaves. Scaled points, groups and the drawn series
   * come from these, while `series` itself tells whether the chart has bars at all.
   */
  visibleSeries: readonly MixedSeriesEntry[];
  plotContainerRef: RefObject<Element | null>;
}

/** The plot of lines and bars with its axes, and the popover with the values. */
export function ChartContainer(props: ChartContainerProps) {
  const { visibleSeries, fitHeight = false, height, i18nStrings = {} } = props;
  const { stackedBars = false, horizontalBars = false } = props;
  const plotRef = useRef<ChartPlotHandle>(null);
  // The flags with their defaults filled in come after `...props`, or an undefined `stackedBars`
  // from the owner would take the place of the default.
  const { layoutRef, plotWidth, plotHeight, maxLabelsWidth, ...geometry } = useMixedGeometry({
    ...props,
    stackedBars,
    horizontalBars,
    fitHeight,
    plotRef,
    xAxisAriaRoleDescription: i18nStrings.xAxisAriaRoleDescription,
    yAxisAriaRoleDescription: i18nStrings.yAxisAriaRoleDescription,
  });
  // These two are named by their place on the screen, the scales below by their meaning: `xScale`
  // is for categories and `yScale` for values, even when horizontal bars put the values at the
  // bottom.
  const { bottomAxis, leftAxis, bottomLabels } = geometry;
  const { scale: xScale } = geometry.category;
  const { scale: yScale, ticks: yTicks } = geometry.value;

  // A single visible bar series is enough to make whole groups the unit of navigation. When the
  // filter hides the last one, the chart goes back to points and the vertical line.
  const isGroupNavigation = visibleSeries.some((it) => isBarSeries(it.series));
  // Only who looks for a value needs the single points.
  const getScaledSeries = useMemo(
    () => lazyValue(() => computeScaledSeries(visibleSeries, xScale, yScale)),
    [visibleSeries, xScale, yScale],
  );
  useEffect(() => {
    // Ready before the pointer comes, and after the first painting.
    const timer = setTimeout(getScaledSeries);
    // New series or scales bring a new lazy value, so the timer of the old one is stopped before
    // it computes points that nobody will read.
    return () => clearTimeout(timer);
  }, [getScaledSeries]);
  // The boxes are computed for the direction of the chart, so `BarGroupOutlines` draws them as
  // they are, without the swap that points need.
  const barGroups = useMemo(
    () => computeBarGroups(visibleSeries, xScale, plotWidth, plotHeight, leftAxis.axis),
    [visibleSeries, xScale, plotWidth, plotHeight, leftAxis.axis],
  );
  const { highlight, highlightDetails, pointer, ...interaction } = useMixedInteraction({
    ...props,
    ...{ getScaledSeries, barGroups, isGroupNavigation, xScale, plotRef, layoutRef },
  });
  const { highlightedPoint, highlightedSeries } = highlight;
  const { isPlotFocused, isPopoverPinned, highlightedGroup, highlightedX } = interaction;

  const groupRef = useRef<SVGRectElement>(null);
  const pointRef = useRef<SVGGElement>(null);
  const markerRef = useRef<SVGLineElement>(null);
  // Whatever is chosen here takes the focus and holds the popover: the group's outline when bars
  // show, else the marker of the highlighted point, else the vertical line. Groups win even while
  // a single point is highlighted.
  const pointOrMarkerRef = highlightedPoint ? pointRef : markerRef;
  const activeElementRef = isGroupNavigation ? groupRef : pointOrMarkerRef;

  // A position of 0 is a real place at the plot's edge, so the tests below compare with undefined
  // and don't rely on truthiness.
  const markerX = highlightedX === null ? undefined : positionOnScale(xScale, highlightedX);
  // With horizontal bars a point at x = 40 and y = 120 is drawn at x = 120 and y = 40. The key is
  // made of the unswapped numbers, and the index keeps apart two series that meet in one place.
  const toMarkedPoint = ({ x, y, color }: ScaledPoint, index: number) => ({
    key: `${index}-${x}-${y}`,
    color,
    ...(horizontalBars ? { x: y, y: x } : { x, y }),
  });
  // Takes the points that stand exactly at the marked x, and leaves out those whose y is not a
  // finite number, as they have no place to be drawn. Without a marked x the lazy points are not
  // asked for.
  const markedPoints =
    markerX === undefined
      ? []
      : getScaledSeries()
          .filter((it) => it.x === markerX && Number.isFinite(it.y))
          .map(toMarkedPoint);
  // The same text labels the point's marker and the group's outline, goes to the live region and
  // is part of the key for the focus.
  const highlightedText = highlightDetails
    ? detailsText(highlightDetails.position, highlightDetails.details)
    : '';
  // The vertical line carries no label here, so its values go to the live region. A point or a
  // group has the text as its own label, and the region stays empty.
  const isOnlyX = !highlightedPoint && !highlightedGroup;
  // Changes whenever the highlight moves, which the popover gets as its `trackKey`. A point at 40
  // and 120 gives "40-120", and a category without a point gives "40-".
  const placeKey = `${markerX ?? ''}-${highlightedPoint?.y ?? ''}`;

  const baseline = props.emphasizeBaselineAxis && (
    <EmphasizedAxisLine
      axis={bottomAxis.axis}
      width={plotWidth}
      height={plotHeight}
      scale={yScale}
    />
  );
  // Asks all series, not just the visible ones, so that filtering the bars out doesn't move the
  // baseline to another layer.
  const hasBars = props.series.some((it) => isBarSeries(it.series));

  // SVG paints in document order: labels and grid lines lie beneath the series, the markers above.
  // The baseline is painted over bars but under lines. The series wait until the geometry is
  // measured. The key of the active element is null unless the plot has the focus and there are
  // values to show.
  const plot = (
    <ChartPlot
      ref={plotRef}
      width="100%"
      height={fitHeight ? `calc(100% - ${bottomLabels.height}px)` : plotHeight}
      offsetBottom={bottomLabels.height}
      ariaLabel={props.ariaLabel}
      ariaLabelledby={props.ariaLabelledby}
      ariaDescription={props.ariaDescription}
      ariaRoleDescription={i18nStrings.chartAriaRoleDescription}
      ariaLiveRegion={isOnlyX ? highlightedText : ''}
      activeElementRef={activeElementRef}
      activeElementKey={
        // Two series may meet in one place.
        isPlotFocused && highlightDetails ? `${placeKey} ${highlightedText}` : null
      }
      activeElementFocusOffset={activeElementOffset(isGroupNavigation, !highlightedPoint)}
      isClickable={interaction.isPopoverOpen && !isPopoverPinned}
      onMouseMove={pointer.onMouseMove}
      onMouseLeave={pointer.onMouseLeave}
      onMouseDown={pointer.onMouseDown}
      onClick={pointer.onClick}
      onKeyDown={interaction.onKeyDown}
      onFocus={interaction.onFocus}
      onBlur={interaction.onBlur}
    >
      <ChartLeftLabels {...leftAxis} {...{ plotWidth, plotHeight, maxLabelsWidth }} />
      {horizontalBars && <VerticalGridLines ticks={yTicks} scale={yScale} height={plotHeight} />}
      {!hasBars && baseline}
      {geometry.isMeasured && (
        <MixedSeriesLayer
          axis={bottomAxis.axis}
          {...{ plotWidth, plotHeight, stackedBars, isGroupNavigation, visibleSeries }}
          {...{ highlightedSeries, xScale, yScale }}
          highlightedX={highlightedGroup?.x ?? null}
        />
      )}
      {hasBars && baseline}
      <ChartVerticalMarker
        ref={markerRef}
        height={plotHeight}
        points={markedPoints}
        showPoints={!highlightedPoint}
        showLine={!isGroupNavigation}
      />
      <ChartHighlightedPointMarker
        ref={pointRef}
        point={highlightedPoint && toMarkedPoint(holdInPlot(highlightedPoint, yScale), 0)}
        role="button"
        ariaLabel={highlightedText}
        ariaHasPopup
        ariaExpanded={isPopoverPinned}
      />
      {isGroupNavigation && xScale.isCategorical() && (
        <BarGroupOutlines
          ariaLabel={highlightedText}
          isPopoverPinned={isPopoverPinned}
          highlightedGroup={highlightedGroup}
          highlightedGroupRef={groupRef}
        />
      )}
      <ChartBottomLabels
        {...bottomAxis}
        {...bottomLabels}
        width={plotWidth}
        height={plotHeight}
        offsetLeft={geometry.leftLabelsWidth + TickLabelOverhang}
        offsetRight={TickLabelOverhang}
      />
    </ChartPlot>
  );

  // The height asked for is that of the plot plus the bottom labels: 300 and 40 make 340. The left
  // labels are measured outside the plot and report their width through `setLeftLabelsWidth`,
  // which closes the circle back to the geometry.
  return (
    <ChartContainerLayout
      ref={layoutRef}
      fitHeight={fitHeight}
      minHeight={height + bottomLabels.height}
      leftAxisLabel={<ChartAxisTitle title={leftAxis.title} position="left" />}
      leftAxisLabelMeasure={
        <ChartLeftLabelsMeasure
          {...leftAxis}
          autoWidth={geometry.setLeftLabelsWidth}
          maxLabelsWidth={maxLabelsWidth}
        />
      }
      bottomAxisLabel={<ChartAxisTitle title={bottomAxis.title} position="bottom" />}
      chartPlot={plot}
      popover={
        <MixedChartPopover
          ref={interaction.popoverRef}
          containerRef={layoutRef}
          trackRef={activeElementRef}
          trackKey={placeKey}
          isOpen={interaction.isPopoverOpen}
          isPinned={isPopoverPinned}
          highlightDetails={highlightDetails}
          footer={highlightedX !== null && props.detailPopoverFooter?.(highlightedX)}
          size={props.detailPopoverSize}
          dismissAriaLabel={i18nStrings.detailPopoverDismissAriaLabel}
          onDismiss={interaction.onPopoverDismiss}
          onMouseLeave={pointer.onPopoverLeave}
          onBlur={interaction.onBlur}
        />
      }
    />
  );
}

/** A value beyond a fixed domain is marked at the plot's edge, and so is an x that has no value. */
const holdInPlot = (point: ScaledPoint, yScale: AxisScale): ScaledPoint => ({
  ...point,
  // Thresholds alone have no x.
  x: point.x || 0,
  y: holdOnScale(yScale, point.y),
});

/**
 * How far the focus outline stands off the active element. A group needs nothing more, as its
 * rectangle is already larger than the bars; the line gets 8 at its sides and nothing at its ends,
 * a point 3 all around.
 */
function activeElementOffset(isGroup: boolean, isLine: boolean) {
  if (isGroup) return 0;
  return isLine ? { x: 8, y: 0 } : 3;
}
