/*
 * Puts filter, plot and legend together around one chart model and keeps the owner's properties in
 * step with it. The filter narrows `series` to the visible ones, from which the model is built;
 * plot and legend then share the highlight through the model's interactions store. The width
 * travels the other way: the plot frame measures it and reports it through setWidth, so the model
 * is first built for a width of 0 and again once the real one is known.
 */
import clsx from 'clsx';
import { type FocusEvent, useEffect, useMemo, useRef, useState } from 'react';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import {
  useReactiveStoreSelector,
  useReactiveStoreSubscription,
} from '../../foundation/base/store.ts';
import { warnOnce } from '../../foundation/base/warnings.ts';
import { isSameChartValue } from '../axes/chart-values.ts';
import { ChartFrame } from '../base/ChartFrame.tsx';
import { chartVisibilityState } from '../base/chart-visibility-state.ts';
import { filterAgain, findAgain } from '../base/find-again.ts';
import { useReportedState } from '../base/use-reported-state.ts';
import { ChartSeriesFilter } from '../legend/ChartSeriesFilter.tsx';
import { ChartSeriesLegend } from '../legend/ChartSeriesLegend.tsx';
import type { AreaChartProps } from './AreaChart.tsx';
import { AreaChartPlotFrame } from './AreaChartPlotFrame.tsx';
import styles from './area-chart.module.css';
import { type AreaChartSeries, isAreaSeries } from './area-series.ts';
import { type AreaChartModel, useChartModel } from './use-chart-model.ts';

const componentName = 'AreaChart';
/**
 * One array for all renders. A new [] as the default would be a different `series` each time and
 * would rerun the memo and the effects that depend on it.
 */
const noSeries: [] = [];

export function AreaChartCore({
  __internalRootRef,
  series = noSeries,
  height = 500,
  xScaleType = 'linear',
  yScaleType = 'linear',
  statusType = 'finished',
  fitHeight = false,
  i18nStrings,
  ...props
}: AreaChartProps & InternalProps) {
  const { xDomain, yDomain } = props;
  const root = useRef<HTMLDivElement>(null);
  const [width, setWidth] = useState(0);

  const [chosenSeries, filterSeries] = useReportedState(
    props.visibleSeries,
    props.onFilterChange,
    series,
    (it) => ({ visibleSeries: it }),
    { componentName, controlledProp: 'visibleSeries', changeHandler: 'onFilterChange' },
  );
  // The choice can outlive the `series` it was made from, so it is matched with the current ones
  // before anything is drawn.
  const visibleSeries = useMemo(() => filterAgain(series, chosenSeries), [series, chosenSeries]);
  // Reports the narrowed choice once a chosen series can't be found in `series`: with A and B
  // chosen and B removed, filterSeries hears what is left. While each chosen one is still found,
  // nothing is reported, so new data alone doesn't call the owner's handler.
  useEffect(() => {
    if (chosenSeries.some((it) => !findAgain(series, it))) filterSeries(visibleSeries);
  }, [series, chosenSeries, visibleSeries, filterSeries]);

  // Gets both lists: the visible series, and the full one as externalSeries, since the filter also
  // has to offer the series that are hidden at the moment.
  const model = useChartModel({
    ...{ fitHeight, visibleSeries, height, width, xDomain, yDomain, xScaleType, yScaleType },
    externalSeries: series,
  });
  useHighlightedSeries(model, series, props);
  useXValuesWarning(series);

  const visibility = chartVisibilityState({
    externalData: series,
    visibleData: visibleSeries,
    statusType,
  });
  // Clears the highlight when focus moves to an element outside the chart. Without a
  // relatedTarget, as when the window loses focus, the highlight stays.
  const handleBlur = ({ relatedTarget }: FocusEvent) => {
    if (relatedTarget && !containsAcrossPortals(root.current, relatedTarget)) {
      model.interactions.clearState();
    }
  };

  return (
    <ChartFrame
      {...props}
      {...{ statusType, visibility, fitHeight }}
      ref={combineRefs<HTMLDivElement>(root, __internalRootRef)}
      className={clsx(props.className, styles.root)}
      contentMinHeight={height}
      hasFilter={series.length > 0}
      hasLegend={!visibility.isEmpty}
      filter={
        <ChartSeriesFilter
          series={model.allSeries}
          selectedSeries={visibleSeries}
          i18nStrings={i18nStrings}
          onChange={filterSeries}
        />
      }
      chart={
        <AreaChartPlotFrame
          {...props}
          {...{ model, height, fitHeight, i18nStrings }}
          onWidth={setWidth}
        />
      }
      legend={
        <ChartModelSeriesLegend
          model={model}
          legendTitle={props.legendTitle}
          ariaLabel={i18nStrings?.legendAriaLabel}
          plotContainerRef={root}
        />
      }
      onBlur={handleBlur}
    />
  );
}

