/*
 * Draws one series of a chart as SVG: a line series as a path with optional dots, a threshold as
 * one straight line. The component takes path text from drawLine or end points from thresholdEnds,
 * and both work out px from the two scales in the props. The scales belong to x and y as data, so
 * `axis` is needed to tell which way a threshold runs.
 */
import { memo } from 'react';
import {
  type ChartScale,
  type NumericChartScale,
  positionOnScale,
  valuePosition,
} from '../axes/scales.ts';
import { drawLine } from './line-path.ts';
import styles from './mixed-chart.module.css';
import {
  isYThreshold,
  type LineSeries,
  type XThresholdSeries,
  type YThresholdSeries,
} from './mixed-series.ts';

interface SeriesLineProps {
  /** The axis at the bottom: "y" when the values run to the right. */
  axis: 'x' | 'y';
  series: LineSeries | YThresholdSeries | XThresholdSeries;
  color: string;
  xScale: ChartScale;
  yScale: NumericChartScale;
  chartAreaClipPath: string;
}

/** A line, or the line of a threshold. */
export const SeriesLine = memo(function SeriesLine({
  series,
  color,
  chartAreaClipPath,
  ...axes
}: SeriesLineProps) {
  const look = { stroke: color, clipPath: `url(#${chartAreaClipPath})`, 'aria-hidden': true };
  if (series.type === 'threshold') {
    return <line {...look} {...thresholdEnds(series, axes)} className={styles.series__line} />;
  }
  const { path, dots } = drawLine(series, axes.xScale, axes.yScale);
  return (
    <>
      <path {...look} d={path} className={styles.series__line} />
      {dots && <path stroke={color} aria-hidden d={dots} className={styles.series__dot} />}
    </>
  );
});

type Axes = Pick<SeriesLineProps, 'axis' | 'xScale' | 'yScale'>;

function thresholdEnds(
  series: YThresholdSeries | XThresholdSeries,
  { axis, xScale, yScale }: Axes,
) {
  // `across` is the one place where the threshold stands on the axis of its own value, and `along`
  // is the px range of the other axis, which it spans from end to end.
  const [across, along] = isYThreshold(series)
    ? [valuePosition(yScale, series.y), xScale.range]
    : [positionOnScale(xScale, series.x), yScale.baseScale.range()];
  const [start, end] = along;
  // Nobody sees the line of a category that the axis doesn't have.
  if (Number.isNaN(across)) return {};
  // A y threshold lies flat when x is at the bottom, and an x threshold lies flat when y is there.
  const isHorizontal = isYThreshold(series) === (axis === 'x');
  return isHorizontal
    ? { x1: start, x2: end, y1: across, y2: across }
    : { x1: across, x2: across, y1: start, y2: end };
}
