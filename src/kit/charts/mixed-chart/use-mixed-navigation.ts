/*
 * Turns arrow keys, Enter and Space into calls on the highlight and the popover. Sideways moves
 * take one of three ways: through bar groups if these are navigated, through the points of the
 * highlighted series, or else through the columns of all series. Up and down change the series,
 * with a state for all of them in between. Sideways moves keep the x they reach in a ref, and a
 * change of series looks for the nearest point there. Points and columns are read anew for each
 * key.
 */
import { type KeyboardEvent, type RefObject, useRef } from 'react';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { isSameChartValue } from '../axes/chart-values.ts';
import { type ChartScale, type ChartValue, positionOnScale } from '../axes/scales.ts';
import { wrapIntoRange } from '../base/wrap-into-range.ts';
import { type BarGroup, findValidSeriesIndex } from './bar-groups.ts';
import { isXThreshold, type MixedSeriesEntry } from './mixed-series.ts';
import type { ScaledPoint } from './scaled-series.ts';
import type { MixedHighlight } from './use-mixed-highlight.ts';

interface MixedNavigationOptions {
  visibleSeries: readonly MixedSeriesEntry[];
  getScaledSeries: () => readonly ScaledPoint[];
  barGroups: readonly BarGroup[];
  isGroupNavigation: boolean;
  xScale: ChartScale;
  highlight: MixedHighlight;
  highlightedGroup: BarGroup | undefined;
  highlightedX: ChartValue | null;
  areHandlersDisabled: RefObject<boolean>;
  pinPopover: () => void;
}

const { up, down, left, right, space, enter } = KeyboardKeyCodes;

/**
 * Left and right go through the places of the x axis, up and down through the series there. Where
 * bars stand, a place is a whole group with all its values.
 */
