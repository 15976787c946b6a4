/*
 * Renders the `th` that column headings and the selection cell share. The element of a real
 * heading is registered under its column key with the column widths and, if there are any, with
 * the sticky columns; a copy registers nowhere.
 */
import clsx from 'clsx';
import { type CSSProperties, type ReactNode, useCallback } from 'react';
import { combineRefs } from '../../foundation/base/refs.ts';
import type { ColumnKey } from './columns.ts';
import { useStickyCellStyles } from './sticky-columns/use-sticky-cell-styles.ts';
import type { StickyColumns } from './sticky-columns/use-sticky-columns.ts';
import styles from './table-header-cell.module.css';
import { useColumnWidths } from './widths/column-widths.tsx';

interface TableHeaderCellShellProps {
  columnKey: ColumnKey;
  stickyColumns: StickyColumns | undefined;
  /** Only the real heading says how wide its column is. */
  isCopy: boolean;
  className?: string;
  style?: CSSProperties;
  /** Missing when the column can't be sorted by. */
  sortingStatus?: 'sortable' | 'ascending' | 'descending';
  children: ReactNode;
}

/** A cell of the head row, for a column as for the selection. */
export function TableHeaderCellShell(props: TableHeaderCellShellProps) {
  const { columnKey, stickyColumns, isCopy, className, style, sortingStatus, children } = props;
  const sticky = useStickyCellStyles(stickyColumns, columnKey);
  const { setCell } = useColumnWidths();
  const measure = useCallback(
    (cell: HTMLElement | null) => {
      // A copy has the same column key as the real heading, so registering it would put two
      // elements forward for one column.
      if (isCopy) return;
      setCell(columnKey, cell);
      stickyColumns?.setCell(columnKey, cell);
    },
    [isCopy, columnKey, setCell, stickyColumns],
  );
  // The sticky styles come last and win over the same property in `style`. ARIA has no 'sortable',
  // so that status is given as 'none'; without a status the attribute is left out.
  return (
    <th
      ref={combineRefs(sticky.ref, measure)}
      scope="col"
      aria-sort={sortingStatus === 'sortable' ? 'none' : sortingStatus}
      style={{ ...style, ...sticky.style }}
      className={clsx(styles['header-cell'], className, sticky.className)}
    >
      {children}
    </th>
  );
}
