import clsx from 'clsx';
import { memo, type ReactNode } from 'react';
import { type ColumnDefinition, getColumnKey, getColumnWidths } from './columns.ts';
import { TableBodyCell } from './TableBodyCell.tsx';
import styles from './table-body-cell.module.css';

interface TableDataCellsProps<Item> {
  item: Item;
  columns: readonly ColumnDefinition<Item>[];
  /** What all cells of the row look like. */
  className: string;
}

/** What a row shows of its item. It is drawn anew only when one of these is another. */
export const TableDataCells = memo(function TableDataCells<Item>({
  item,
  columns,
  className,
}: TableDataCellsProps<Item>) {
  return columns.map((column, index) => (
    <TableBodyCell
      key={getColumnKey(column, index)}
      isRowHeader={column.isRowHeader}
      className={clsx(className, column.maxWidth && styles['body-cell-limited'])}
      style={getColumnWidths(column)}
    >
      {column.cell(item)}
    </TableBodyCell>
  ));
}) as <Item>(props: TableDataCellsProps<Item>) => ReactNode;
