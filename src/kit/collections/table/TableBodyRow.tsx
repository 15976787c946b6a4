import clsx from 'clsx';
import type { MouseEvent } from 'react';
import { emitCancelableEvent, emitEvent } from '../../foundation/base/events.ts';
import { SelectionControl } from '../selection/SelectionControl.tsx';
import type { Selection } from '../selection/use-selection.ts';
import type { ColumnDefinition } from './columns.ts';
import type { TableProps } from './Table.tsx';
import { TableBodyCell } from './TableBodyCell.tsx';
import { TableDataCells } from './TableDataCells.tsx';
import styles from './table-body-cell.module.css';

interface TableBodyRowProps<Item> {
  table: Omit<TableProps<Item>, 'columnDefinitions'>;
  columns: readonly ColumnDefinition<Item>[];
  selection: Selection<Item>;
  item: Item;
  /** On the page shown. */
  index: number;
  isSelected: boolean;
  isPreviousSelected: boolean;
  isNextSelected: boolean;
}

export function TableBodyRow<Item>(props: TableBodyRowProps<Item>) {
  const { table, columns, selection, item, index, isSelected } = props;
  const { firstIndex, selectionType, wrapLines, stripedRows, onRowClick, onRowContextMenu } = table;
  const look = clsx(
    isSelected && styles['body-cell-selected'],
    props.isPreviousSelected && styles['body-cell-prev-selected'],
    props.isNextSelected && styles['body-cell-next-selected'],
    stripedRows && index % 2 === 1 && styles['body-cell-shaded'],
  );
  const detail = { rowIndex: index, item };
  return (
    <tr
      data-selection-item="item"
      aria-rowindex={firstIndex === undefined ? undefined : firstIndex + index + 1}
      className={styles.row}
      onClick={
        onRowClick && ((click) => !isInSelectionCell(click) && emitEvent(onRowClick, detail))
      }
      onContextMenu={
        onRowContextMenu &&
        ((click) => {
          const { clientX, clientY } = click;
          emitCancelableEvent(onRowContextMenu, { ...detail, clientX, clientY }, click);
        })
      }
    >
      {selectionType && (
        <TableBodyCell className={clsx(look, styles['selection-control'])}>
          <SelectionControl
            {...selection.getItemSelectionProps(item)}
            onShiftToggle={selection.updateShiftToggle}
          />
        </TableBodyCell>
      )}
      <TableDataCells
        item={item}
        columns={columns}
        className={clsx(look, wrapLines && styles['body-cell-wrap'])}
      />
    </tr>
  );
}

function isInSelectionCell({ target }: MouseEvent): boolean {
  const cell = (target as Element).closest('td, th');
  return !!cell?.matches(`.${styles['selection-control']}`);
}
