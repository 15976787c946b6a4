/*
 * Turns mouse events over plot and popover into highlights and changes of the popover. A move
 * looks for the bar group under the pointer, or for the nearest column and a point in it that is
 * close enough to be meant alone. Moves never open the popover here; that follows from the changed
 * highlight. Pressing leads the popover from closed to open, to pinned and back to closed.
 */
import type { MouseEvent, RefObject } from 'react';
import { containsNode } from '../../foundation/base/elements.ts';
import type { ChartPlotHandle } from '../plot/ChartPlot.tsx';
import { isInPopoverZone } from '../popover/popover-zone.ts';
import type { BarGroup } from './bar-groups.ts';
import type { ScaledPoint } from './scaled-series.ts';
import type { MixedHighlight } from './use-mixed-highlight.ts';
import type { useMixedPopoverState } from './use-mixed-popover-state.ts';

interface MixedPointerOptions {
  plotRef: RefObject<ChartPlotHandle | null>;
  popoverRef: RefObject<HTMLElement | null>;
  isGroupNavigation: boolean;
  barGroups: readonly BarGroup[];
  getScaledSeries: () => readonly ScaledPoint[];
  highlight: MixedHighlight;
  popover: ReturnType<typeof useMixedPopoverState>;
  clearHighlightAndPopover: () => void;
}

/** Nearer than this in both directions, the pointer means the point and not only its x. */
const PointDistance = 6;

export function useMixedChartPointer({
  plotRef,
  popoverRef,
  isGroupNavigation,
  barGroups,
  getScaledSeries,
  highlight,
  popover,
  clearHighlightAndPopover,
}: MixedPointerOptions) {
  // The ref is read at the time of the event, so the end of the dead time counts without a new
  // render. The popover zone is left out, or the highlight would change on the way to the popover.
  const isIgnored = (event: MouseEvent) =>
    popover.areHandlersDisabled.current || isInPopoverZone(popoverRef.current, event);

  const clear = () => {
    highlight.highlightX(null);
    clearHighlightAndPopover();
  };

  const onMouseMove = (event: MouseEvent<SVGSVGElement>) => {
    if (isIgnored(event)) return;
    // Brings the pointer into the coordinates of the plot: with the box at 100, a `clientX` of 130
    // becomes 30.
    const box = event.currentTarget.getBoundingClientRect();
    const [x, y] = [event.clientX - box.left, event.clientY - box.top];
    if (isGroupNavigation) {
      // The gaps between groups clear everything. Without groups there are no gaps, as some column
      // is always the nearest.
      const group = barGroups.find((it) => isInside(it, x, y));
      if (group) highlight.highlightGroup(group.x);
      else clearHighlightAndPopover();
      return;
    }
    const column = findColumn(getScaledSeries(), x);
    if (!column || !Number.isFinite(column.x)) return;
    const point = findPoint(getScaledSeries(), column.x, x, y);
    if (point) highlight.highlightPoint(point);
    else highlight.highlightX(column.datum?.x ?? null);
  };

  const onMouseLeave = (event: MouseEvent) => {
    if (!isIgnored(event)) clear();
  };

  const onPopoverLeave = (event: MouseEvent) => {
    // Back over the plot, the next move decides what is highlighted; clearing first would close
    // the popover in between.
    if (popover.isPopoverPinned || containsNode(plotRef.current?.svg, event.relatedTarget)) return;
    clear();
  };

  const onMouseDown = (event: MouseEvent) => {
    if (popover.isPopoverPinned) {
      popover.dismissPopover();
    } else if (popover.isPopoverOpen) {
      popover.pinPopover();
      // The default of a press would move the focus, which the popover is about to need.
      event.preventDefault();
    } else {
      // Needed where the x is still highlighted but its popover was dismissed: the highlight
      // doesn't change, so nothing else would open it.
      popover.showPopover();
    }
  };

  const onClick = ({ nativeEvent }: MouseEvent) => {
    // A finger is gone as soon as it has pressed: what it asked for stays.
    const isTouch = nativeEvent instanceof PointerEvent && nativeEvent.pointerType === 'touch';
    // The click comes after the press. A tap that opened the popover pins it here, and one that
    // closed a pinned popover finds it closed and does nothing.
    if (isTouch && popover.isPopoverOpen) popover.pinPopover();
  };

  return { onMouseMove, onMouseLeave, onPopoverLeave, onMouseDown, onClick };
}

/**
 * The edges belong to the group. On an edge shared by two, `find` takes the first.
 */
function isInside({ position }: BarGroup, x: number, y: number): boolean {
  return (
    x >= position.x &&
    x <= position.x + position.width &&
    y >= position.y &&
    y <= position.y + position.height
  );
}

/** The first point of the x that is nearest. */
function findColumn(points: readonly ScaledPoint[], x: number): ScaledPoint | undefined {
  let nearest: ScaledPoint | undefined;
  for (const point of points) {
    // Strictly nearer, so the earlier point wins a tie: for points at 10 and 30 and the pointer at
    // 20 it is 10.
    if (!nearest || Math.abs(point.x - x) < Math.abs(nearest.x - x)) nearest = point;
  }
  return nearest;
}

function findPoint(points: readonly ScaledPoint[], columnX: number, x: number, y: number) {
  // At 5.9 pixels the point can be meant, at 6 only the x.
  if (Math.abs(columnX - x) >= PointDistance) return undefined;
  let nearest: ScaledPoint | undefined;
  for (const point of points) {
    const distance = Math.abs(point.y - y);
    // The x can be compared exactly, as `columnX` comes from one of these same points. The negated
    // test also drops a y that is NaN, which `>=` would let through.
    if (point.x !== columnX || !(distance < PointDistance)) continue;
    if (!nearest || distance < Math.abs(nearest.y - y)) nearest = point;
  }
  return nearest;
}
