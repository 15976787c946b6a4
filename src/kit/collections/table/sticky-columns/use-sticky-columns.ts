/*
 * Measures a table and fills the store from which its cells learn where to stick. Headings
 * register through setCell, and update passes them to the store with the wrapper, the table and
 * the counts. It runs when the columns or counts change, when the wrapper or table changes size,
 * and when the wrapper scrolls. The returned object stays the same while sticky columns are
 * configured, so scrolling by itself gives its users no new object.
 */
import { type RefObject, useLayoutEffect, useMemo, useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import type { ColumnKey } from '../columns.ts';
import { StickyColumnsStore } from './sticky-columns-store.ts';

export interface StickyColumns {
  store: StickyColumnsStore;
  /** Takes the heading of each column: by these they are measured. */
  setCell: (key: ColumnKey, cell: Element | null) => void;
}

interface StickyColumnsOptions {
  wrapperRef: RefObject<HTMLElement | null>;
  tableRef: RefObject<HTMLElement | null>;
  visibleColumns: readonly ColumnKey[];
  stickyColumnsFirst: number;
  stickyColumnsLast: number;
}

/** Keeps the outer columns in place while the others scroll; nothing when none are to stay. */
export function useStickyColumns(options: StickyColumnsOptions): StickyColumns | undefined {
  const { wrapperRef, tableRef, visibleColumns, stickyColumnsFirst, stickyColumnsLast } = options;
  // With 0 first and 0 last there is no store, and both effects below return early.
  const isConfigured = stickyColumnsFirst + stickyColumnsLast > 0;
  // One map for the life of the hook, kept apart from the store so that registered headings
  // outlast it. Changing it causes no render.
  const [cells] = useState(() => new Map<ColumnKey, Element>());
  const columns = useMemo(
    () =>
      isConfigured
        ? {
            store: new StickyColumnsStore(),
            setCell: (key: ColumnKey, cell: Element | null) => {
              // A null cell means that the heading was removed; its entry goes too, so no detached
              // element is measured.
              if (cell) cells.set(key, cell);
              else cells.delete(key);
            },
          }
        : undefined,
    [isConfigured, cells],
  );

  const update = useLatestCallback(() => {
    const [wrapper, table] = [wrapperRef.current, tableRef.current];
    if (!columns || !wrapper || !table) return;
    const counts = { stickyColumnsFirst, stickyColumnsLast };
    columns.store.updateCellStyles({ wrapper, table, cells, visibleColumns, ...counts });
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: what it depends on is what it measures
  useLayoutEffect(update, [visibleColumns, stickyColumnsFirst, stickyColumnsLast, update]);

  useLayoutEffect(() => {
    const [wrapper, table] = [wrapperRef.current, tableRef.current];
    if (!columns || !wrapper || !table) return;
    const observer = new ResizeObserver(update);
    // Both are watched, since the wrapper can change size while the table does not, and the other
    // way round.
    observer.observe(wrapper);
    observer.observe(table);
    wrapper.addEventListener('scroll', update, { passive: true });
    // Keyboard focus scrolls a cell out from under the sticky ones.
    const pad = () => {
      const { scrollPaddingLeft, scrollPaddingRight } = columns.store.get().wrapperState;
      wrapper.style.scrollPaddingInline = `${scrollPaddingLeft}px ${scrollPaddingRight}px`;
    };
    // Applies the padding already in the store, which the effect above has filled by now; the
    // subscription follows later changes.
    pad();
    const unsubscribe = columns.store.subscribe((state) => state.wrapperState, pad);
    return () => {
      observer.disconnect();
      wrapper.removeEventListener('scroll', update);
      unsubscribe();
      // The wrapper can outlive its sticky columns and must not keep their padding.
      wrapper.style.scrollPaddingInline = '';
    };
  }, [columns, wrapperRef, tableRef, update]);

  return columns;
}
