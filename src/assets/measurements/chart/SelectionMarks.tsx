/*
 * Marks the selected measurement with a circle on each series that has a value and, while it is
 * pointed at or pinned, a line down the plot. The group is shifted to the measurement's time, so
 * its children need only heights. The selection is read here through useSelectedPoint, not passed
 * in as a point.
 */
import type { MeasurementPoint } from '../../../core/domain/measurements.ts';
import styles from './chart-drawing.module.css';
import { type ChartSelection, useSelectedPoint } from './chart-selection.ts';
import type { ChartSeries } from './chart-series.ts';
import type { PlotLayout, PlotScale } from './plot-layout.ts';
import { readValue } from './series-values.ts';

interface SelectionMarksProps {
  selection: ChartSelection;
  points: readonly MeasurementPoint[];
  series: readonly ChartSeries[];
  x: PlotScale;
  getValueScale: (series: ChartSeries) => PlotScale;
  layout: PlotLayout;
}

/** Where the selected measurement lies on the lines. */
export function SelectionMarks({
  selection,
  points,
  series,
  x,
  getValueScale,
  layout: { plotHeight },
}: SelectionMarksProps) {
  // With nothing selected this is the last of points: the circles then sit on the newest
  // measurement, without the line.
  const { point, isPinned, isPointed } = useSelectedPoint(selection, points);
  if (!point) return null;
  return (
    <g transform={`translate(${x(point.Timestamp)} 0)`}>
      {(isPinned || isPointed) && (
        <line className={isPinned ? styles.pinned : styles.pointed} y2={plotHeight} />
      )}
      {series.map((it) => {
        // A NaN has no height to draw at, so that series gets no circle while the others keep
        // theirs.
        const value = readValue(point, it.feature);
        if (Number.isNaN(value)) return null;
        return (
          <circle
            key={it.feature}
            className={styles.selected}
            cy={getValueScale(it)(value)}
            r={4}
            style={{ fill: it.color, opacity: it.isPartner ? 0.5 : undefined }}
          />
        );
      })}
    </g>
  );
}
