/*
 * Translates pointer events over the plot into highlights and pins. Moves are throttled and end in
 * one function that finds the nearest x and then the nearest point there; a press calls the same
 * function at once. Leaving clears the highlight unless the popover is pinned or the pointer is on
 * its way to it.
 */
import { type MouseEvent, useEffect, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { containsNode } from '../../foundation/base/elements.ts';
import { throttleByAnimationFrame } from '../../foundation/base/throttle.ts';
import { isInPopoverZone } from '../popover/popover-zone.ts';
import { findNearest } from './find-nearest.ts';
import type { AreaChartModel } from './use-chart-model.ts';

/** Nearer than this in both directions, the pointer means the point and not only its x. */
const PointHighlightDistance = 6;
/** In ms. */
const PointerMoveThrottle = 25;

type PointerPlace = Pick<MouseEvent, 'clientX' | 'clientY'>;

/** What the pointer does over the plot. */
export function useAreaPointer({ interactions, computed, refs }: AreaChartModel) {
  const highlight = useLatestCallback((pointer: PointerPlace) => {
    const { svg } = refs.plot.current ?? {};
    const columns = computed.plot.xy;
    // findNearest throws on an empty list, so a plot without columns must stop here.
    if (interactions.get().isPopoverPinned || columns.length === 0 || !svg) return;
    if (isInPopoverZone(refs.popoverRef.current, pointer)) return;

    const box = svg.getBoundingClientRect();
    const [x, y] = [pointer.clientX - box.left, pointer.clientY - box.top];
    const column = findNearest(columns, x, ([first]) => first?.scaled.x ?? 0);
    // The search needs a sorted list: xy runs by height, while xs follows the series and could
    // miss the nearest point.
    const point = findNearest(column, y, (it) => it.scaled.y1);
    // A pointer 4 px across and 3 px down from a point means the point; at 4 and 7 px it means the
    // whole x.
    const isNear =
      Math.abs(point.scaled.x - x) < PointHighlightDistance &&
      Math.abs(point.scaled.y1 - y) < PointHighlightDistance;
    if (isNear) interactions.highlightPoint(point);
    else interactions.highlightX(column);
  });
  // Made once, so that all renders share one pending call and cancel reaches it.
  const [highlightSoon] = useState(() => throttleByAnimationFrame(highlight, PointerMoveThrottle));
  useEffect(() => highlightSoon.cancel, [highlightSoon]);

  const clear = () => {
    interactions.clearHighlightedLegend();
    interactions.clearHighlight();
  };
  return {
    onMouseMove: ({ clientX, clientY }: MouseEvent) => highlightSoon({ clientX, clientY }),
    onMouseOut: (event: MouseEvent) => {
      // A move still waiting would bring the highlight back after the pointer has left.
      highlightSoon.cancel();
      if (interactions.get().isPopoverPinned) return;
      if (isInPopoverZone(refs.popoverRef.current, event)) return;
      // Passing from one shape to another inside the svg also fires this event.
      if (!containsNode(refs.plot.current?.svg, event.relatedTarget)) clear();
    },
    onMouseDown: (event: MouseEvent) => {
      // A finger presses where no pointer has moved before.
      highlight(event);
      // The pin needs a highlighted x, so this must follow the direct call above. If already
      // pinned, that call changes nothing and this one unpins.
      interactions.togglePopoverPin();
      // Keeps the browser from moving the focus or starting a text selection.
      event.preventDefault();
    },
    onPopoverLeave: ({ relatedTarget }: MouseEvent) => {
      const isOverPlot = containsNode(refs.plot.current?.svg, relatedTarget);
      if (!isOverPlot && !interactions.get().isPopoverPinned) clear();
    },
  };
}
