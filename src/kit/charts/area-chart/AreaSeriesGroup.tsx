/*
 * Draws areas and thresholds as SVG from points that the model has already turned into px. The
 * group pairs each series with its list in computed.plot.sx by position, leaves out series without
 * points, and picks one of two memoized shapes by type. Highlights come from the store and end up
 * as class names, while one clip path, found by its generated id, bounds all shapes.
 */
import clsx from 'clsx';
import { area, line } from 'd3-shape';
import { memo } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { useReactiveStoreSelector } from '../../foundation/base/store.ts';
import { SvgGroup } from '../plot/SvgGroup.tsx';
import styles from './area-chart.module.css';
import type { AreaPlotPoint } from './area-geometry.ts';
import type { AreaChartModel } from './use-chart-model.ts';

/** All areas and thresholds that show. */
export const AreaSeriesGroup = memo(function AreaSeriesGroup({ model }: { model: AreaChartModel }) {
  const { interactions, series, getInternalSeries, computed, width, height } = model;
  const clipId = useGeneratedId('qorui-area-chart__chart-area-');
  const highlightedSeries = useReactiveStoreSelector(interactions, (it) => it.highlightedSeries);
  const hasHighlightedX = useReactiveStoreSelector(interactions, (it) => !!it.highlightedX);
  // The index is taken before filter and reverse, so keys and points still match the model's
  // order. SVG paints later elements on top, so after the reversal the first series lies over the
  // others.
  const drawn = series.map((it, index) => ({ it, index, points: computed.plot.sx[index] ?? [] }));
  return (
    <SvgGroup>
      <defs>
        <clipPath id={clipId}>
          <rect width={width} height={height} />
        </clipPath>
      </defs>
      {drawn
        .filter(({ points }) => points.length > 0)
        .reverse()
        .map(({ it, index, points }) => {
          const isHighlighted = it === highlightedSeries;
          // A series lit from the legend dims the others only while no x is highlighted.
          const isDimmed = !hasHighlightedX && !!highlightedSeries && !isHighlighted;
          const Shape = it.type === 'area' ? AreaSeriesPath : AreaThresholdLine;
          return (
            <SvgGroup
              key={index}
              aria-label={it.title}
              className={clsx(
                styles.series,
                styles[`series--${it.type}`],
                isHighlighted && styles['series--highlighted'],
                isDimmed && styles['series--dimmed'],
              )}
            >
              <Shape points={points} color={getInternalSeries(it)?.color ?? ''} clipId={clipId} />
            </SvgGroup>
          );
        })}
    </SvgGroup>
  );
});

interface ShapeProps {
  points: readonly AreaPlotPoint[];
  color: string;
  clipId: string;
}

const drawBand = area<AreaPlotPoint>()
  .digits(2)
  .x((it) => it.scaled.x)
  .y0((it) => it.scaled.y0)
  .y1((it) => it.scaled.y1);
/**
 * Follows the summed upper edge: with values 1 and 3 at one x, the second series' edge runs at 4.
 */
const drawEdge = line<AreaPlotPoint>()
  .digits(2)
  .x((it) => it.scaled.x)
  .y((it) => it.scaled.y1);

const AreaSeriesPath = memo(function AreaSeriesPath({ points, color, clipId }: ShapeProps) {
  // A single x has no width to fill: its band shows as a stroke.
  const isAlone = points.length === 1;
  // The points may include some beyond the ends of the x axis; the clip path cuts off what they
  // draw outside the plot.
  return (
    <g clipPath={`url(#${clipId})`} aria-hidden>
      <path
        className={clsx(styles.area, isAlone && styles['area--alone'])}
        style={{ fill: color, stroke: isAlone ? color : undefined }}
        d={drawBand(points) ?? ''}
      />
      <path className={styles.edge} stroke={color} d={drawEdge(points) ?? ''} />
    </g>
  );
});

const AreaThresholdLine = memo(function AreaThresholdLine({ points, color, clipId }: ShapeProps) {
  // A threshold's y0 and y1 are equal and the same at each x, so the first point gives the height
  // of the whole line.
  const y = points[0]?.scaled.y1;
  return (
    <g clipPath={`url(#${clipId})`} aria-hidden>
      <line className={styles.threshold} stroke={color} x1="0" x2="100%" y1={y} y2={y} />
    </g>
  );
});
