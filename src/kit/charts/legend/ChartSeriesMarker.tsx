/*
 * Draws an empty span whose class follows from the type and whose text colour is that of the
 * series; hidden from screen readers, as it carries no text.
 */
import clsx from 'clsx';
import { memo } from 'react';
import styles from './chart-series-marker.module.css';

export type ChartSeriesMarkerType = 'line' | 'rectangle' | 'hollow-rectangle' | 'dashed';

interface ChartSeriesMarkerProps {
  type?: ChartSeriesMarkerType;
  color: string;
}

/** A small picture of how a series is drawn. */
export const ChartSeriesMarker = memo(function ChartSeriesMarker({
  type = 'line',
  color,
}: ChartSeriesMarkerProps) {
  return (
    <span
      className={clsx(styles.marker, styles[`marker--${type}`])}
      style={{ color }}
      aria-hidden
    />
  );
});