type LegendProps = Parameters<typeof ChartSeriesLegend<AreaChartSeries>>[0];

/**
 * Lists the entries of allSeries whose datum is visible, so a series that is filtered out leaves
 * the legend and returns to its old place. The comparison is by identity, which needs `datum` to
 * be the same object as in model.series.
 */
function ChartModelSeriesLegend({
  model,
  ...props
}: { model: AreaChartModel } & Pick<
  LegendProps,
  'legendTitle' | 'ariaLabel' | 'plotContainerRef'
>) {
  const { interactions, allSeries, series } = model;
  return (
    <ChartSeriesLegend
      {...props}
      series={allSeries.filter((it) => series.includes(it.datum))}
      highlightedSeries={useReactiveStoreSelector(interactions, (it) => it.legendSeries)}
      onHighlightChange={(it) => interactions.highlightSeries(it)}
    />
  );
}

/** Keeps the store's highlighted series and the owner's property in step. */
function useHighlightedSeries(
  { interactions }: AreaChartModel,
  series: readonly AreaChartSeries[],
  { highlightedSeries, onHighlightChange }: AreaChartProps,
) {
  // Starts without a highlight. `current` is the owner's value or the chart's own, and `change` is
  // the way to alter either.
  const [current, change] = useReportedState<
    AreaChartSeries | null,
    { highlightedSeries: AreaChartSeries | null }
  >(highlightedSeries, onHighlightChange, null, (it) => ({ highlightedSeries: it }), {
    componentName,
    controlledProp: 'highlightedSeries',
    changeHandler: 'onHighlightChange',
  });
  // From the store to the owner: a highlight set by pointer, keyboard or legend is reported here.
  // The effect below goes the other way.
  useReactiveStoreSubscription(interactions, (it) => it.highlightedSeries, change);
  // Writes to the store only where it differs, or the two directions would keep triggering each
  // other. A highlighted series that has gone takes two passes: with B current and only A left,
  // the first calls change(null); once `current` is null, the second clears B from the store.
  useEffect(() => {
    const known = findAgain(series, current) ?? null;
    if (current && !known) change(null);
    else if (known !== interactions.get().highlightedSeries) interactions.highlightSeries(known);
  }, [current, series, interactions, change]);
}

function useXValuesWarning(series: readonly AreaChartSeries[]) {
  // Compares the area series with the first of them; other kinds of series don't count. The
  // x-values 1, 2, 3 against 1, 2, 4 lead to the warning, and so do different lengths. With one
  // area series or none, `others` is empty, `every` holds and nothing is reported.
  useEffect(() => {
    const [first, ...others] = series.filter(isAreaSeries).map((it) => it.data);
    const isLikeFirst = (data: typeof first) =>
      data?.length === first?.length &&
      data?.every((it, index) => isSameChartValue(it.x, first?.[index]?.x));
    if (others.every(isLikeFirst)) return;
    warnOnce(
      componentName,
      "The `series` property violates the component's constraints: all `area` series must have `data` arrays of the same length and with the same x-values.",
    );
  }, [series]);
}
