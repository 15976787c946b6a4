/*
 * Lets one row at a time be taken by key or pointer and reports where it lands. Both ways go
 * through start, moveTo and end, which share the current drag in a ref for event handlers and in
 * state for rendering. One abort signal for each drag ends its listeners and its animation loop.
 * The children of the list must stand in the order of the ids, because places are used as indexes
 * into both.
 */
import {
  type KeyboardEvent as ReactKeyboardEvent,
  type PointerEvent as ReactPointerEvent,
  type RefObject,
  useEffect,
  useRef,
  useState,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { listClippingAncestors, scrollIntoViewNearest } from '../../foundation/base/elements.ts';
import { findNearestRow, listRowShifts, type RowPlace } from './row-places.ts';
import type { DragAnnouncements } from './use-drag-announcements.ts';

interface Drag {
  id: string;
  by: 'pointer' | 'keyboard';
  /** Places in the list. */
  from: number;
  /**
   * The place that the row would take if it were dropped now; equal to from at the start.
   */
  to: number;
  /** Where the rows stood at the start. */
  rows: readonly RowPlace[];
}

interface ReorderOptions {
  list: RefObject<HTMLElement | null>;
  /** Follows the pointer. */
  overlay: RefObject<HTMLElement | null>;
  announcements: DragAnnouncements;
  /** Of the rows, from top to bottom. */
  ids: readonly string[];
  /** The row has been dropped on the place of another. */
  onMove: (movedId: string, targetId: string) => void;
}

/** Moves the rows of a list, one at a time. Nothing changes before the row is dropped. */
export function useDragAndDropReorder(options: ReorderOptions) {
  const { list } = options;
  const [drag, setDrag] = useState<Drag>();
  // Events come faster than renders.
  const current = useRef<Drag>(undefined);
  const stopListening = useRef<() => void>(undefined);
  // When the list goes away in the middle of a drag, the abort removes the document listeners and
  // stops the frames.
  useEffect(() => () => stopListening.current?.(), []);

  // The ref comes first and at once, so a second event before the next render already sees the new
  // place.
  const update = (next: Drag | undefined) => {
    current.current = next;
    setDrag(next);
  };
  const start = (id: string, by: Drag['by']): AbortSignal => {
    stopListening.current?.();
    const listening = new AbortController();
    const { signal } = listening;
    stopListening.current = () => listening.abort();
    const from = options.ids.indexOf(id);
    update({ id, by, from, to: from, rows: measureRows(list.current) });
    options.announcements.onDragStart(from);
    addEventListener('resize', cancel, { signal });
    document.addEventListener('visibilitychange', cancel, { signal });
    // Before anything else: a dialog around the list would close by the Escape key.
    document.addEventListener('keydown', handleKey, { signal, capture: true });
    // For further listeners of the same drag, which then end with it.
    return signal;
  };
  const moveTo = useLatestCallback((to: number) => {
    const { current: moved } = current;
    // Pointer drags call this on every frame, so an unchanged place must not be announced again.
    // Places beyond the ends are ignored, not wrapped around.
    if (!moved || to === moved.to || to < 0 || to >= moved.rows.length) return;
    update({ ...moved, to });
    options.announcements.onDragOver(moved.from, to);
  });
  const end = useLatestCallback((isDropped: boolean) => {
    // Read before it is cleared. A second call finds nothing and stays silent. The listeners go
    // before onMove, so a blur caused by the new order cannot cancel what was dropped.
    const { current: moved } = current;
    stopListening.current?.();
    update(undefined);
    if (!moved) return;
    if (!isDropped) return options.announcements.onDragCancel();
    options.announcements.onDragEnd(moved.from, moved.to);
    // The ids are still in the old order: with Name, Site, State and Power, moving 0 to 2 calls
    // onMove with Name and State. A row dropped on its own place is announced but not moved.
    const target = options.ids[moved.to];
    if (target !== undefined && target !== moved.id) options.onMove(moved.id, target);
  });
  const cancel = useLatestCallback(() => end(false));

  const handleKey = useLatestCallback((press: KeyboardEvent) => {
    const isByKey = current.current?.by === 'keyboard';
    const step = { ArrowUp: -1, ArrowDown: 1 }[press.code];
    const isEnd = press.code === 'Space' || press.code === 'Enter';
    // Escape ends either kind of drag; arrows, Space and Enter count only when it was begun by
    // key.
    if (press.code !== 'Escape' && !(isByKey && (step || isEnd))) return;
    press.preventDefault();
    press.stopPropagation();
    // Of the keys that get here, those without a step are Escape, which cancels, and Space or
    // Enter, which drop.
    if (!step) return end(isEnd);
    moveTo((current.current?.to ?? 0) + step);
    // moveTo has already changed the ref. The rows are only shifted during a drag, so the child at
    // the new place is the one that stood there at the start.
    const target = list.current?.children[current.current?.to ?? 0];
    scrollIntoViewNearest(target);
  });

  const startByKey = (id: string, press: ReactKeyboardEvent<HTMLElement>) => {
    if (current.current || (press.code !== 'Space' && press.code !== 'Enter')) return;
    press.preventDefault();
    const signal = start(id, 'keyboard');
    // Moving the focus away, as Tab does, puts the row back.
    press.currentTarget.addEventListener('blur', cancel, { signal });
  };

  const startByPointer = (id: string, press: ReactPointerEvent<HTMLElement>) => {
    const row = list.current?.children[options.ids.indexOf(id)];
    if (press.button !== 0 || !row || !list.current) return;
    const signal = start(id, 'pointer');
    const box = row.getBoundingClientRect();
    // How far below the top of the row it was gripped. Pressed at 110 on a row whose top is at
    // 100, it keeps 10 px, so a pointer at 180 puts the overlay at 170.
    const hold = press.clientY - box.top;
    let pointerY = press.clientY;

    const follow = () => {
      if (!list.current) return;
      const top = pointerY - hold;
      const { overlay } = options;
      overlay.current?.style.setProperty('inset', `${top}px auto auto ${box.left}px`);
      overlay.current?.style.setProperty('width', `${box.width}px`);
      // Measured anew each time, because scrolling moves the list. With the overlay at 170, the
      // list at 50 and rows of 40, the middle is 140, which is that of the fourth row.
      const listTop = list.current.getBoundingClientRect().top;
      moveTo(findNearestRow(current.current?.rows ?? [], top - listTop + box.height / 2));
    };
    const scrollers = listClippingAncestors(list.current);
    const scroller = scrollers.find((it) => it.scrollHeight > it.clientHeight);
    // Goes on while the pointer rests, so that the list keeps scrolling near an edge. Scrolling
    // comes before follow, which then measures the list where it now is.
    const animate = () => {
      if (signal.aborted) return;
      scroller?.scrollBy(0, getScrollStep(scroller, pointerY));
      follow();
      requestAnimationFrame(animate);
    };
    requestAnimationFrame(animate);
    const move = (event: PointerEvent) => {
      pointerY = event.clientY;
    };
    document.addEventListener('pointermove', move, { signal });
    document.addEventListener('pointerup', drop, { signal });
    document.addEventListener('pointercancel', cancel, { signal });

    function drop(event: PointerEvent) {
      // The pointer may have moved since the last frame, so the place is worked out once more
      // before the end.
      pointerY = event.clientY;
      follow();
      end(true);
    }
  };

  // Four rows of 40 with the first taken to the third place give 80, -40, -40 and 0. Without a
  // drag there are no shifts.
  const shifts = drag && listRowShifts(drag.rows, drag.from, drag.to);
  return { drag, getRowShift: (index: number) => shifts?.[index], startByPointer, startByKey };
}

function measureRows(list: HTMLElement | null): RowPlace[] {
  // Counted from the list and not from the window, so the places hold while it scrolls.
  const top = list?.getBoundingClientRect().top ?? 0;
  return [...(list?.children ?? [])].map((row) => {
    const box = row.getBoundingClientRect();
    return { top: box.top - top, height: box.height };
  });
}

/** In px a frame: near the edge of what scrolls the list goes on. */
function getScrollStep(scroller: Element, pointerY: number): number {
  const edge = 48;
  const { top, bottom } = scroller.getBoundingClientRect();
  // Positive below, negative above. With the bottom at 600 a pointer at 580 is 28 px into the edge
  // and scrolls 7 px; from 48 px on it stays at 12.
  const beyond = Math.max(0, pointerY - bottom + edge) - Math.max(0, top + edge - pointerY);
  return Math.max(-12, Math.min(12, beyond / 4));
}
