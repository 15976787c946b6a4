/*
 * Draws the arcs, their labels, the text in the middle of a donut and the popover for one segment.
 * Height and width lead to the dimensions, which arcs, labels and the anchor of the popover share
 * so that they fit together. The interaction hook gets the events of plot, segments and popover
 * and answers with the arc whose popover is shown. An invisible circle in the middle of that arc
 * is what the popover follows. The labels report how far down they reach, and the plot gets that
 * much more room.
 */
import clsx from 'clsx';
import { type ReactNode, useMemo, useRef, useState } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { useMeasuredHeight } from '../base/use-measured-height.ts';
import { ChartSeriesMarker } from '../legend/ChartSeriesMarker.tsx';
import { ChartPlot, type ChartPlotHandle } from '../plot/ChartPlot.tsx';
import { ChartPopover } from '../popover/ChartPopover.tsx';
import { ChartPopoverFooter } from '../popover/ChartPopoverFooter.tsx';
import { ChartSeriesDetails } from '../popover/ChartSeriesDetails.tsx';
import type { PieChartProps } from './PieChart.tsx';
import { PieChartLabels } from './PieChartLabels.tsx';
import { createArcShape, PieSegments } from './PieSegments.tsx';
import styles from './pie-chart.module.css';
import { getPieDimensions, type PieSize } from './pie-dimensions.ts';
import type { PieArc, PieChartDatum } from './pie-segments.ts';
import { usePieInteraction } from './use-pie-interaction.ts';

interface PieChartCoreProps
  extends Omit<PieChartProps, 'data' | 'size' | 'highlightedSegment' | 'onHighlightChange'> {
  size: PieSize;
  /** Of the plot, unless it takes the height of its parent. */
  height: number;
  /**
   * Half of it is the x of the centre, and with `fitHeight` it also limits the size of the pie.
   */
  containerWidth: number;
  pieData: readonly PieArc[];
  /** Of all visible values. */
  dataSum: number;
  /** Of those that are drawn. */
  drawnSum: number;
  /**
   * Must be the same object as in `pieData`, since its index is found with `===`.
   */
  highlightedSegment: PieChartDatum | null;
  legendSegment: PieChartDatum | null;
  onHighlightChange: (segment: PieChartDatum | null) => void;
}

