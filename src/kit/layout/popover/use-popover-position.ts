import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { findFixedContainingBlock } from '../../foundation/base/elements.ts';
import {
  choosePopoverPlacement,
  type LayoutRect,
  offsetWithin,
  type PlacementResult,
  type PopoverPlacement,
  type PopoverPosition,
} from '../../foundation/base/placement.ts';
import { useSizeObserver } from '../../foundation/base/sizes.ts';
import { viewportRect } from './viewport-rect.ts';

interface PopoverElements {
  container: HTMLElement;
  arrow: HTMLElement;
  body: HTMLElement;
  content: HTMLElement;
}

interface PopoverPositionOptions {
  position: PopoverPosition;
  trackRef: RefObject<Element | null>;
  trackKey: unknown;
  renderWithPortal: boolean;
}

interface PopoverPositionState {
  placement: PopoverPlacement | null;
  /** From the middle of the body to that of the trigger, in px, when the window's edge cut the body. */
  arrowShift: number;
}

/**
 * Places a popover beside the tracked element: when it opens, when its content changes, and after
 * clicks and resizes. While the page scrolls it only moves along. Where it is stands in the
 * container's own style, so that a popover that only moves is not drawn again.
 */
export function usePopoverPosition(
  handles: { [Name in keyof PopoverElements]: RefObject<HTMLElement | null> },
  { position, trackRef, trackKey, renderWithPortal }: PopoverPositionOptions,
): PopoverPositionState {
  const [placement, setPlacement] = useState<PopoverPlacement | null>(null);
  const [arrowShift, setArrowShift] = useState(0);
  const follow = useRef(() => {});
  const placedSize = useRef<Size>(null);

  const place = useLatestCallback(() => {
    const track = trackRef.current;
    const container = handles.container.current;
    const arrow = handles.arrow.current;
    const body = handles.body.current;
    const content = handles.content.current;
    if (!track?.ownerDocument.body.contains(track)) return;
    if (!container?.offsetWidth || !container.offsetHeight || !arrow || !body || !content) return;

    const trigger = track.getBoundingClientRect();
    const containingBlock = findFixedContainingBlock(container);
    const limits = containingBlock?.getBoundingClientRect() ?? documentRect();
    const result = measurePlacement({ container, arrow, body, content }, (bodySize, arrowSize) =>
      choosePopoverPlacement(
        position,
        trigger,
        arrowSize,
        bodySize,
        limits,
        viewportRect(),
        renderWithPortal,
      ),
    );
    placedSize.current = content.getBoundingClientRect();

    const { internalPosition, boundingOffset } = result;
    const isCentered = internalPosition.endsWith('center');
    setPlacement(internalPosition);
    setArrowShift(isCentered ? Math.round(middleOf(trigger) - middleOf(boundingOffset)) : 0);
    const fromTrigger = offsetWithin(boundingOffset, trigger);
    follow.current = () => {
      const origin = containingBlock?.getBoundingClientRect() ?? viewportRect();
      const { top, left } = offsetWithin(track.getBoundingClientRect(), origin);
      Object.assign(container.style, {
        position: '',
        top: `${top + fromTrigger.top}px`,
        left: `${left + fromTrigger.left}px`,
      });
    };
    follow.current();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of any of them places it again
  useLayoutEffect(place, [place, trackRef, position, renderWithPortal, trackKey]);
  // New data above may have moved the trigger.
  useLayoutEffect(() => follow.current());
  useSizeObserver(handles.content, ({ borderBoxWidth: width, borderBoxHeight: height }) => {
    if (!placedSize.current || !isSameSize(placedSize.current, { width, height })) place();
  });

  useEffect(() => {
    const placeInFrame = () => requestAnimationFrame(place);
    const followInFrame = () => requestAnimationFrame(() => follow.current());
    addEventListener('click', placeInFrame);
    addEventListener('resize', placeInFrame);
    addEventListener('scroll', followInFrame, true);
    return () => {
      removeEventListener('click', placeInFrame);
      removeEventListener('resize', placeInFrame);
      removeEventListener('scroll', followInFrame, true);
    };
  }, [place]);

  return { placement, arrowShift };
}

/**
 * Finds the placement for the body's natural size, and cuts the body to what there is room for. It
 * writes as little as it can: the browser lays out the page again after each change.
 */
function measurePlacement(
  { container, arrow, body, content }: PopoverElements,
  choose: (body: Size, arrow: Size) => PlacementResult,
): PlacementResult {
  container.style.position = '';
  Object.assign(body.style, { maxWidth: '', maxHeight: '', overflowX: '', overflowY: '' });

  const arrowStyle = getComputedStyle(arrow);
  const border = Number.parseInt(getComputedStyle(body).borderWidth, 10) || 0;
  const arrowSize = {
    width: Number.parseFloat(arrowStyle.width),
    height: Number.parseFloat(arrowStyle.height),
  };
  const measureBody = () => {
    const { width, height } = content.getBoundingClientRect();
    return { width: width + 2 * border, height: height + 2 * border };
  };

  const natural = measureBody();
  let result = choose(natural, arrowSize);
  if (result.boundingOffset.width < natural.width) {
    // Narrower, its text takes more lines.
    body.style.maxWidth = `${result.boundingOffset.width}px`;
    result = choose({ width: natural.width, height: measureBody().height }, arrowSize);
    body.style.maxWidth = `${result.boundingOffset.width}px`;
  }
  if (result.scrollable) {
    const maxHeight = `${result.boundingOffset.height}px`;
    Object.assign(body.style, { maxHeight, overflowX: 'hidden', overflowY: 'auto' });
  }
  return result;
}

type Size = Pick<LayoutRect, 'width' | 'height'>;

function isSameSize(one: Size, other: Size): boolean {
  return one.width === other.width && one.height === other.height;
}

function middleOf({ left, width }: LayoutRect): number {
  return left + width / 2;
}

function documentRect(): LayoutRect {
  const { top, left } = document.documentElement.getBoundingClientRect();
  const { scrollWidth, scrollHeight } = document.documentElement;
  return { top, left, width: scrollWidth, height: scrollHeight };
}
