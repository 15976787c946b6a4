/*
 * Holds the state of the chart, which is the highlighted series, point and category and the choice
 * of the filter, and hands it to the filter, the plot and the legend inside one frame. Plot and
 * legend both report a highlighted series through `highlightSeries`, which keeps them in step. The
 * series become entries once, and the filter then picks from these. When the focus leaves the
 * whole chart, `handleBlur` clears all highlights.
 */
import clsx from 'clsx';
import { type FocusEvent, useMemo, useRef, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import type { ChartValue } from '../axes/scales.ts';
import { ChartFrame } from '../base/ChartFrame.tsx';
import { chartVisibilityState } from '../base/chart-visibility-state.ts';
import { filterAgain, findAgain } from '../base/find-again.ts';
import { useFollowingState } from '../base/use-following-state.ts';
import { useReportedState } from '../base/use-reported-state.ts';
import { ChartSeriesFilter } from '../legend/ChartSeriesFilter.tsx';
import { ChartSeriesLegend } from '../legend/ChartSeriesLegend.tsx';
import { ChartContainer } from './ChartContainer.tsx';
import type { MixedLineBarChartProps } from './MixedLineBarChart.tsx';
import styles from './mixed-chart.module.css';
import { createSeriesEntries, type MixedChartSeries, toSeriesItem } from './mixed-series.ts';
import type { ScaledPoint } from './scaled-series.ts';
import { useSeriesWarnings } from './use-series-warnings.ts';

const componentName = 'MixedLineBarChart';
/**
 * One array for all renders: a `[]` written as the default would be new each time and make every
 * memo that depends on `series` run again.
 */
const noSeries: [] = [];

/** What `BarChart`, `LineChart` and `MixedLineBarChart` have in common: everything but their defaults. */
export function MixedLineBarChartCore({
  __internalRootRef,
  series = noSeries,
  height = 500,
  xScaleType = 'linear',
  yScaleType = 'linear',
  statusType = 'finished',
  emphasizeBaselineAxis = true,
  i18nStrings,
  ...props
}: MixedLineBarChartProps & InternalProps) {
  const container = useRef<HTMLDivElement>(null);
  // Point and category live here rather than in the plot, because `handleBlur` has to clear them
  // together with the legend's highlight.
  const [highlightedPoint, setHighlightedPoint] = useState<ScaledPoint | null>(null);
  const [highlightedCategory, setHighlightedCategory] = useState<ChartValue | null>(null);

  const [legendSeries, setLegendSeries] = useFollowingState(props.highlightedSeries ?? null);
  const [highlightedSeries, setHighlightedSeries] = useReportedState<
    MixedChartSeries | null,
    HighlightDetail
  >(props.highlightedSeries, props.onHighlightChange, null, (it) => ({ highlightedSeries: it }), {
    componentName,
    controlledProp: 'highlightedSeries',
    changeHandler: 'onHighlightChange',
  });
  // Sets both states, as the legend reads `legendSeries` while the plot reads `highlightedSeries`.
  // Setting just one would let the two show different series.
  const highlightSeries = useLatestCallback((it: MixedChartSeries | null) => {
    setHighlightedSeries(it);
    setLegendSeries(it);
  });
  const [chosenSeries, filterSeries] = useReportedState(
    props.visibleSeries,
    props.onFilterChange,
    series,
    (it) => ({ visibleSeries: it }),
    { componentName, controlledProp: 'visibleSeries', changeHandler: 'onFilterChange' },
  );

  useSeriesWarnings(componentName, {
    series,
    xScaleType,
    horizontalBars: props.horizontalBars,
    isFilteredByUser: !props.visibleSeries && !props.hideFilter,
  });

  // Made from all series and filtered afterwards, so a series keeps its index and color while
  // others are hidden.
  const entries = useMemo(() => createSeriesEntries(series), [series]);
  const items = useMemo(() => entries.map(toSeriesItem), [entries]);
  // The entries and the legend's items are matched with `includes`, which compares by identity.
  // The result therefore has to hold the very objects of the current `series`.
  const visibleSeries = useMemo(() => filterAgain(series, chosenSeries), [series, chosenSeries]);
  const visibleEntries = useMemo(
    () => entries.filter((it) => visibleSeries.includes(it.series)),
    [entries, visibleSeries],
  );
  const visibility = chartVisibilityState({
    externalData: series,
    visibleData: visibleEntries,
    statusType,
  });

  const handleBlur = ({ relatedTarget }: FocusEvent) => {
    // Without a `relatedTarget` the focus went to nothing in the page, for example because the
    // window lost it, and the highlight stays. It also stays when the focus moves within the
    // chart, portals included.
    if (!relatedTarget || containsAcrossPortals(container.current, relatedTarget)) return;
    // Asked first so that leaving a chart without a highlighted series doesn't report a change
    // from null to null. The legend's state is cleared below in either case.
    if (highlightedSeries) highlightSeries(null);
    setHighlightedPoint(null);
    setHighlightedCategory(null);
    setLegendSeries(null);
  };

  // The order of the props matters: `ChartContainer` takes entries and the inner handler under the
  // same names as the public props, so these must come after `...props`. A highlighted series not
  // found among the visible ones becomes null for both plot and legend.
  return (
    <ChartFrame
      {...props}
      {...{ statusType, visibility }}
      ref={combineRefs<HTMLDivElement>(container, __internalRootRef)}
      className={clsx(props.className, styles.root)}
      contentMinHeight={height}
      hasFilter={series.length > 0}
      hasLegend={!visibility.isEmpty}
      filter={
        <ChartSeriesFilter
          series={items}
          selectedSeries={visibleSeries}
          i18nStrings={i18nStrings}
          onChange={filterSeries}
        />
      }
      chart={
        <ChartContainer
          {...props}
          {...{ height, xScaleType, yScaleType, emphasizeBaselineAxis, i18nStrings }}
          xTickFormatter={props.xTickFormatter ?? i18nStrings?.xTickFormatter}
          yTickFormatter={props.yTickFormatter ?? i18nStrings?.yTickFormatter}
          series={entries}
          visibleSeries={visibleEntries}
          onHighlightChange={highlightSeries}
          highlightedSeries={findAgain(visibleSeries, highlightedSeries) ?? null}
          {...{ highlightedPoint, setHighlightedPoint }}
          {...{ highlightedCategory, setHighlightedCategory }}
          plotContainerRef={container}
        />
      }
      legend={
        <ChartSeriesLegend
          series={items.filter((it) => visibleSeries.includes(it.datum))}
          highlightedSeries={findAgain(visibleSeries, legendSeries) ?? null}
          onHighlightChange={highlightSeries}
          legendTitle={props.legendTitle}
          ariaLabel={i18nStrings?.legendAriaLabel}
          plotContainerRef={container}
        />
      }
      onBlur={handleBlur}
    />
  );
}

interface HighlightDetail {
  highlightedSeries: MixedChartSeries | null;
}
