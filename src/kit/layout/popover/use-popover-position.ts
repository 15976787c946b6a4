import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { findFixedContainingBlock } from '../../foundation/base/elements.ts';
import {
  choosePopoverPlacement,
  type LayoutRect,
  OffscreenStyle,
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
  style: typeof OffscreenStyle | { top: number; left: number };
  /** From the middle of the body to that of the trigger, in px, when the window's edge cut the body. */
  arrowShift: number;
}

/**
 * Places a popover beside the tracked element: when it opens, when its content changes, and after
 * clicks and resizes. While the page scrolls it only moves along.
 */
export function usePopoverPosition(
  handles: { [Name in keyof PopoverElements]: RefObject<HTMLElement | null> },
  { position, trackRef, trackKey, renderWithPortal }: PopoverPositionOptions,
): PopoverPositionState {
  const [state, setState] = useState<PopoverPositionState>({
    placement: null,
    style: OffscreenStyle,
    arrowShift: 0,
  });
  const follow = useRef(() => {});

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
    const result = measurePlacement({ container, arrow, body, content }, (bodySize, arrowSize) =>
      choosePopoverPlacement(
        position,
        trigger,
        arrowSize,
        bodySize,
        containingBlock?.getBoundingClientRect() ?? documentRect(),
        viewportRect(),
        renderWithPortal,
      ),
    );

    const { internalPosition: placement, boundingOffset } = result;
    const isCentered = placement.endsWith('center');
    const arrowShift = isCentered ? Math.round(middleOf(trigger) - middleOf(boundingOffset)) : 0;
    const fromTrigger = offsetWithin(boundingOffset, trigger);
    follow.current = () => {
      const origin = containingBlock?.getBoundingClientRect() ?? viewportRect();
      const { top, left } = offsetWithin(track.getBoundingClientRect(), origin);
      const style = { top: top + fromTrigger.top, left: left + fromTrigger.left };
      setState({ placement, style, arrowShift });
    };
    follow.current();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of any of them places it again
  useLayoutEffect(place, [place, trackRef, position, renderWithPortal, trackKey]);
  useSizeObserver(handles.content, place);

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

  return state;
}

/** Finds the placement for the body's natural size, and cuts the body to what there is room for. */
function measurePlacement(
  { container, arrow, body, content }: PopoverElements,
  choose: (body: Size, arrow: Size) => PlacementResult,
): PlacementResult {
  const { position, top, left } = container.style;
  Object.assign(container.style, { position: 'fixed', top: '0', left: '0' });
  Object.assign(body.style, { maxWidth: '', maxHeight: '', overflowX: '', overflowY: '' });

  const arrowStyle = getComputedStyle(arrow);
  const border = Number.parseInt(getComputedStyle(body).borderWidth, 10) || 0;
  const natural = content.getBoundingClientRect();
  const size = { width: natural.width + 2 * border, height: natural.height + 2 * border };
  const result = choose(size, {
    width: Number.parseFloat(arrowStyle.width),
    height: Number.parseFloat(arrowStyle.height),
  });

  const { width, height } = result.boundingOffset;
  if (width < size.width) body.style.maxWidth = `${width}px`;
  if (result.scrollable) {
    Object.assign(body.style, { maxHeight: `${height}px`, overflowX: 'hidden', overflowY: 'auto' });
  }
  Object.assign(container.style, { position, top, left });
  return result;
}

type Size = Pick<LayoutRect, 'width' | 'height'>;

function middleOf({ left, width }: LayoutRect): number {
  return left + width / 2;
}

function documentRect(): LayoutRect {
  const { top, left } = document.documentElement.getBoundingClientRect();
  const { scrollWidth, scrollHeight } = document.documentElement;
  return { top, left, width: scrollWidth, height: scrollHeight };
}
