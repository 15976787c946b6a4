/*
 * Draws a series of bars as SVG rectangles. `computeBarShapes` places each bar by a start and
 * width across the categories and by a from and to along the values, and `Bar` turns these into x
 * and y for the direction of the chart. Both components are memoized, so a change of highlight
 * redraws the bars whose dimming changes and leaves the computed shapes alone.
 */
import clsx from 'clsx';
import { memo, useMemo } from 'react';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { isSameChartValue } from '../axes/chart-values.ts';
import type { ChartScale, ChartValue, NumericChartScale } from '../axes/scales.ts';
import { SvgGroup } from '../plot/SvgGroup.tsx';
import { type BarPlace, type BarShape, computeBarShapes } from './bar-shapes.ts';
import styles from './mixed-chart.module.css';
import type { BarSeries as BarSeriesData } from './mixed-series.ts';

interface BarSeriesProps extends BarPlace {
  /** The axis at the bottom: "y" when the bars are horizontal. */
  axis: 'x' | 'y';
  series: BarSeriesData;
  color: string;
  xScale: ChartScale;
  yScale: NumericChartScale;
  highlighted: boolean;
  dimmed: boolean;
  /** The category that stands out from the others. */
  highlightedX: ChartValue | null;
  chartAreaClipPath: string;
}

/** The bars of one series. They stand on categories only. */
export const BarSeries = memo(function BarSeries({
  axis,
  series,
  color,
  xScale,
  yScale,
  highlighted,
  dimmed,
  highlightedX,
  stackedBarOffsets,
  totalSeriesCount,
  seriesIndex,
  chartAreaClipPath,
}: BarSeriesProps) {
  // The place is put together inside the memo so that its three parts are compared one by one; a
  // new object among the dependencies would compute the shapes again on each render.
  const shapes = useMemo(() => {
    const place = { stackedBarOffsets, totalSeriesCount, seriesIndex };
    return computeBarShapes(series, xScale, yScale, place);
  }, [series, xScale, yScale, stackedBarOffsets, totalSeriesCount, seriesIndex]);
  // This return must stay below `useMemo`, since hooks have to run in the same order on each
  // render.
  if (!xScale.isCategorical()) return null;
  return (
    <SvgGroup
      aria-label={series.title}
      className={clsx(
        styles.series,
        styles['series--bar'],
        highlighted && styles['series--highlighted'],
        dimmed && styles['series--dimmed'],
      )}
      clipPath={`url(#${chartAreaClipPath})`}
    >
      {shapes.map((shape, index) => (
        <Bar
          // biome-ignore lint/suspicious/noArrayIndexKey: a bar is known by its place in the series
          key={index}
          shape={shape}
          color={color}
          isHorizontal={axis === 'y'}
          isStacked={!!stackedBarOffsets}
          isDimmed={highlightedX !== null && !isSameChartValue(shape.datum.x, highlightedX)}
        />
      ))}
    </SvgGroup>
  );
});

/** Between the bars of a stack. Those shorter than `SmallBar` have none to give away. */
const StackGap = 3;
/**
 * It has to stay above `StackGap`: a stacked bar of length 4 is the shortest that gives the gap
 * away, and it keeps a length of 1.
 */
const SmallBar = 4;

interface BarProps {
  shape: BarShape;
  color: string;
  isHorizontal: boolean;
  isStacked: boolean;
  isDimmed: boolean;
}

const Bar = memo(function Bar({ shape, color, isHorizontal, isStacked, isDimmed }: BarProps) {
  const length = shape.to - shape.from;
  const isSmall = length < SmallBar;
  const gap = isStacked && !isSmall ? StackGap : 0;
  // Each bar leaves 1 px free on both sides of its place, so a width of 20 is drawn as 18. A place
  // of 3 px or less still gets a bar 1 px wide.
  const across = { start: shape.start + 1, size: Math.max(1, shape.width - 2) };
  // Half the gap is taken from each end: a stacked bar from 10 to 50 starts at 11.5 and is 37
  // long, which leaves 3 px between two such neighbours.
  const along = { start: shape.from + gap / 2, size: length - gap };
  const [x, y] = isHorizontal ? [along, across] : [across, along];
  return (
    <rect
      className={clsx(styles.series__rect, isDimmed && styles['series--dimmed'])}
      fill={color}
      x={x.start}
      y={y.start}
      width={x.size}
      height={y.size}
      rx={isVisualRefreshTheme() ? (isSmall ? 2 : 4) : 0}
    />
  );
});
