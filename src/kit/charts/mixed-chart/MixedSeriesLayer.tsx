/*
 * Draws the visible series in their given order, bars through `BarSeries` and all others through
 * `SeriesLine`. Before that it works out for the bars alone what each one stands on and which
 * place it has among them. It also defines the two clip paths that the series refer to by id.
 */
import clsx from 'clsx';
import { memo, useMemo } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import type { ChartScale, ChartValue, NumericChartScale } from '../axes/scales.ts';
import { SvgGroup } from '../plot/SvgGroup.tsx';
import { BarSeries } from './BarSeries.tsx';
import styles from './mixed-chart.module.css';
import { isBarSeries, type MixedChartSeries, type MixedSeriesEntry } from './mixed-series.ts';
import { SeriesLine } from './SeriesLine.tsx';
import { sumBars } from './stacked-bars.ts';

interface MixedSeriesLayerProps {
  /** The axis at the bottom: "y" when the bars are horizontal. */
  axis: 'x' | 'y';
  plotWidth: number;
  plotHeight: number;
  /**
   * Null dims no bar; otherwise the bars of all other categories step back.
   */
  highlightedX: ChartValue | null;
  highlightedSeries: MixedChartSeries | null;
  stackedBars: boolean;
  /** The groups of bars speak for the series. */
  isGroupNavigation: boolean;
  visibleSeries: readonly MixedSeriesEntry[];
  xScale: ChartScale;
  yScale: NumericChartScale;
}

/** All series that show. */
export const MixedSeriesLayer = memo(function MixedSeriesLayer({
  axis,
  plotWidth,
  plotHeight,
  highlightedX,
  highlightedSeries,
  stackedBars,
  isGroupNavigation,
  visibleSeries,
  xScale,
  yScale,
}: MixedSeriesLayerProps) {
  // `url(#…)` looks an id up in the whole document, so each chart on a page needs ids of its own,
  // or it could be clipped to the size of another.
  const barClip = useGeneratedId('qorui-mixed-line-bar-chart__chart-area-');
  const lineClip = useGeneratedId('qorui-line-chart__chart-area-');
  // In a stack each series stands on the sum of the bar series before it. With a line, A and B
  // visible, A gets the sum of no series and B the sum of A; the line is not counted. Without
  // stacking there are no offsets, which also tells `BarSeries` to leave out the gaps.
  const bars = useMemo(() => {
    const all = visibleSeries.map((it) => it.series).filter(isBarSeries);
    return all.map((series, index) => ({
      series,
      offsets: stackedBars ? sumBars(all.slice(0, index)) : undefined,
    }));
  }, [visibleSeries, stackedBars]);

  return (
    <SvgGroup aria-hidden={isGroupNavigation}>
      <defs>
        <clipPath id={barClip}>
          <rect width={plotWidth} height={plotHeight} />
        </clipPath>
        {/* Lines at the very top and bottom keep their full width. */}
        <clipPath id={lineClip}>
          <rect y={-1} width={plotWidth} height={plotHeight + 2} />
        </clipPath>
      </defs>
      {visibleSeries.map(({ index, color, series }) => {
        const highlighted = series === highlightedSeries;
        // Without a highlighted series nothing is dimmed; with one, all others are.
        const dimmed = !!highlightedSeries && !highlighted;
        if (series.type === 'bar') {
          // The place among the bars, not among all series: in a chart of a line, A and B, B has
          // place 1 of 2. Counting the line would leave an empty slot beside the bars.
          const seriesIndex = bars.findIndex((it) => it.series === series);
          return (
            <BarSeries
              key={index}
              {...{ axis, series, color, xScale, yScale, highlighted, dimmed, highlightedX }}
              totalSeriesCount={bars.length}
              seriesIndex={seriesIndex}
              stackedBarOffsets={bars[seriesIndex]?.offsets}
              chartAreaClipPath={barClip}
            />
          );
        }
        // The group with label and classes is made here for lines and thresholds, whereas
        // `BarSeries` brings its own.
        return (
          <SvgGroup
            key={index}
            aria-label={series.title}
            className={clsx(
              styles.series,
              series.type === 'threshold' && styles['series--threshold'],
              highlighted && styles['series--highlighted'],
              dimmed && styles['series--dimmed'],
            )}
          >
            <SeriesLine {...{ axis, series, color, xScale, yScale }} chartAreaClipPath={lineClip} />
          </SvgGroup>
        );
      })}
    </SvgGroup>
  );
});
