/*
 * Builds the scale and the ticks of both axes for a given length in px. Each hook settles the
 * domain first, the owner's or else one computed from the series, and then makes scale and ticks
 * from it. The two steps are memoized apart, so a new length doesn't compute the domain again.
 * Dependencies are compared by identity: a series list or domain that is created anew on each
 * render defeats the memo.
 */
import { useMemo } from 'react';
import type { TickFormatter } from '../axes/measure-tick-labels.ts';
import {
  ChartScale,
  type ChartScaleType,
  NumericChartScale,
  type NumericScaleType,
  type ScaleDomain,
} from '../axes/scales.ts';
import { createXTicks, createYTicks, getXTickCount, getYTickCount } from '../axes/ticks.ts';
import { computeMixedXDomain, computeMixedYDomain } from './domains.ts';
import { isBarSeries, type MixedSeriesEntry } from './mixed-series.ts';

/** What the owner of a chart says about its axes. */
export interface MixedAxesProps {
  xScaleType: ChartScaleType;
  yScaleType: NumericScaleType;
  xDomain?: ScaleDomain;
  yDomain?: ScaleDomain<number>;
  xTickFormatter?: TickFormatter;
  yTickFormatter?: TickFormatter;
  xTitle?: string;
  yTitle?: string;
}

interface MixedAxesOptions extends MixedAxesProps {
  series: readonly MixedSeriesEntry[];
  stackedBars: boolean;
}

/** The axis of the categories, or of the places of points, along `length` px. */
export function useCategoryAxis({ series, xScaleType, xDomain }: MixedAxesOptions, length: number) {
  const domain = useMemo(
    () => xDomain ?? computeMixedXDomain(series, xScaleType),
    [xDomain, series, xScaleType],
  );
  return useMemo(() => {
    // The scale depends on whether there are bars at all, so `series` must be a dependency here
    // even when the owner fixes the domain.
    const hasBars = series.some((it) => isBarSeries(it.series));
    const scale = new ChartScale(xScaleType, domain, [0, length], !hasBars);
    return { scale, ticks: createXTicks(scale, getXTickCount(length)) };
  }, [series, xScaleType, domain, length]);
}

/** The axis of the values; upwards when it stands on the left. */
export function useValueAxis(
  { series, yScaleType, yDomain, stackedBars }: MixedAxesOptions,
  length: number,
  isUpwards: boolean,
) {
  const domain = useMemo(
    () => yDomain ?? computeMixedYDomain(series, yScaleType, stackedBars),
    [yDomain, series, yScaleType, stackedBars],
  );
  // Only a computed domain comes with a tick count for the scale; the owner's comes with null.
  const isFixed = yDomain !== undefined;
  return useMemo(() => {
    const tickCount = getYTickCount(length);
    // In SVG y grows downwards, so an upward axis of 300 px has the range [300, 0], with the
    // lowest value at the bottom.
    const range = isUpwards ? ([length, 0] as const) : ([0, length] as const);
    const scale = new NumericChartScale(yScaleType, domain, range, isFixed ? null : tickCount);
    return { scale, ticks: createYTicks(scale, tickCount) };
  }, [yScaleType, domain, isFixed, length, isUpwards]);
}
