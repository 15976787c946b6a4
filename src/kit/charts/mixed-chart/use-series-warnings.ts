/*
 * Checks the series against the x scale and the direction of the bars and warns developers through
 * `warnOnce`; the chart itself is not changed. The checks of types run in an effect, after the
 * first render and when one of their inputs changes. The check of the filter runs during
 * rendering, because it compares the series with those of an earlier render.
 */
import { useEffect } from 'react';
import { usePreviousValue } from '../../foundation/base/effects.ts';
import { warnOnce } from '../../foundation/base/warnings.ts';
import type { ChartScaleType } from '../axes/scales.ts';
import { isBarSeries, type MixedChartSeries } from './mixed-series.ts';

interface SeriesToCheck {
  series: readonly MixedChartSeries[];
  xScaleType: ChartScaleType;
  horizontalBars: boolean | undefined;
  /** The chart itself keeps which series the filter leaves. */
  isFilteredByUser: boolean;
}

/** Tells developers of series that the chart can't draw, or whose filter gets lost. */
export function useSeriesWarnings(
  componentName: string,
  { series, xScaleType, horizontalBars, isFilteredByUser }: SeriesToCheck,
) {
  useEffect(() => {
    if (series.some(isBarSeries) && xScaleType !== 'categorical') {
      warnOnce(
        componentName,
        `Bar series cannot be used with a ${xScaleType} scale. Use a categorical x axis instead.`,
      );
    }
    if (horizontalBars && series.some((it) => it.type === 'line')) {
      warnOnce(
        componentName,
        'Property horizontalBars can only be used with charts that contain only bar or threshold series.',
      );
    }
    if (series.some(isAmbiguousThreshold)) {
      warnOnce(componentName, 'Series of type "threshold" must contain either x or y property.');
    }
  }, [componentName, series, xScaleType, horizontalBars]);

  const previous = usePreviousValue(series);
  // Compared by identity, so an array written inline counts as changed with each render of the
  // parent. Going from or to an empty list is no reason to warn, as when data has just been
  // loaded.
  if (isFilteredByUser && previous?.length && series.length && previous !== series) {
    warnOnce(
      componentName,
      'The `series` value passed into the component changed. This may cause problems with filtering - we recommend that you make the `series` value constant, or provide a `visibleSeries` value that derives from the current `series` value.',
    );
  }
}

function isAmbiguousThreshold(series: MixedChartSeries): boolean {
  if (series.type !== 'threshold') return false;
  const { x, y } = series as { x?: unknown; y?: unknown };
  // True if both are given or neither is. Only `x` gives false === true, thus false; `x` and `y`
  // together give false === false, thus true. Null counts as given.
  return (x === undefined) === (y === undefined);
}
