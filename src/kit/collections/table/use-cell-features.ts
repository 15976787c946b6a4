/*
 * Gathers what the cells of a table need for resizing, sticking and editing. The column keys, led
 * by the selection column if there is one, go to the sticky columns hook; its result joins the
 * other options in one memoized object. That object is undefined when none of the three is in use,
 * and otherwise stays the same until one of its inputs changes. The editing state is returned
 * beside it in either case.
 */
import { type RefObject, useMemo } from 'react';
import {
  type ColumnDefinition,
  type ColumnKey,
  getColumnKey,
  SelectionColumnId,
} from './columns.ts';
import { type CellEditing, useCellEditing } from './editing/cell-editing.ts';
import { useStickyColumns } from './sticky-columns/use-sticky-columns.ts';
import type { TableProps } from './Table.tsx';
import type { CellFeatures } from './TableDataCells.tsx';

interface TableElements {
  wrapperRef: RefObject<HTMLElement | null>;
  tableRef: RefObject<HTMLElement | null>;
}

/** What the cells of a table can do; nothing at all in most tables, whose rows then stay as light. */
export function useCellFeatures<Item>(
  table: TableProps<Item>,
  columns: readonly ColumnDefinition<Item>[],
  elements: TableElements,
): { features: CellFeatures<Item> | undefined; editing: CellEditing<Item> } {
  const { resizableColumns, ariaLabels } = table;
  const hasSelection = !!table.selectionType;
  const { first = 0, last = 0 } = table.stickyColumns ?? {};
  const visibleColumns = useMemo((): ColumnKey[] => {
    const keys = columns.map(getColumnKey);
    return hasSelection ? [SelectionColumnId, ...keys] : keys;
  }, [columns, hasSelection]);
  // With a selection, 2 first columns become 3. With 0 the count stays 0, so the selection does
  // not stick by itself.
  const stickyColumns = useStickyColumns({
    ...elements,
    visibleColumns,
    // The selection stays with the first columns.
    stickyColumnsFirst: first && hasSelection ? first + 1 : first,
    stickyColumnsLast: last,
  });

  const editing = useCellEditing(table);
  const isEditable = isEditableTable(table);
  // Only editable tables pass the labels on. Elsewhere an owner who makes a new labels object on
  // each render would needlessly renew the features.
  const labels = isEditable ? ariaLabels : undefined;
  const features = useMemo(
    () =>
      resizableColumns || stickyColumns || isEditable
        ? {
            ...{ resizableColumns, stickyColumns },
            editing: isEditable ? editing : undefined,
            ariaLabels: labels,
          }
        : undefined,
    [resizableColumns, stickyColumns, isEditable, editing, labels],
  );
  return { features, editing };
}

export function isEditableTable<Item>({ columnDefinitions }: TableProps<Item>): boolean {
  // One column with an editConfig is enough, even if that column is not shown at the moment.
  return columnDefinitions.some((it) => it.editConfig);
}
