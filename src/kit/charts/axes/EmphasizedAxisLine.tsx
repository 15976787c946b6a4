import { memo } from 'react';
import styles from './axes.module.css';
import { TickLength } from './axis-measures.ts';
import { type NumericChartScale, positionOnScale } from './scales.ts';

interface EmphasizedAxisLineProps {
  /** The axis at the bottom: "y" when the values run to the right. */
  axis?: 'x' | 'y';
  width: number;
  height: number;
  /** Of the values. */
  scale: NumericChartScale;
}

/** The line of the value 0, where the plot shows it. */
export const EmphasizedAxisLine = memo(function EmphasizedAxisLine({
  axis = 'x',
  width,
  height,
  scale,
}: EmphasizedAxisLineProps) {
  const zero = positionOnScale(scale, 0);
  const isInside = zero >= 0 && zero <= (axis === 'x' ? height : width);
  if (!isInside) return null;
  const ends =
    axis === 'x'
      ? { x1: -TickLength / 2, x2: width, y1: zero, y2: zero }
      : { x1: zero, x2: zero, y1: 0, y2: height + TickLength };
  return (
    <g aria-hidden>
      <line {...ends} className={styles['axis-emphasized']} />
    </g>
  );
});
