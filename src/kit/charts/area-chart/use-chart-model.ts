/*
 * Brings together all that the chart's parts share: geometry, series descriptions, refs and the
 * interaction store. Series, axes and size go through one memo, so drawing and store are replaced
 * together and their indexes match. After each commit the current store is kept in a ref, from
 * which the next one takes over its highlight.
 */
import { type RefObject, useLayoutEffect, useMemo, useRef } from 'react';
import { useMeasuredHeight } from '../base/use-measured-height.ts';
import type { ChartPlotHandle } from '../plot/ChartPlot.tsx';
import { type AreaAxes, computeAreaChartGeometry } from './area-geometry.ts';
import { AreaChartInteractionStore } from './area-interaction-store.ts';
import {
  type AreaChartSeries,
  describeAreaSeries,
  type InternalSeriesInfo,
} from './area-series.ts';

interface ChartModelOptions extends AreaAxes {
  fitHeight: boolean;
  externalSeries: readonly AreaChartSeries[];
  visibleSeries: readonly AreaChartSeries[];
  height: number;
  width: number;
}

export interface AreaChartModel {
  /** Of the plot, in px. */
  width: number;
  height: number;
  /** Those that show. */
  series: readonly AreaChartSeries[];
  allSeries: readonly InternalSeriesInfo[];
  /**
   * Compares by identity, so an equal copy of a series finds nothing.
   */
  getInternalSeries: (series: AreaChartSeries) => InternalSeriesInfo | undefined;
  /**
   * Its plot lists follow the order of the series above.
   */
  computed: ReturnType<typeof computeAreaChartGeometry>;
  interactions: AreaChartInteractionStore;
  refs: {
    plot: RefObject<ChartPlotHandle | null>;
    /** The plot with its axes. */
    container: RefObject<HTMLDivElement | null>;
    verticalMarker: RefObject<SVGLineElement | null>;
    popoverRef: RefObject<HTMLElement | null>;
  };
}

/** The chart's drawing in numbers, with a store for what is highlighted in it. */
export function useChartModel({
  fitHeight,
  externalSeries,
  visibleSeries,
  height,
  width,
  xDomain,
  yDomain,
  xScaleType,
  yScaleType,
}: ChartModelOptions): AreaChartModel {
  const plot = useRef<ChartPlotHandle>(null);
  const container = useRef<HTMLDivElement>(null);
  const verticalMarker = useRef<SVGLineElement>(null);
  const popoverRef = useRef<HTMLElement>(null);
  const hasVisibleSeries = visibleSeries.length > 0;
  const measuredHeight = useMeasuredHeight(() => plot.current?.svg, !fitHeight, [hasVisibleSeries]);
  // The given height serves as long as none has been measured.
  const plotHeight = measuredHeight ?? height;
  // Built from all series, not only the visible ones, so hiding one does not shift the colors of
  // the rest.
  const allSeries = useMemo(() => describeAreaSeries(externalSeries), [externalSeries]);

  const formerInteractions = useRef<AreaChartInteractionStore>(undefined);
  // Dependencies are compared by identity: a domain array written inline gives a new model on each
  // render, and the highlight survives only through the former store.
  const model = useMemo(() => {
    const axes = { xDomain, yDomain, xScaleType, yScaleType };
    const computed = computeAreaChartGeometry(visibleSeries, axes, width, plotHeight);
    return {
      width,
      height: plotHeight,
      series: visibleSeries,
      allSeries,
      getInternalSeries: (series: AreaChartSeries) => allSeries.find((it) => it.datum === series),
      computed,
      interactions: new AreaChartInteractionStore(
        visibleSeries,
        computed.plot,
        formerInteractions.current,
      ),
      refs: { plot, container, verticalMarker, popoverRef },
    };
  }, [allSeries, visibleSeries, xDomain, yDomain, xScaleType, yScaleType, plotHeight, width]);
  // Set after the commit and not while rendering, so a render that React repeats or drops never
  // becomes the former store. The ref holds the store itself, so changes made after the commit are
  // carried over too.
  useLayoutEffect(() => {
    formerInteractions.current = model.interactions;
  });
  return model;
}
