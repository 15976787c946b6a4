import type { Ref } from 'react';
import styles from './chart-plot.module.css';
import type { MarkedPoint } from './highlighted-points.ts';

interface ChartVerticalMarkerProps {
  ref?: Ref<SVGLineElement>;
  height: number;
  showPoints?: boolean;
  showLine?: boolean;
  /** All at the same x. */
  points: readonly MarkedPoint[];
}

/** A line through all values of one x. */
export function ChartVerticalMarker({
  ref,
  height,
  showPoints = true,
  showLine = true,
  points,
}: ChartVerticalMarkerProps) {
  const x = points[0]?.x;
  // Where the drawing is cut off there is nothing to mark.
  const drawn = points.filter(({ y }) => y > -1 && y < height + 1);
  return (
    <>
      <line
        ref={ref}
        className={styles['vertical-marker']}
        style={{ visibility: showLine && x !== undefined ? 'visible' : 'hidden' }}
        aria-hidden
        x1={x}
        x2={x}
        y1={0}
        y2={height}
      />
      {showPoints &&
        drawn.map((point) => (
          <circle
            key={point.key}
            className={styles['marked-point']}
            cx={point.x}
            cy={point.y}
            r="4"
            style={{ stroke: point.color }}
            aria-hidden
          />
        ))}
    </>
  );
}
