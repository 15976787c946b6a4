import { type RefObject, useLayoutEffect, useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';

interface SyncedTable {
  wrapperRef: RefObject<HTMLElement | null>;
  tableRef: RefObject<HTMLElement | null>;
  headRowRef: RefObject<HTMLTableRowElement | null>;
  /** Those that are shown. */
  columns: readonly unknown[];
}

/** Gives the copy of a head row the widths of the real one, and lays the copy over it. */
export function useStickyHeaderSync(
  { wrapperRef, tableRef, headRowRef, columns }: SyncedTable,
  copyTable: RefObject<HTMLElement | null>,
  copyRow: RefObject<HTMLTableRowElement | null>,
) {
  const sync = useLatestCallback(() => {
    const [wrapper, table, row] = [wrapperRef.current, tableRef.current, headRowRef.current];
    if (!wrapper || !table || !row || !copyTable.current || !copyRow.current) return;
    const widths = [...row.cells].map((cell) =>
      cell.style.width === 'auto' ? 'auto' : `${cell.getBoundingClientRect().width}px`,
    );
    const tableWidth = table.getBoundingClientRect().width;
    const { height } = row.getBoundingClientRect();
    [...copyRow.current.cells].forEach((cell, index) => {
      cell.style.width = widths[index] ?? '';
    });
    copyTable.current.style.width = `${tableWidth}px`;
    wrapper.style.marginTop = `${-height}px`;
  });

  // The table stands after the copy: its elements are there only from the second pass on.
  const [isReady, setIsReady] = useState(false);
  useLayoutEffect(() => setIsReady(true), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other columns have other cells
  useLayoutEffect(() => {
    const [wrapper, row] = [wrapperRef.current, headRowRef.current];
    if (!isReady || !wrapper || !row) return;
    sync();
    // A cell may change while the row stays as wide as it is.
    const observer = new ResizeObserver(sync);
    for (const cell of row.cells) observer.observe(cell);
    return () => {
      observer.disconnect();
      wrapper.style.marginTop = '';
    };
  }, [isReady, columns, wrapperRef, headRowRef, sync]);
}
