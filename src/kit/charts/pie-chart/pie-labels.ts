import type { PieDimensions } from './pie-dimensions.ts';
import type { PieArc } from './pie-segments.ts';

interface Point {
  x: number;
  y: number;
}

/** A label's text and the line that leads to it, in px from the pie's centre. */
interface PieLabelPlace {
  start: Point;
  break: Point;
  end: Point;
  text: Point;
}

/** From the ends of a segment to where its label may begin: 9 degrees. */
const PieLabelAngleInset = Math.PI / 20;
const LeaderLength = 20;
const TextGap = 5;
const LabelGap = 10;
/** Labels want half of it on either side of the pie. */
const LeastRoomBeside = 300;

export const isNarrowPie = (width: number, { outerRadius, innerLabelPadding }: PieDimensions) =>
  width - 2 * (outerRadius + innerLabelPadding) < LeastRoomBeside;

export function placePieLabel(arc: PieArc, outerRadius: number, isNarrow: boolean): PieLabelPlace {
  const angle = findLabelAngle(arc, isNarrow);
  const at = (radius: number): Point => ({
    x: radius * Math.sin(angle),
    y: -radius * Math.cos(angle),
  });
  const side = angle < Math.PI ? 1 : -1;
  const steepness = 0.5 * Math.cos(2 * angle) + 0.5;
  const breakPoint = at(outerRadius + LeaderLength * steepness);
  const endX = isNarrow ? breakPoint.x + side * LeaderLength : side * (outerRadius + LeaderLength);
  return {
    start: at(outerRadius - 1),
    break: breakPoint,
    end: { x: endX, y: breakPoint.y },
    text: { x: endX + side * TextGap, y: breakPoint.y },
  };
}

/** The middle; where there is no room beside the pie, as near to the top or bottom as it gets. */
function findLabelAngle({ startAngle, endAngle }: PieArc, isNarrow: boolean): number {
  if (!isNarrow || endAngle - startAngle < 2 * PieLabelAngleInset) {
    return (startAngle + endAngle) / 2;
  }
  const first = startAngle + PieLabelAngleInset;
  const last = endAngle - PieLabelAngleInset;
  if (first < Math.PI && last > Math.PI) return Math.PI;
  const fromVertical = (angle: number) =>
    Math.min(angle, Math.abs(Math.PI - angle), 2 * Math.PI - angle);
  return fromVertical(last) < fromVertical(first) ? last : first;
}

/**
 * How far each label has to move so that none covers another: down both sides of the pie, and
 * outwards where it would run into the circle.
 */
export function resolvePieLabelCollisions(
  labels: readonly { text: Point; height: number }[],
  radius: number,
): Point[] {
  const shifts = labels.map(() => ({ x: 0, y: 0 }));
  const walk = (indexes: number[], side: 1 | -1) => {
    let lowest = Number.NEGATIVE_INFINITY;
    for (const index of indexes) {
      const label = labels[index];
      if (!label || label.text.x >= 0 !== side > 0) return;
      const { text, height } = label;
      const down = lowest + LabelGap - text.y;
      if (down > 0) {
        const overlap = getPieLabelOverlap({ ...text, height }, down, radius);
        shifts[index] = { x: side * overlap, y: down };
      }
      lowest = text.y + Math.max(0, down) + height;
    }
  };
  const indexes = [...labels.keys()];
  walk(indexes, 1);
  walk(indexes.reverse(), -1);
  return shifts;
}

/** How far a label that moves down has to move out to clear the circle. */
export function getPieLabelOverlap(
  { x, y, height }: Point & { height: number },
  down: number,
  radius: number,
): number {
  const [top, bottom] = [y + down, y + height + down];
  const nearest = Math.abs(top) < Math.abs(bottom) ? top : bottom;
  if (Math.hypot(x, nearest) >= radius) return 0;
  return Math.sqrt(radius ** 2 - nearest ** 2) - Math.abs(x);
}
