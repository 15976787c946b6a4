/*
 * Draws the head row of the table: a cell for the selection control or its label if a selection
 * type is set, then one heading per column shown. The same component serves as the real head and
 * as a copy laid over it, and the `copy` prop tells the two apart. Column widths come from a
 * shared hook and are handed to each heading here. A head given a callback reports the id of its
 * focused control, and a copy takes such an id to draw the focus without holding it.
 */
import clsx from 'clsx';
import type { Ref } from 'react';
import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { warnOnce } from '../../foundation/base/warnings.ts';
import { isSameSorting } from '../collection-state/sorting.ts';
import { SelectionControl } from '../selection/SelectionControl.tsx';
import type { Selection } from '../selection/use-selection.ts';
import {
  type ColumnDefinition,
  type ColumnKey,
  getColumnKey,
  SelectionColumnId,
} from './columns.ts';
import type { TableProps } from './Table.tsx';
import type { CellFeatures } from './TableDataCells.tsx';
import { TableHeaderCell } from './TableHeaderCell.tsx';
import { TableHeaderCellShell } from './TableHeaderCellShell.tsx';
import styles from './table-header-cell.module.css';
import { useColumnWidths } from './widths/column-widths.tsx';

export interface TableHeadProps<Item> extends TableProps<Item> {
  /**
   * The columns shown, in their order. The inherited `columnDefinitions` is a list of its own,
   * read here only to check the sorting comparator.
   */
  columns: readonly ColumnDefinition<Item>[];
  selection: Selection<Item>;
  features: CellFeatures<Item> | undefined;
  variant: NonNullable<TableProps<Item>['variant']>;
  /** In px; missing until it has been measured. */
  containerWidth: number | undefined;
  rowRef?: Ref<HTMLTableRowElement>;
  /** A copy lies over it. */
  isHidden?: boolean;
  /** Hears which control has the focus. */
  onFocusedComponentChange?: (focusId: string | null) => void;
  /** Set in a copy, which nobody reaches by key: it draws the focus of the real one. */
  copy?: { focusedComponent: string | null; isStuck: boolean };
}

export function TableHead<Item>(props: TableHeadProps<Item>) {
  const { columns, selection, features, containerWidth, copy, ...table } = props;
  const { selectionType, ariaLabels, onFocusedComponentChange: onFocusChange } = table;
  const stickyColumns = features?.stickyColumns;
  // The total decides the last column's width: with a total of 600 in a container of 800 px it
  // gets 'auto', while at 600 in 600 it keeps its own, as it does until the container has been
  // measured.
  const { totalWidth, columnWidths } = useColumnWidths();
  warnOfUnknownComparator(table);

  /** The last column takes what the others leave. */
  const getWidth = (key: ColumnKey, index: number) =>
    index === columns.length - 1 && containerWidth !== undefined && containerWidth > totalWidth
      ? 'auto'
      : columnWidths.get(key);
  const look = clsx(
    styles[`header-cell-variant-${table.variant}`],
    table.stripedRows && styles['has-striped-rows'],
    isVisualRefreshTheme() && styles['is-visual-refresh'],
    table.isHidden && styles['header-cell-hidden'],
    copy && styles['header-cell-sticky'],
    copy?.isStuck && styles['header-cell-stuck'],
  );
  // Focus and blur events bubble in React, so one pair of handlers on the row hears all of its
  // controls. Moving from one control to the next reports null first and then the new id.
  return (
    <thead className={table.isHidden ? undefined : styles['thead-active']}>
      <tr
        ref={table.rowRef}
        data-selection-item={copy ? undefined : 'all'}
        aria-rowindex={1}
        onFocus={onFocusChange && (({ target }) => onFocusChange(findFocusId(target) ?? null))}
        onBlur={onFocusChange && (() => onFocusChange(null))}
      >
        {selectionType && (
          <TableHeaderCellShell
            {...{ stickyColumns }}
            isCopy={!!copy}
            columnKey={SelectionColumnId}
            className={clsx(look, styles['selection-control'], styles['selection-control-header'])}
          >
            {selectionType === 'multi' ? (
              <SelectionControl
                {...selection.getSelectAllProps()}
                {...(copy && { tabIndex: -1, focusedComponent: copy.focusedComponent })}
                onShiftToggle={selection.updateShiftToggle}
              />
            ) : (
              <ScreenReaderText>{ariaLabels?.selectionGroupLabel}</ScreenReaderText>
            )}
          </TableHeaderCellShell>
        )}
        {columns.map((column, index) => {
          // The same key finds the width and names the heading's element in the shell, so both
          // must use `getColumnKey` with the same index. A column without an id goes by its
          // position.
          const columnKey = getColumnKey(column, index);
          return (
            <TableHeaderCell
              key={columnKey}
              {...table}
              {...{ column, columnKey, copy, stickyColumns }}
              className={look}
              width={getWidth(columnKey, index)}
            />
          );
        })}
      </tr>
    </thead>
  );
}

/** The id by which the two heads know their controls. */
export function findFocusId(element: Element): string | undefined {
  // The search starts at the element itself and goes up, so focus on something nested still finds
  // its control. Outside of any control it gives undefined, which the row reports as null.
  return element.closest<HTMLElement>('[data-focus-id]')?.dataset.focusId;
}

/** Such a column would never be recognised as the sorted one. */
function warnOfUnknownComparator<Item>({
  columnDefinitions,
  sortingColumn,
}: Pick<TableProps<Item>, 'columnDefinitions' | 'sortingColumn'>) {
  // Sorting by a field alone has no comparator that could go missing, so it passes unchecked.
  if (!sortingColumn?.sortingComparator) return;
  // All definitions are searched, not just the columns shown: a sorted column that is merely
  // hidden raises no warning.
  if (columnDefinitions.some((it) => isSameSorting(it, sortingColumn))) return;
  warnOnce(
    'Table',
    'Currently active sorting comparator was not found in any columns. Make sure to provide the same comparator function instance on each render.',
  );
}
