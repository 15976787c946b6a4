/*
 * Holds what is highlighted in one drawing and whether its popover is pinned. Each action merges a
 * few fields into the state, and the points it stores are objects of the plot that the store was
 * built with. They mean nothing in another plot, so a store for a new drawing takes its former one
 * and looks up the same x and series there.
 */
import { SubscribableStore } from '../../foundation/base/store.ts';
import { isSameChartValue } from '../axes/chart-values.ts';
import { findAgain } from '../base/find-again.ts';
import type { AreaPlot, AreaPlotPoint } from './area-geometry.ts';
import type { AreaChartSeries } from './area-series.ts';

interface AreaInteractionState {
  /** The points of the highlighted x, from below. */
  highlightedX: AreaPlotPoint[] | null;
  /**
   * Null while the x as a whole is highlighted.
   */
  highlightedPoint: AreaPlotPoint | null;
  highlightedSeries: AreaChartSeries | null;
  /** The one that the legend highlights. */
  legendSeries: AreaChartSeries | null;
  /**
   * Can stay true for a moment without a highlightedX, when new data no longer has the pinned x.
   */
  isPopoverPinned: boolean;
}

const InitialChartInteractionState: AreaInteractionState = {
  highlightedX: null,
  highlightedPoint: null,
  highlightedSeries: null,
  legendSeries: null,
  isPopoverPinned: false,
};

/** What is highlighted in an area chart. It names points of one drawing, and takes over from the last. */
export class AreaChartInteractionStore extends SubscribableStore<AreaInteractionState> {
  readonly series: readonly AreaChartSeries[];
  private readonly plot: AreaPlot;

  constructor(
    series: readonly AreaChartSeries[],
    plot: AreaPlot,
    former?: AreaChartInteractionStore,
  ) {
    // The lookup runs before the fields are set, so it gets the new series and plot as arguments.
    super(former ? findStateAgain(former, series, plot) : InitialChartInteractionState);
    this.series = series;
    this.plot = plot;
  }

  /**
   * The point must come from xs or xy. One beyond the axis can carry the place of another column:
   * with the domain 2 to 4, x 1 gets place 0, which belongs to x 2.
   */
  highlightPoint(point: AreaPlotPoint) {
    const series = this.series[point.index.s] ?? null;
    this.change({
      highlightedX: this.plot.xy[point.index.x] ?? null,
      highlightedPoint: point,
      highlightedSeries: series,
      legendSeries: series,
    });
  }

  highlightX(column: AreaPlotPoint[]) {
    this.change({
      highlightedX: column,
      highlightedPoint: null,
      highlightedSeries: null,
      legendSeries: null,
    });
  }

  highlightFirstPoint() {
    const { highlightedPoint, highlightedSeries, legendSeries } = this.get();
    const series = legendSeries ?? highlightedSeries;
    // A series that is not in this drawing gives -1, which becomes 0, the first series. The place
    // fits xs, whose columns are in series order, but not xy.
    const index = series ? Math.max(0, this.series.indexOf(series)) : 0;
    const point = highlightedPoint ?? this.plot.xs[0]?.[index];
    if (point) this.highlightPoint(point);
  }

  /**
   * Leaves the highlighted x and point as they are.
   */
  highlightSeries(series: AreaChartSeries | null) {
    this.change({ highlightedSeries: series, legendSeries: series });
  }

  /** A popover without a highlight would have nothing to show. */
  clearHighlight() {
    const { legendSeries } = this.get();
    // This also unpins. The legend's series stays, so that the keys can start from it.
    this.change({ ...InitialChartInteractionState, legendSeries });
  }

  clearHighlightedLegend() {
    this.change({ legendSeries: null });
  }

  clearState() {
    this.change(InitialChartInteractionState);
  }

  pinPopover() {
    // Without a highlighted x this unpins, so a pin cannot start on an empty popover.
    this.change({ isPopoverPinned: this.get().highlightedX !== null });
  }

  unpinPopover() {
    this.change({ isPopoverPinned: false });
  }

  togglePopoverPin() {
    if (this.get().isPopoverPinned) this.unpinPopover();
    else this.pinPopover();
  }

  private change(changes: Partial<AreaInteractionState>) {
    this.set((state) => ({ ...state, ...changes }));
  }
}

/** Looks up in a new drawing what was highlighted in the former one, by series and x. */
function findStateAgain(
  former: AreaChartInteractionStore,
  series: readonly AreaChartSeries[],
  plot: AreaPlot,
): AreaInteractionState {
  const { highlightedX, highlightedPoint, isPopoverPinned, ...state } = former.get();
  const x = highlightedX?.[0]?.x;
  const column = plot.xy.find(([point]) => x !== undefined && isSameChartValue(point?.x, x));
  // The place belongs to the former list: if Pumps is filtered out before Fans, Fans moves from 1
  // to 0.
  const pointSeries = findAgain(series, former.series[highlightedPoint?.index.s ?? -1]);
  // The pin is kept even if the x is gone; useAreaKeyboard takes that pair of values as the sign
  // of a lost popover.
  return {
    highlightedX: column ?? null,
    highlightedPoint: column?.find(({ index }) => series[index.s] === pointSeries) ?? null,
    highlightedSeries: findAgain(series, state.highlightedSeries) ?? null,
    legendSeries: findAgain(series, state.legendSeries) ?? null,
    isPopoverPinned,
  };
}
