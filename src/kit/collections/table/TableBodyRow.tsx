/*
 * Draws one item as a table row: a selection cell if items can be selected, then the data cells.
 * The class names that depend on the row's place, its selection and that of its neighbours are
 * worked out once and given to every cell. Clicks and context menus are heard on the row and
 * passed to the owner with the item and its index, after those that do not count for the row are
 * sorted out.
 */
import clsx from 'clsx';
import type { FocusEventHandler, MouseEvent } from 'react';
import { emitCancelableEvent, emitEvent } from '../../foundation/base/events.ts';
import { endsTextMarking, isPressInside } from '../../foundation/base/presses.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { SelectionControl } from '../selection/SelectionControl.tsx';
import type { Selection } from '../selection/use-selection.ts';
import { type ColumnDefinition, SelectionColumnId } from './columns.ts';
import { StickyBodyCell } from './sticky-columns/StickyBodyCell.tsx';
import type { StickyColumns } from './sticky-columns/use-sticky-columns.ts';
import type { TableProps } from './Table.tsx';
import { TableBodyCell, type TableBodyCellProps } from './TableBodyCell.tsx';
import { type CellFeatures, TableDataCells } from './TableDataCells.tsx';
import styles from './table-body-cell.module.css';

interface TableBodyRowProps<Item> {
  table: Omit<TableProps<Item>, 'columnDefinitions'> & { hasFooter: boolean };
  columns: readonly ColumnDefinition<Item>[];
  selection: Selection<Item>;
  item: Item;
  /** On the page shown. */
  index: number;
  /**
   * The tracking key as text, or the index when there is none. It goes on to the data cells just
   * when the table has editing.
   */
  rowKey: string | number;
  features: CellFeatures<Item> | undefined;
  onFocus: FocusEventHandler<HTMLTableRowElement> | undefined;
  isSelected: boolean;
  isPreviousSelected: boolean;
  isNextSelected: boolean;
}

export function TableBodyRow<Item>(props: TableBodyRowProps<Item>) {
  const { table, columns, selection, item, index, isSelected, features } = props;
  // The head row counts as row 1 for assistive technology, so one is added to the place of the
  // item: with a first index of 21 the top row of the page is row 22. Without a first index the
  // attribute is left out.
  const { firstIndex, selectionType, wrapLines, stripedRows, onRowClick, onRowContextMenu } = table;
  // These go on the cells and not on the row. Shading takes the odd indexes, so of rows 0, 1 and 2
  // the middle one is shaded.
  const look = clsx(
    index === 0 && styles['body-cell-first-row'],
    index === table.items.length - 1 && styles['body-cell-last-row'],
    stripedRows && styles['has-striped-rows'],
    selectionType && styles['has-selection'],
    table.hasFooter && styles['has-footer'],
    isVisualRefreshTheme() && styles['is-visual-refresh'],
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
      className={clsx(styles.row, isSelected && styles['row-selected'])}
      onFocus={props.onFocus}
      onClick={
        onRowClick &&
        ((click) => {
          // A press in the selection cell already selects the item, so it must not count as a
          // click on the row too.
          const isOnRow = isPressInside(click) && !isInSelectionCell(click);
          // Marking text with the mouse also ends in a click, which would otherwise open or select
          // something while the user just wants to copy.
          if (isOnRow && !endsTextMarking(click)) emitEvent(onRowClick, detail);
        })
      }
      onContextMenu={
        onRowContextMenu &&
        ((click) => {
          // Unlike a click, a context menu counts in the selection cell as well.
          if (!isPressInside(click)) return;
          const { clientX, clientY } = click;
          // The browser's event goes along, so that preventing the table's event can also hold
          // back the browser's menu.
          emitCancelableEvent(onRowContextMenu, { ...detail, clientX, clientY }, click);
        })
      }
    >
      {selectionType && (
        <SelectionCell
          stickyColumns={features?.stickyColumns}
          className={clsx(look, styles['selection-control'])}
        >
          <SelectionControl
            {...selection.getItemSelectionProps(item)}
            onShiftToggle={selection.updateShiftToggle}
          />
        </SelectionCell>
      )}
      <TableDataCells
        item={item}
        columns={columns}
        className={clsx(look, wrapLines && styles['body-cell-wrap'])}
        features={features}
        rowKey={features?.editing && props.rowKey}
      />
    </tr>
  );
}

/**
 * Selection has no column definition, so when columns stick, its cell registers under a reserved
 * column id. Without sticky columns the plain cell is enough.
 */
function SelectionCell({
  stickyColumns,
  ...cell
}: TableBodyCellProps & { stickyColumns: StickyColumns | undefined }) {
  if (!stickyColumns) return <TableBodyCell {...cell} />;
  return <StickyBodyCell {...cell} stickyColumns={stickyColumns} columnKey={SelectionColumnId} />;
}

/**
 * The target may be the box, its label or the space around them, so the search goes up to the
 * nearest cell and looks at the class given to it above.
 */
function isInSelectionCell({ target }: MouseEvent): boolean {
  const cell = (target as Element).closest('td, th');
  return !!cell?.matches(`.${styles['selection-control']}`);
}
