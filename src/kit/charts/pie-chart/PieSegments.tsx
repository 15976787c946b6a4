/*
 * Turns the laid-out arcs into SVG paths, each in a group that acts as a button with its title and
 * value as label. The group passes presses and pointer entries up together with its arc; nothing
 * is kept here, and the highlighted segment comes in from outside. That one also receives
 * focusedSegmentRef, through which the parent can reach its element.
 */
import clsx from 'clsx';
import { arc } from 'd3-shape';
import { type MouseEvent, memo, type Ref } from 'react';
import styles from './pie-chart.module.css';
import type { PieDimensions } from './pie-dimensions.ts';
import type { PieArc, PieChartDatum } from './pie-segments.ts';

interface PieSegmentsProps {
  pieData: readonly PieArc[];
  /**
   * Null dims nothing; otherwise all other segments get the dimmed class.
   */
  highlightedSegment: PieChartDatum | null;
  dimensions: PieDimensions;
  variant: 'pie' | 'donut';
  /**
   * Moves to another group when the highlight does, and is empty while nothing drawn is
   * highlighted.
   */
  focusedSegmentRef: Ref<SVGGElement>;
  segmentAriaRoleDescription: string | undefined;
  onMouseDown: (arc: PieArc, event: MouseEvent) => void;
  /**
   * Called once as the pointer enters the group; going from one of its paths to the other does not
   * count as a new entry.
   */
  onMouseOver: (arc: PieArc) => void;
}

/**
 * A pie ignores innerRadius and reaches to the centre. The generator reads startAngle, endAngle
 * and padAngle from the arc itself, so a PieArc can be passed as it is.
 */
export const createArcShape = (
  { innerRadius, outerRadius, cornerRadius = 0 }: PieDimensions,
  variant: 'pie' | 'donut',
) =>
  arc<PieArc>()
    .innerRadius(variant === 'pie' ? 0 : innerRadius)
    .outerRadius(outerRadius)
    .cornerRadius(cornerRadius);

/** The segments, and a ring around the one that is highlighted. */
export const PieSegments = memo(function PieSegments({
  pieData,
  highlightedSegment,
  dimensions,
  variant,
  focusedSegmentRef,
  segmentAriaRoleDescription,
  onMouseDown,
  onMouseOver,
}: PieSegmentsProps) {
  const drawSegment = createArcShape(dimensions, variant);
  // Spans the same angles as the segment, 4 to 6 outside it: 104 to 106 for a radius of 100. Every
  // segment carries such a path, and the class on its group tells the highlighted one apart.
  const drawRing = arc<PieArc>()
    .innerRadius(dimensions.outerRadius + 4)
    .outerRadius(dimensions.outerRadius + 6)
    .cornerRadius(dimensions.cornerRadius ?? 0);
  return (
    <g>
      {pieData.map((segment) => {
        // This index is the place in the full data, not among the drawn arcs, so the key of a
        // segment stays the same when a value before it drops to 0.
        const { color, datum, index } = segment.data;
        // By identity, so two segments with equal titles and values are still told apart.
        const isHighlighted = datum === highlightedSegment;
        const button = { role: 'button', 'aria-roledescription': segmentAriaRoleDescription };
        return (
          // biome-ignore lint/a11y/noStaticElementInteractions: it is a button, as a drawing has them
          <g
            key={index}
            ref={isHighlighted ? focusedSegmentRef : undefined}
            {...button}
            aria-label={`${datum.title} (${datum.value})`}
            className={clsx(
              styles.segment,
              isHighlighted && styles['segment--highlighted'],
              highlightedSegment && !isHighlighted && styles['segment--dimmed'],
            )}
            onMouseDown={(event) => onMouseDown(segment, event)}
            onMouseEnter={() => onMouseOver(segment)}
          >
            <path
              className={styles.segment__path}
              d={drawSegment(segment) ?? ''}
              fill={color}
              aria-hidden
            />
            <path
              className={clsx(styles.segment__path, styles.segment__highlight)}
              d={drawRing(segment) ?? ''}
              fill={color}
              aria-hidden
            />
          </g>
        );
      })}
    </g>
  );
});
