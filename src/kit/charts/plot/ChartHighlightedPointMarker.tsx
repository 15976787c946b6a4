/*
 * Draws one point as a filled circle inside a group that carries the role and the aria attributes,
 * so a ref to the group reaches both the drawing and its label.
 */
import type { Ref } from 'react';
import styles from './chart-plot.module.css';
import type { MarkedPoint } from './highlighted-points.ts';

interface ChartHighlightedPointMarkerProps {
  ref?: Ref<SVGGElement>;
  point: MarkedPoint | null;
  role?: string;
  ariaLabel?: string;
  ariaHasPopup?: boolean;
  ariaExpanded?: boolean;
}

/** The one point that is highlighted. */
export function ChartHighlightedPointMarker({
  ref,
  point,
  role = 'group',
  ariaLabel,
  ariaHasPopup,
  ariaExpanded,
}: ChartHighlightedPointMarkerProps) {
  // Without a point the group is gone too, and a ref to it holds null.
  if (!point) return null;
  const popup = { 'aria-haspopup': ariaHasPopup, 'aria-expanded': ariaExpanded };
  return (
    <g ref={ref} role={role} aria-label={ariaLabel} {...popup}>
      <circle
        className={styles['highlighted-point']}
        cx={point.x}
        cy={point.y}
        r="4"
        style={{ fill: point.color, stroke: point.color }}
      />
    </g>
  );
}
