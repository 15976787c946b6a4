import {
  bandCenterOffset,
  type ChartScale,
  type NumericChartScale,
  valuePosition,
} from '../axes/scales.ts';
import { pathPoint } from '../plot/path-text.ts';
import type { LineSeries } from './mixed-series.ts';
import { hasValue } from './scaled-series.ts';

type Point = [x: number, y: number];

/** The line through the values as they come, and dots for those that stand alone between gaps. */
export function drawLine({ data }: LineSeries, xScale: ChartScale, yScale: NumericChartScale) {
  const offset = bandCenterOffset(xScale);
  const segments: Point[][] = [[]];
  for (const datum of data) {
    const x = (xScale.baseScale(datum.x) ?? Number.NaN) + offset;
    if (!hasValue(datum)) segments.push([]);
    else if (Number.isFinite(x)) segments.at(-1)?.push([x, valuePosition(yScale, datum.y)]);
  }
  const drawn = segments.filter((points) => points.length > 0);
  const [left, right] = xScale.range;
  const [bottom = 0, top = 0] = yScale.baseScale.range();
  // Dots are drawn uncut, since they may stand on the plot's edge.
  const dots = drawn.flatMap(([first, second]) => (first && !second ? [first] : []));
  const isInside = ([x, y]: Point) => x >= left && x <= right && y <= bottom && y >= top;
  return {
    path: drawn.map((points) => `M${points.map(([x, y]) => pathPoint(x, y)).join('L')}`).join(''),
    dots: dots
      .filter(isInside)
      .map(([x, y]) => `M${pathPoint(x, y)}h0`)
      .join(''),
  };
}
