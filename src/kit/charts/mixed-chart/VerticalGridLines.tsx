/*
 * Turns the ticks of a numeric scale into vertical SVG lines over the whole given height, hidden
 * from screen readers.
 */
import { memo } from 'react';
import axisStyles from '../axes/axes.module.css';
import { type ChartValue, type NumericChartScale, positionOnScale } from '../axes/scales.ts';

interface VerticalGridLinesProps {
  ticks: readonly ChartValue[];
  scale: NumericChartScale;
  height: number;
}

/** For values that run to the right. */
export const VerticalGridLines = memo(function VerticalGridLines({
  ticks,
  scale,
  height,
}: VerticalGridLinesProps) {
  // A tick without a finite position is dropped, since its number could serve neither as a
  // coordinate nor as a key.
  const positions = ticks.map((tick) => positionOnScale(scale, tick)).filter(Number.isFinite);
  return (
    <g aria-hidden>
      {positions.map((x) => (
        <line key={x} className={axisStyles.grid} x1={x} x2={x} y1={0} y2={height} />
      ))}
    </g>
  );
});
