/*
 * Turns one cell's entry in the sticky columns store into class names and left and right offsets.
 * The values for rendering are read once and returned; later ones go straight to the element,
 * through a subscription that the ref opens when the cell is attached. Both ways use the same two
 * helpers, so they agree on how a state looks. Without columns, or with no entry for the key,
 * there are no classes and no offsets.
 */
import { type CSSProperties, type RefCallback, useCallback } from 'react';
import type { ColumnKey } from '../columns.ts';
import styles from './sticky-cell.module.css';
import type { StickyCellState } from './sticky-columns-store.ts';
import type { StickyColumns } from './use-sticky-columns.ts';

interface StickyCellStyles {
  ref: RefCallback<HTMLElement>;
  className: string;
  style: CSSProperties;
}

/** What makes a cell stick. It follows the store by itself, without the cell being drawn again. */
export function useStickyCellStyles(
  columns: StickyColumns | undefined,
  columnKey: ColumnKey,
): StickyCellStyles {
  const ref = useCallback(
    (cell: HTMLElement | null) => {
      if (!cell || !columns) return;
      const { store } = columns;
      // The state whose classes the element has now. The listener takes off just these, so classes
      // from elsewhere stay.
      let shown = store.get().cellState.get(columnKey);
      // React runs the function a ref returns as its cleanup, so the subscription ends when the
      // cell goes or the key changes.
      return store.subscribe(
        (state) => state.cellState.get(columnKey),
        (state) => {
          cell.classList.remove(...getCellStickyClasses(shown));
          shown = state.cellState.get(columnKey);
          cell.classList.add(...getCellStickyClasses(shown));
          const { left, right } = getCellOffsets(shown);
          // An empty string removes the inline property, so a cell that stops sticking keeps no
          // old offset.
          cell.style.left = left ?? '';
          cell.style.right = right ?? '';
        },
      );
    },
    [columns, columnKey],
  );
  const state = columns?.store.get().cellState.get(columnKey);
  return { ref, className: getCellStickyClasses(state).join(' '), style: getCellOffsets(state) };
}

function getCellStickyClasses(state: StickyCellState | undefined): string[] {
  if (!state) return [];
  const { padLeft, lastLeft, lastRight } = state;
  const keys = [
    'sticky-cell',
    padLeft && 'sticky-cell-pad-left',
    lastLeft && 'sticky-cell-last-left',
    lastRight && 'sticky-cell-last-right',
  ];
  // Drops flags that are off and names the stylesheet lacks; classList.add would throw on an empty
  // name.
  return keys.flatMap((key) => (key && styles[key]) || []);
}

function getCellOffsets(state: StickyCellState | undefined) {
  // Zero is a real offset: 0 gives "0px", and only undefined leaves the side unset.
  const toLength = (px: number | undefined) => (px === undefined ? undefined : `${px}px`);
  return { left: toLength(state?.offset.left), right: toLength(state?.offset.right) };
}
