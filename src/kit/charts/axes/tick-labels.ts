/** A label on its axis, in px. */
export interface TickLabelPlace {
  /** The middle of the label; not a number when its tick has no place on the axis. */
  position: number;
  /** What the label takes along the axis. */
  space: number;
}

/** Labels nearer than this read as one. */
const LeastGap = 4;

function tickLabelsOverlap(one: TickLabelPlace, other: TickLabelPlace): boolean {
  const [first, second] = one.position <= other.position ? [one, other] : [other, one];
  return first.position + first.space / 2 + LeastGap > second.position - second.space / 2;
}

/** The smallest k, from the given one up, for which every k-th label stands clear of the others. */
export function getTickLabelStride(labels: readonly TickLabelPlace[], k = 1): number {
  let stride = k;
  while (stride < labels.length && !isClearAt(labels, stride)) stride++;
  return stride;
}

function isClearAt(labels: readonly TickLabelPlace[], stride: number): boolean {
  for (let index = stride; index < labels.length; index += stride) {
    const [previous, label] = [labels[index - stride], labels[index]];
    if (previous && label && tickLabelsOverlap(previous, label)) return false;
  }
  return true;
}

/**
 * The labels between `start` and `end` that can be read. Balanced, they keep equal distances;
 * otherwise as many as possible stay, from the first on.
 */
export function selectVisibleTickLabels<Label extends TickLabelPlace>(
  labels: readonly Label[],
  start: number,
  end: number,
  balanced = false,
): Label[] {
  const inside = labels.filter(
    ({ position, space }) => start <= position - space / 2 && position + space / 2 <= end,
  );
  if (balanced) {
    const stride = getTickLabelStride(inside);
    return inside.filter((_, index) => index % stride === 0);
  }
  const kept: Label[] = [];
  for (const label of inside) {
    const last = kept.at(-1);
    if (!last || !tickLabelsOverlap(last, label)) kept.push(label);
  }
  return kept;
}
