/** A rectangle in px, in the window's coordinates, as an element's bounding rectangle gives it. */
export interface LayoutRect {
  top: number;
  left: number;
  width: number;
  height: number;
}

interface LayoutSize {
  width: number;
  height: number;
}

export type PopoverPosition = 'top' | 'right' | 'bottom' | 'left';

/** The side of the trigger on which the body lies, and where along that side. */
export type PopoverPlacement = keyof typeof PopoverPlacementRects;

/** The placements for each wish, in the order in which they are tried. */
const PopoverPlacementOrder: Record<PopoverPosition, readonly PopoverPlacement[]> = {
  top: [
    'top-center',
    'top-right',
    'top-left',
    'bottom-center',
    'bottom-right',
    'bottom-left',
    'right-top',
    'right-bottom',
    'left-top',
    'left-bottom',
  ],
  bottom: [
    'bottom-center',
    'bottom-right',
    'bottom-left',
    'top-center',
    'top-right',
    'top-left',
    'right-top',
    'right-bottom',
    'left-top',
    'left-bottom',
  ],
  left: [
    'left-top',
    'left-bottom',
    'right-top',
    'right-bottom',
    'bottom-center',
    'top-center',
    'bottom-left',
    'top-left',
    'bottom-right',
    'top-right',
  ],
  right: [
    'right-top',
    'right-bottom',
    'left-top',
    'left-bottom',
    'bottom-center',
    'top-center',
    'bottom-right',
    'top-right',
    'bottom-left',
    'top-left',
  ],
};

/** From the near end of the body to the arrow. */
const PopoverArrowOffset = 12;

/** Where a layer waits until it has been measured. */
export const OffscreenStyle = { position: 'absolute', top: -9999, left: -9999 } as const;

type Edge = (trigger: LayoutRect, body: LayoutSize, arrow: LayoutSize) => number;

const above: Edge = (trigger, body, arrow) => trigger.top - body.height - arrow.height;
const below: Edge = (trigger, _body, arrow) => trigger.top + trigger.height + arrow.height;
const centered: Edge = (trigger, body) => middleOf(trigger) - body.width / 2;
const rightwards: Edge = (trigger, _body, arrow) =>
  middleOf(trigger) - PopoverArrowOffset - arrow.width / 2;
const leftwards: Edge = (trigger, body, arrow) =>
  middleOf(trigger) + PopoverArrowOffset + arrow.width / 2 - body.width;
const middleOf = (trigger: LayoutRect) => trigger.left + trigger.width / 2;

// Beside the trigger the arrow lies on its side: its height is the gap.
const onTheRight: Edge = (trigger, _body, arrow) => trigger.left + trigger.width + arrow.height;
const onTheLeft: Edge = (trigger, body, arrow) => trigger.left - body.width - arrow.height;
const downwards: Edge = (trigger, _body, arrow) =>
  trigger.top + trigger.height / 2 - PopoverArrowOffset - arrow.height;
const upwards: Edge = (trigger, body, arrow) =>
  trigger.top + trigger.height / 2 + PopoverArrowOffset + arrow.height - body.height;

const place =
  (top: Edge, left: Edge) =>
  (trigger: LayoutRect, body: LayoutSize, arrow: LayoutSize): LayoutRect => ({
    top: top(trigger, body, arrow),
    left: left(trigger, body, arrow),
    width: body.width,
    height: body.height,
  });

/** The body's rectangle in each placement. */
const PopoverPlacementRects = {
  'top-center': place(above, centered),
  'top-right': place(above, rightwards),
  'top-left': place(above, leftwards),
  'bottom-center': place(below, centered),
  'bottom-right': place(below, rightwards),
  'bottom-left': place(below, leftwards),
  'right-top': place(downwards, onTheRight),
  'right-bottom': place(upwards, onTheRight),
  'left-top': place(downwards, onTheLeft),
  'left-bottom': place(upwards, onTheLeft),
};

export interface PlacementResult {
  internalPosition: PopoverPlacement;
  boundingOffset: LayoutRect;
  /** The body had to be cut to fit the window's height. */
  scrollable: boolean;
}

/**
 * The first placement in which the whole body shows; when there is none, the one that shows most of
 * it, cut to the window. A layer at the end of the page (`renderWithPortal`) may leave the container.
 */
export function choosePopoverPlacement(
  position: PopoverPosition,
  trigger: LayoutRect,
  arrow: LayoutSize,
  body: LayoutSize,
  container: LayoutRect,
  viewport: LayoutRect,
  renderWithPortal = false,
): PlacementResult {
  const frames = renderWithPortal ? [viewport] : [viewport, container];
  let best: PopoverPlacement = 'right-top';
  let bestArea = 0;
  for (const placement of PopoverPlacementOrder[position]) {
    const rect = PopoverPlacementRects[placement](trigger, body, arrow);
    if (frames.every((frame) => isRectInside(rect, frame))) {
      return { internalPosition: placement, boundingOffset: rect, scrollable: false };
    }
    const area = intersectionArea([rect, ...frames]) ?? 0;
    if (area > bestArea) {
      best = placement;
      bestArea = area;
    }
  }
  const whole = PopoverPlacementRects[best](trigger, body, arrow);
  const rect = cutTo(viewport, whole);
  return { internalPosition: best, boundingOffset: rect, scrollable: rect.height < body.height };
}

/** The part of the rectangle inside the frame; the whole one on an axis where nothing is inside. */
function cutTo(frame: LayoutRect, rect: LayoutRect): LayoutRect {
  const top = Math.max(rect.top, frame.top);
  const left = Math.max(rect.left, frame.left);
  const height = Math.min(rect.top + rect.height, frame.top + frame.height) - top;
  const width = Math.min(rect.left + rect.width, frame.left + frame.width) - left;
  return {
    ...(height > 0 ? { top, height } : { top: rect.top, height: rect.height }),
    ...(width > 0 ? { left, width } : { left: rect.left, width: rect.width }),
  };
}

/** Touching edges count as inside. */
function isRectInside(inner: LayoutRect, outer: LayoutRect): boolean {
  return (
    inner.left >= outer.left &&
    inner.top >= outer.top &&
    inner.left + inner.width <= outer.left + outer.width &&
    inner.top + inner.height <= outer.top + outer.height
  );
}

/** The area that all rectangles share; null when they don't meet. */
export function intersectionArea(rects: readonly LayoutRect[]): number | null {
  if (rects.length === 0) return null;
  const left = Math.max(...rects.map((it) => it.left));
  const top = Math.max(...rects.map((it) => it.top));
  const right = Math.min(...rects.map((it) => it.left + it.width));
  const bottom = Math.min(...rects.map((it) => it.top + it.height));
  return right < left || bottom < top ? null : (right - left) * (bottom - top);
}

export function offsetWithin(
  rect: { top: number; left: number },
  origin: { top: number; left: number },
) {
  return { top: rect.top - origin.top, left: rect.left - origin.left };
}
