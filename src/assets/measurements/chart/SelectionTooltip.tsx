/*
 * Places a ChartTooltip beside the selected measurement and fills it with one entry per series in
 * view. The time scale gives the place, which decides the side of the tooltip and the width of an
 * empty spacer that pushes it there. Without a pin or pointer the newest point is still handed
 * over, but the tooltip is inactive.
 */
import { useAppContext } from '../../../core/context/app-context.tsx';
import {
  formatFeatureValue,
  type MeasurementFeature,
  type MeasurementPoint,
} from '../../../core/domain/measurements.ts';
import { ChartTooltip } from './ChartTooltip.tsx';
import styles from './chart-drawing.module.css';
import { type ChartSelection, useSelectedPoint } from './chart-selection.ts';
import type { ChartSeries } from './chart-series.ts';
import type { PlotLayout, PlotScale } from './plot-layout.ts';
import { readValue } from './series-values.ts';

interface SelectionTooltipProps {
  feature: MeasurementFeature;
  selection: ChartSelection;
  points: readonly MeasurementPoint[];
  /** Those in view. */
  series: readonly ChartSeries[];
  x: PlotScale;
  layout: PlotLayout;
}

/** The values of the selected measurement, beside its place in the chart. */
export function SelectionTooltip({
  feature,
  selection,
  points,
  series,
  x,
  layout,
}: SelectionTooltipProps) {
  const { features } = useAppContext();
  const { point, isPinned, isPointed } = useSelectedPoint(selection, points);
  if (!point) return null;

  // place counts from the plot's left edge, fromLeft is a share of the whole width. With left 40,
  // plotWidth 600, width 700 and place 450, isRight holds as 450 > 300, fromLeft is 490 / 700 =
  // 0.7, and the spacer takes the remaining 30%.
  const place = x(point.Timestamp);
  const isRight = place > layout.plotWidth / 2;
  const fromLeft = (layout.left + place) / layout.width;
  // Undefined when no partner is among the series in view.
  const partnerSeriesName = series.find(({ isPartner }) => isPartner)?.name;
  return (
    <div
      className={isRight ? styles['tooltip-before'] : styles['tooltip-after']}
      style={{ top: layout.top }}
    >
      <div style={{ flexBasis: `${100 * (isRight ? 1 - fromLeft : fromLeft)}%` }} />
      <ChartTooltip
        active={isPinned || isPointed}
        payload={series.map((it) => ({
          feature: it.feature,
          name: it.name,
          color: it.color,
          value: readValue(point, it.feature),
          timestamp: point.Timestamp,
        }))}
        valueFormatter={(value, seriesName) =>
          formatFeatureValue(value, features, feature, { seriesName, partnerSeriesName })
        }
      />
    </div>
  );
}
