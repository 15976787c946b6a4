import clsx from 'clsx';
import type { ColumnKey } from '../columns.ts';
import { TableBodyCell, type TableBodyCellProps } from '../TableBodyCell.tsx';
import { useStickyCellStyles } from './use-sticky-cell-styles.ts';
import type { StickyColumns } from './use-sticky-columns.ts';

interface StickyBodyCellProps extends TableBodyCellProps {
  stickyColumns: StickyColumns | undefined;
  columnKey: ColumnKey;
}

/** A cell of a table with columns that stick; of one of them or of another. */
export function StickyBodyCell({ stickyColumns, columnKey, ...cell }: StickyBodyCellProps) {
  const { ref, className, style } = useStickyCellStyles(stickyColumns, columnKey);
  return (
    <TableBodyCell
      {...cell}
      ref={ref}
      className={clsx(cell.className, className)}
      style={{ ...cell.style, ...style }}
    />
  );
}
