import clsx from 'clsx';
import { memo, type ReactNode } from 'react';
import { type ColumnDefinition, getColumnKey, getColumnWidths } from './columns.ts';
import type { CellEditing, CellId } from './editing/cell-editing.ts';
import { EditableBodyCell } from './editing/EditableBodyCell.tsx';
import { StickyBodyCell } from './sticky-columns/StickyBodyCell.tsx';
import type { StickyColumns } from './sticky-columns/use-sticky-columns.ts';
import type { TableProps } from './Table.tsx';
import { TableBodyCell } from './TableBodyCell.tsx';
import styles from './table-body-cell.module.css';

/** What cells may do beyond showing something. Most tables have none of it. */
export interface CellFeatures<Item> {
  /** The headings alone say how wide the columns are. */
  resizableColumns: boolean | undefined;
  stickyColumns: StickyColumns | undefined;
  editing: CellEditing<Item> | undefined;
  ariaLabels: TableProps<Item>['ariaLabels'];
}

interface TableDataCellsProps<Item> {
  item: Item;
  columns: readonly ColumnDefinition<Item>[];
  /** What all cells of the row look like. */
  className: string;
  features?: CellFeatures<Item>;
  /** Only for cells that can be edited. */
  rowKey?: CellId['row'];
}

/** What a row shows of its item. It is drawn anew only when one of these is another. */
export const TableDataCells = memo(function TableDataCells<Item>({
  item,
  columns,
  className,
  features,
  rowKey,
}: TableDataCellsProps<Item>) {
  return columns.map((column, index) => {
    const columnKey = getColumnKey(column, index);
    const isLimited = features?.resizableColumns || column.maxWidth;
    const cell = {
      isRowHeader: column.isRowHeader,
      className: clsx(className, isLimited && styles['body-cell-limited']),
      style: features?.resizableColumns ? undefined : getColumnWidths(column),
    };
    const { editing, stickyColumns, ariaLabels } = features ?? {};
    const { editConfig } = column;
    if (editing && editConfig && rowKey !== undefined) {
      return (
        <EditableBodyCell
          key={columnKey}
          {...cell}
          {...{ item, column, editConfig, editing, stickyColumns, ariaLabels }}
          cell={{ row: rowKey, column: columnKey }}
        />
      );
    }
    if (stickyColumns) {
      return (
        <StickyBodyCell key={columnKey} {...cell} {...{ stickyColumns, columnKey }}>
          {column.cell(item)}
        </StickyBodyCell>
      );
    }
    return (
      <TableBodyCell key={columnKey} {...cell}>
        {column.cell(item)}
      </TableBodyCell>
    );
  });
}) as <Item>(props: TableDataCellsProps<Item>) => ReactNode;