export function useMixedChartNavigation({
  visibleSeries,
  getScaledSeries,
  barGroups,
  isGroupNavigation,
  xScale,
  highlight,
  highlightedGroup,
  highlightedX,
  areHandlersDisabled,
  pinPopover,
}: MixedNavigationOptions) {
  const { highlightedSeries, highlightedPoint } = highlight;
  // -1 stands for no group; both moving and entering then begin at the first one.
  const groupIndex = highlightedGroup ? barGroups.indexOf(highlightedGroup) : -1;
  /** The x that the keys have led to, so that another series is entered at the same place. */
  const target = useRef<ChartValue>(undefined);
  // Keeps the first point of each run with the same x, which needs points of one x to be
  // neighbours. Positions 10, 10, 40 give two columns, at 10 and 40.
  const listColumns = () =>
    getScaledSeries().filter((point, index, points) => point.x !== points[index - 1]?.x);

  // An index without a column, as in an empty chart, changes nothing.
  const goToColumn = (index: number) => {
    const column = listColumns()[index];
    if (!column || !Number.isFinite(column.x)) return;
    target.current = column.datum?.x;
    highlight.highlightX(column.datum?.x ?? null);
  };

  const goToGroup = (index: number) => {
    const group = barGroups[index];
    if (!group) return;
    target.current = group.x;
    highlight.highlightGroup(group.x);
  };

  const moveBetweenSeries = (step: number) => {
    const hasSeveral = visibleSeries.length > 1;
    // -1 if no series is highlighted, which is just the index that stands for the x itself in the
    // range below.
    const current = visibleSeries.findIndex((it) => it.series === highlightedSeries);
    // Before the first of several series comes the x itself, with the values of all of them.
    const range = [hasSeveral ? -1 : 0, visibleSeries.length - 1] as const;
    // With two series, one step down from the second leads from 1 to 2, out of the range, and so
    // round to -1. There is no entry at -1, and the highlight of a series is cleared. `target` is
    // kept, so the next step enters a series at the same x.
    const entry = visibleSeries[wrapIntoRange(current + step, range)];
    if (!entry) {
      highlight.clearHighlight();
      return;
    }
    const point = findPointAtTarget(entry);
    if (point) {
      highlight.highlightPoint(point);
    } else {
      // A series without scaled points can still be highlighted as a whole. The point goes first,
      // or that of the previous series would remain.
      highlight.highlightPoint(null);
      highlight.highlightSeries(entry.series);
    }
  };

  const findPointAtTarget = ({ series, color }: MixedSeriesEntry): ScaledPoint | undefined => {
    // Before any sideways move there is no target, and 0 is taken. What has no position on the
    // scale counts as position 0, so the distances below stay numbers.
    const x = positionOnScale(xScale, target.current ?? 0) || 0;
    const points = getScaledSeries().filter((it) => it.series === series);
    const distance = (point: ScaledPoint) => Math.abs(point.x - x);
    const [first, ...others] = points;
    // Of two points equally far away the earlier one wins. For a target at 50 and points at 40 and
    // 70 the distances are 10 and 20, and 40 is taken.
    const nearest = first && others.reduce((a, b) => (distance(b) < distance(a) ? b : a), first);
    return nearest && { ...nearest, color };
  };

  const moveWithinSeries = (step: number) => {
    if (isGroupNavigation) {
      // Without a highlighted group either direction starts at the first.
      const next = groupIndex < 0 ? 0 : wrapIntoRange(groupIndex + step, [0, barGroups.length - 1]);
      goToGroup(findValidSeriesIndex(next, barGroups, step));
      return;
    }
    if (!highlightedSeries || isXThreshold(highlightedSeries)) return;
    const points = getScaledSeries().filter((it) => it.series === highlightedSeries);
    const current = highlightedPoint ?? points[0];
    // Several points may stand at one x.
    const place = points.findIndex((it) => it.datum === current?.datum);
    // If the current point is not in the series, `place` is -1. A step right then leads to 0, the
    // first point, but a step left would give -2, so the last point is taken directly.
    const isOnSeries = place >= 0 || step > 0;
    const next = isOnSeries
      ? wrapIntoRange(place + step, [0, points.length - 1])
      : points.length - 1;
    const point = points[next];
    // A point without a datum has no x that could become the target.
    if (!point?.datum) return;
    target.current = point.datum.x;
    highlight.highlightPoint(point);
  };

  const moveAlong = (step: number) => {
    // With a series highlighted the keys stay on its points; otherwise they go through the
    // columns, starting from the marked x.
    if (highlightedSeries || isGroupNavigation) {
      moveWithinSeries(step);
      return;
    }
    const columns = listColumns();
    const current = columns.findIndex((it) => isSameChartValue(it.datum?.x, highlight.markedX));
    goToColumn(wrapIntoRange(current + step, [0, columns.length - 1]));
  };

  const actions: Partial<Record<number, () => void>> = {
    // In group navigation up and down do nothing, yet they remain in the table, so `onKeyDown`
    // still keeps the page from scrolling.
    [up]: () => isGroupNavigation || moveBetweenSeries(-1),
    [down]: () => isGroupNavigation || moveBetweenSeries(1),
    [left]: () => moveAlong(-1),
    [right]: () => moveAlong(1),
    [enter]: pinPopover,
    [space]: pinPopover,
  };

  return {
    onKeyDown: (event: KeyboardEvent) => {
      const action = actions[event.keyCode];
      if (!action) return;
      // Comes before the check for disabled handlers: the keys must not scroll the page either
      // while the popover is pinned or has just been released.
      event.preventDefault();
      if (!areHandlersDisabled.current) action();
    },
    /** The focus has come in by keyboard. */
    enter: () => {
      // A highlighted group keeps its place: 2 stays 2, and -1 becomes 0. Without groups, an x
      // already highlighted is left alone, several series start at the first column, and a single
      // one is entered by a step of 0.
      if (isGroupNavigation) goToGroup(Math.max(0, groupIndex));
      else if (highlightedX !== null) return;
      else if (visibleSeries.length > 1) goToColumn(0);
      else moveBetweenSeries(0);
    },
  };
}
