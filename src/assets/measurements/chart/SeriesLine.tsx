/*
 * Draws one series as a single SVG path, of dots or of a line. The values of its feature are read
 * from points, turned into heights by y and joined with the ready-made xs, so points and xs must
 * describe the same measurements in the same order.
 */
import clsx from 'clsx';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { MeasurementPoint } from '../../../core/domain/measurements.ts';
import styles from './chart-drawing.module.css';
import type { ChartSeries } from './chart-series.ts';
import type { PlotScale } from './plot-layout.ts';
import { SeriesDashes } from './SeriesBar.tsx';
import { createDotsPath, createLinePath, isCrowded } from './series-path.ts';
import { readSeriesValues } from './series-values.ts';

interface SeriesLineProps {
  series: ChartSeries;
  points: readonly MeasurementPoint[];
  /** Where the points lie, in px. */
  xs: Float64Array;
  y: PlotScale;
  /** Draws dots. */
  isScatter: boolean;
}

export function SeriesLine({ series, points, xs, y, isScatter }: SeriesLineProps) {
  const { t } = useTranslation();
  const { feature, name, color, isPartner } = series;
  // Rebuilt only when an input changes identity, so a caller that passes a new y or xs on each
  // render would have the whole path computed each time.
  const path = useMemo(() => {
    const ys = readSeriesValues(points, feature).values.map(y);
    return (isScatter ? createDotsPath : createLinePath)({ xs, ys });
  }, [points, feature, xs, y, isScatter]);
  // Depends on xs alone, so series that share xs lose their dashes together.
  const isDense = isCrowded(xs);
  return (
    <path
      className={clsx(isScatter ? styles.dots : styles.line, isDense && styles.dense)}
      style={{ stroke: color, opacity: isPartner ? 0.5 : undefined }}
      strokeDasharray={isDense ? undefined : SeriesDashes[feature]}
      d={path}
      aria-label={t('measurement.features.chartAriaDescriptions.linePlot', { feature: name })}
    />
  );
}