/** The pie with its labels, and the popover with the value of a segment. */
export function PieChartCore({
  variant = 'pie',
  size,
  height,
  fitHeight = false,
  containerWidth,
  pieData,
  dataSum,
  drawnSum,
  hideTitles = false,
  hideDescriptions = false,
  highlightedSegment,
  i18nStrings = {},
  ...props
}: PieChartCoreProps) {
  const strings = useComponentStrings('pie-chart');
  const innerId = useGeneratedId('qorui-pie-chart__inner');
  const containerRef = useRef<HTMLDivElement>(null);
  const plotRef = useRef<ChartPlotHandle>(null);
  // The highlighted segment, which the plot takes as its active element.
  const segmentRef = useRef<SVGGElement>(null);
  const anchorRef = useRef<SVGCircleElement>(null);

  // Counted from the centre of the pie. With a plot 300 high and labels down to 170, the plot gets
  // 170 - 150 = 20 more below; labels that end above 150 add nothing.
  const [labelsBottom, setLabelsBottom] = useState(0);
  const hasLabels = !(hideTitles && hideDescriptions);
  // As long as there is no measured height, the given one counts.
  const plotHeight = useMeasuredHeight(() => plotRef.current?.svg, !fitHeight) ?? height;
  // The pie has to fit both ways: 400 high and 250 wide give 250. Without `fitHeight` the named
  // size is passed on instead of a number.
  const fittedSize = fitHeight ? Math.min(plotHeight, containerWidth) : size;
  // Keeps the same object until the size or the presence of labels changes, so a render for a new
  // highlight hands on the same dimensions.
  const dimensions = useMemo(
    () => getPieDimensions(fittedSize, hasLabels),
    [fittedSize, hasLabels],
  );
  const interaction = usePieInteraction({
    ...{ pieData, highlightedSegment, plotRef, containerRef },
    legendSegment: props.legendSegment,
    onHighlightChange: props.onHighlightChange,
  });

  // Asks the dimensions and not the `size` prop, as a fitted pie may come out smaller than the
  // prop says.
  const isSmall = dimensions.size === 'small';
  const innerDescription = !isSmall && props.innerMetricDescription;
  // Empty texts don't count. Without this element the plot must not name `innerId` as its
  // description, since the id would lead nowhere.
  const hasInnerMetric = variant === 'donut' && !!(props.innerMetricValue || innerDescription);

  // Own content gets the sum of all visible values, while the share is reckoned from the drawn
  // ones. A value of 30 with 80 drawn is 37.5 and shows as 38%. Each share is rounded by itself,
  // so three equal parts show 33% each and add up to 99.
  const describe = (datum: PieChartDatum) =>
    props.detailPopoverContent?.(datum, dataSum) ?? [
      {
        key: strings('i18nStrings.detailsValue', i18nStrings.detailsValue) ?? '',
        value: datum.value,
      },
      {
        key: strings('i18nStrings.detailsPercentage', i18nStrings.detailsPercentage) ?? '',
        value: `${Math.round((100 * datum.value) / drawnSum)}%`,
      },
    ];
  const { popoverArc } = interaction;
  const segment = popoverArc?.data;
  // Used twice: in the popover and in the live region of the plot, so the values are also read
  // out.
  const details = segment && <ChartSeriesDetails details={describe(segment.datum)} />;
  // The point is relative to the centre of the pie, where the plot's `transform` puts the origin,
  // so the circle can take it as it is. As text it is also the `trackKey`, which changes when the
  // anchor moves.
  const anchor = popoverArc && createArcShape(dimensions, variant).centroid(popoverArc);
  // -1 if nothing is highlighted, which becomes a key of null; the first segment has the key "0".
  const highlightedIndex = pieData.findIndex((it) => it.data.datum === highlightedSegment);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears where the pointer goes
    <div
      ref={containerRef}
      onMouseLeave={interaction.onMouseLeave}
      className={clsx(
        styles['chart-container'],
        fitHeight && styles['chart-container--fit-height'],
      )}
    >
      <div
        className={clsx(
          styles['chart-container-chart-plot'],
          fitHeight && styles['chart-container-chart-plot--fit-height'],
        )}
      >
        <ChartPlot
          ref={plotRef}
          width="100%"
          height={fitHeight ? '100%' : height}
          // Many labels on one side may need more room than the pie.
          offsetBottom={fitHeight || !hasLabels ? 0 : Math.max(0, labelsBottom - plotHeight / 2)}
          transform={`translate(${containerWidth / 2} ${plotHeight / 2})`}
          isPrecise
          isClickable={!popoverArc}
          ariaLabel={props.ariaLabel}
          ariaLabelledby={props.ariaLabelledby}
          ariaDescription={props.ariaDescription}
          ariaDescribedby={hasInnerMetric ? innerId : undefined}
          ariaRoleDescription={i18nStrings.chartAriaRoleDescription}
          ariaLiveRegion={details ?? ''}
          activeElementRef={segmentRef}
          activeElementKey={highlightedIndex < 0 ? null : `${highlightedIndex}`}
          onKeyDown={interaction.onKeyDown}
          onFocus={interaction.onFocus}
          onBlur={interaction.onBlur}
        >
          <PieSegments
            {...{ pieData, highlightedSegment, dimensions, variant }}
            focusedSegmentRef={segmentRef}
            segmentAriaRoleDescription={strings(
              'i18nStrings.segmentAriaRoleDescription',
              i18nStrings.segmentAriaRoleDescription,
            )}
            onMouseDown={interaction.onSegmentPress}
            onMouseOver={interaction.onSegmentOver}
          />
          {anchor && (
            <circle ref={anchorRef} cx={anchor[0]} cy={anchor[1]} r="1" opacity="0" aria-hidden />
          )}
          {hasLabels && (
            <PieChartLabels
              {...{ pieData, dimensions, containerWidth, hideTitles, hideDescriptions }}
              {...{ highlightedSegment }}
              segmentDescription={props.segmentDescription}
              visibleDataSum={dataSum}
              onBottom={setLabelsBottom}
            />
          )}
        </ChartPlot>
        {hasInnerMetric && (
          <div id={innerId} className={styles['inner-content']}>
            {props.innerMetricValue && (
              <InnerMetric variant={isSmall ? 'h3' : 'h1'}>{props.innerMetricValue}</InnerMetric>
            )}
            {innerDescription && (
              <InnerMetric variant="h3" color="text-body-secondary">
                {innerDescription}
              </InnerMetric>
            )}
          </div>
        )}
      </div>
      {segment && (
        <ChartPopover
          title={
            <BoxCore variant="strong" className={styles['popover-header']}>
              <ChartSeriesMarker color={segment.color} type="rectangle" /> {segment.datum.title}
            </BoxCore>
          }
          trackRef={anchorRef}
          trackKey={`${anchor}`}
          container={containerRef}
          size={props.detailPopoverSize}
          dismissButton={interaction.isPinned}
          dismissAriaLabel={i18nStrings.detailPopoverDismissAriaLabel}
          onDismiss={interaction.onPopoverDismiss}
          onBlur={interaction.onBlur}
        >
          {details}
          {props.detailPopoverFooter && (
            <ChartPopoverFooter>{props.detailPopoverFooter(segment.datum)}</ChartPopoverFooter>
          )}
        </ChartPopover>
      )}
    </div>
  );
}

interface InnerMetricProps {
  variant: 'h1' | 'h3';
  color?: 'text-body-secondary';
  children: ReactNode;
}

/**
 * Has the look of a heading but is a `div`, so the figures don't appear among the headings of the
 * page. Tag and padding come after the spread and can't be overridden by the props.
 */
const InnerMetric = (props: InnerMetricProps) => (
  <BoxCore {...props} tagOverride="div" padding="n" />
);
