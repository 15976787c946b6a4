/*
 * Keeps the state of a pie chart and puts filter, plot and legend into a common frame. The data
 * become coloured entries, the filter's choice reduces these to the visible ones, and the arcs are
 * laid out from what is left. Highlight and choice can be held by the parent or here. Beside the
 * reported highlight runs a local one for the legend: `highlightSegment` sets both, and losing the
 * focus clears both. What is highlighted or chosen is looked up again in the current data before
 * it is shown.
 */
import clsx from 'clsx';
import { type FocusEvent, type ReactNode, useMemo, useRef } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import type { PopoverSize } from '../../layout/popover/AnchoredPopover.tsx';
import { ChartFrame, type ChartSurroundings } from '../base/ChartFrame.tsx';
import { chartVisibilityState } from '../base/chart-visibility-state.ts';
import { filterAgain, findAgain } from '../base/find-again.ts';
import { useContainerWidth } from '../base/use-container-width.ts';
import { useFollowingState } from '../base/use-following-state.ts';
import { useReportedState } from '../base/use-reported-state.ts';
import { type ChartFilterStrings, ChartSeriesFilter } from '../legend/ChartSeriesFilter.tsx';
import { ChartSeriesLegend } from '../legend/ChartSeriesLegend.tsx';
import type { ChartDetailRow } from '../popover/ChartSeriesDetails.tsx';
import { PieChartCore } from './PieChartCore.tsx';
import styles from './pie-chart.module.css';
import { getPieDimensions, type PieSize, pieHeight } from './pie-dimensions.ts';
import {
  createSegmentEntries,
  layOutSegments,
  type PieChartDatum,
  sumOfDrawn,
} from './pie-segments.ts';

interface PieChartStrings extends ChartFilterStrings {
  /** What value and share are called in the popover. */
  detailsValue?: string;
  detailsPercentage?: string;
  detailPopoverDismissAriaLabel?: string;
  legendAriaLabel?: string;
  chartAriaRoleDescription?: string;
  segmentAriaRoleDescription?: string;
}

export interface PieChartProps extends BaseComponentProps, ChartSurroundings {
  data?: readonly PieChartDatum[];
  variant?: 'pie' | 'donut';
  size?: PieSize;
  /** Takes the height of the parent; `size` says no more than how much that is at least. */
  fitHeight?: boolean;
  hideTitles?: boolean;
  /**
   * Together with `hideTitles` this removes the labels altogether, and the pie is measured without
   * room for them.
   */
  hideDescriptions?: boolean;
  /** Below the title of a segment; `sum` is that of all visible values. */
  segmentDescription?: (datum: PieChartDatum, sum: number) => string;
  /** In the middle of a donut. */
  innerMetricValue?: string;
  /**
   * Left out if the pie comes out small.
   */
  innerMetricDescription?: string;
  /**
   * Replaces the rows with value and share; `sum` is that of all visible values.
   */
  detailPopoverContent?: (datum: PieChartDatum, sum: number) => readonly ChartDetailRow[];
  detailPopoverFooter?: (datum: PieChartDatum) => ReactNode;
  detailPopoverSize?: PopoverSize;
  /** The segment that stands out; without it the chart keeps that itself. */
  highlightedSegment?: PieChartDatum | null;
  onHighlightChange?: ComponentEventHandler<{ highlightedSegment: PieChartDatum | null }>;
  /** What the filter leaves; without it the chart keeps that itself. */
  visibleSegments?: readonly PieChartDatum[];
  onFilterChange?: ComponentEventHandler<{ visibleSegments: readonly PieChartDatum[] }>;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescription?: string;
  i18nStrings?: PieChartStrings;
}

const componentName = 'PieChart';
/**
 * One array for all renders. A new `[]` as the default would differ each time and make every memo
 * that depends on `data` run again.
 */
const noData: [] = [];

