// The measurement whose values are shown. It changes with every move of the pointer, and the chart must
// not be drawn anew for that: only what shows it listens.
import { useLayoutEffect, useState } from 'react';
import type { MeasurementPoint } from '../../../core/domain/measurements.ts';
import { SubscribableStore, useReactiveStoreSelector } from '../../../kit/foundation/base/store.ts';

interface Selection {
  /** The newest measurement unless given. */
  point?: MeasurementPoint;
  /** The pointer is over the chart. */
  isPointed: boolean;
  /** It stays whatever the pointer does. */
  isPinned: boolean;
}

export type ChartSelection = SubscribableStore<Selection>;

/** Keeps what is pinned, or pointed at, when the measurements are loaded anew and it is among them. */
export function useChartSelection(points: readonly MeasurementPoint[]): ChartSelection {
  const [selection] = useState(
    () => new SubscribableStore<Selection>({ isPointed: false, isPinned: false }),
  );
  useLayoutEffect(() => {
    selection.set((state) => {
      const isKept = state.isPinned || state.isPointed;
      const point = isKept ? findPoint(points, state.point?.Timestamp) : undefined;
      return { ...state, point, isPinned: state.isPinned && point !== undefined };
    });
  }, [selection, points]);
  return selection;
}

const findPoint = (points: readonly MeasurementPoint[], time: number | undefined) =>
  time === undefined ? undefined : points.find(({ Timestamp }) => Timestamp === time);

/** The selected measurement, and how it came to be selected. */
export function useSelectedPoint(
  selection: ChartSelection,
  points: readonly MeasurementPoint[],
): Selection {
  const state = useReactiveStoreSelector(selection, (it) => it);
  return { ...state, point: state.point ?? points.at(-1) };
}

/** The pointer moved to a point. */
export function pointAt(selection: ChartSelection, point: MeasurementPoint | undefined) {
  selection.set((state) =>
    state.isPointed && (state.isPinned || state.point === point)
      ? state
      : { ...state, isPointed: true, point: state.isPinned ? state.point : point },
  );
}

/** The pointer is gone. What a finger chose is kept: only without the finger can one read it. */
export function leaveChart(selection: ChartSelection, isTouch: boolean) {
  selection.set((state) => ({
    ...state,
    isPointed: false,
    point: state.isPinned || isTouch ? state.point : undefined,
  }));
}

export function togglePin(selection: ChartSelection, point: MeasurementPoint | undefined) {
  selection.set((state) => ({ ...state, isPinned: !state.isPinned, point }));
}

export function unpin(selection: ChartSelection, isTouch: boolean) {
  selection.set((state) => ({ ...state, isPinned: false }));
  leaveChart(selection, isTouch);
}

/** The point nearest in time. */
export function findNearestPoint(
  points: readonly MeasurementPoint[],
  time: number,
): MeasurementPoint | undefined {
  let [first, last] = [0, points.length - 1];
  while (last - first > 1) {
    const middle = Math.floor((first + last) / 2);
    if ((points[middle]?.Timestamp ?? 0) < time) first = middle;
    else last = middle;
  }
  const [before, after] = [points[first], points[last]];
  if (!before || !after) return before ?? after;
  return time - before.Timestamp < after.Timestamp - time ? before : after;
}