/** Shows the parts of a whole. */
export function PieChart({
  data = noData,
  size = 'medium',
  statusType = 'finished',
  fitHeight = false,
  i18nStrings,
  ...props
}: PieChartProps) {
  const { __internalRootRef } = usePublicComponent(componentName);
  const root = useRef<HTMLDivElement>(null);
  const [containerWidth, widthRef] = useContainerWidth();

  // Has no change handler, so setting it reports nothing to the parent.
  const [legendSegment, setLegendSegment] = useFollowingState(props.highlightedSegment ?? null);
  // The prop is passed as it is, without `?? null`: null means that the parent wants no highlight,
  // undefined that the chart keeps it.
  const [highlightedSegment, setHighlightedSegment] = useReportedState<
    PieChartDatum | null,
    { highlightedSegment: PieChartDatum | null }
  >(props.highlightedSegment, props.onHighlightChange, null, (it) => ({ highlightedSegment: it }), {
    componentName,
    controlledProp: 'highlightedSegment',
    changeHandler: 'onHighlightChange',
  });
  const highlightSegment = useLatestCallback((it: PieChartDatum | null) => {
    // Set directly, so the legend also responds where the parent holds the highlight and doesn't
    // take over the change.
    setLegendSegment(it);
    setHighlightedSegment(it);
  });
  // Until something is filtered, all data are chosen.
  const [chosenSegments, filterSegments] = useReportedState(
    props.visibleSegments,
    props.onFilterChange,
    data,
    (it) => ({ visibleSegments: it }),
    { componentName, controlledProp: 'visibleSegments', changeHandler: 'onFilterChange' },
  );

  // Made from all data and not from the visible ones, so hiding one segment doesn't give the
  // others new colours.
  const entries = useMemo(() => createSegmentEntries(data), [data]);
  const items = useMemo(
    () =>
      entries.map(({ datum, color }) => ({
        ...{ datum, color, label: datum.title },
        type: 'rectangle' as const,
      })),
    [entries],
  );
  // The choice may hold objects from earlier data. The `includes` calls below compare by identity
  // and need the objects of the current data.
  const visibleSegments = useMemo(() => filterAgain(data, chosenSegments), [data, chosenSegments]);
  const visibleEntries = useMemo(
    () => entries.filter((it) => visibleSegments.includes(it.datum)),
    [entries, visibleSegments],
  );
  const pieData = useMemo(() => layOutSegments(visibleEntries), [visibleEntries]);
  const drawn = chartVisibilityState({ externalData: entries, visibleData: pieData, statusType });
  // An empty drawing is the filter's doing only if it hides something. With 3 entries and 1
  // visible it is "no match"; with all 3 visible there is simply nothing to draw.
  const isNoMatch = drawn.isEmpty && visibleEntries.length < entries.length;

  // A segment that the filter has hidden is not found and highlights nothing, although the state
  // still holds it.
  const shownLegendSegment = findAgain(visibleSegments, legendSegment) ?? null;

  const handleBlur = ({ relatedTarget }: FocusEvent) => {
    // The popover may be in a portal, outside the root in the DOM, yet focus in it is still focus
    // in the chart.
    if (!relatedTarget || containsAcrossPortals(root.current, relatedTarget)) return;
    // Only with a highlight, or the parent would be told of null each time the focus leaves. The
    // legend's own state may be set even without one, so the next line clears it in any case.
    if (highlightedSegment) highlightSegment(null);
    setLegendSegment(null);
  };

  const hasLabels = !(props.hideTitles && props.hideDescriptions);
  return (
    <ChartFrame
      {...props}
      {...{ statusType, fitHeight }}
      visibility={{ ...drawn, isNoMatch }}
      ref={combineRefs<HTMLDivElement>(root, widthRef, __internalRootRef)}
      className={clsx(props.className, styles.root)}
      contentClassName={clsx(
        styles.content,
        styles[`content--${size}`],
        !hasLabels && styles['content--without-labels'],
        fitHeight && styles['content--fit-height'],
      )}
      hasFilter={data.length > 0}
      hasLegend={data.length > 0}
      filter={
        <ChartSeriesFilter
          series={items}
          selectedSeries={visibleSegments}
          i18nStrings={i18nStrings}
          onChange={filterSegments}
        />
      }
      chart={
        <PieChartCore
          {...props}
          {...{ size, fitHeight, containerWidth, pieData }}
          highlightedSegment={findAgain(visibleSegments, highlightedSegment) ?? null}
          legendSegment={shownLegendSegment}
          height={pieHeight(getPieDimensions(size, hasLabels), hasLabels)}
          dataSum={visibleEntries.reduce((sum, { datum }) => sum + (datum.value || 0), 0)}
          drawnSum={sumOfDrawn(visibleEntries)}
          i18nStrings={i18nStrings}
          onHighlightChange={highlightSegment}
        />
      }
      legend={
        <ChartSeriesLegend
          series={items.filter((it) => visibleSegments.includes(it.datum))}
          highlightedSeries={shownLegendSegment}
          onHighlightChange={highlightSegment}
          legendTitle={props.legendTitle}
          ariaLabel={i18nStrings?.legendAriaLabel}
          plotContainerRef={root}
        />
      }
      onBlur={handleBlur}
    />
  );
}
