import type { ReactNode } from 'react';
import type { SortingColumn } from '../collection-state/sorting.ts';

/** One column: its heading and what it shows of an item. Those with a sorting field or comparator sort. */
export interface ColumnDefinition<Item> extends SortingColumn<Item> {
  id?: string;
  header?: ReactNode;
  cell: (item: Item) => ReactNode;
  /** Names the heading as the button that sorts. */
  ariaLabel?: (state: { sorted: boolean; descending: boolean; disabled: boolean }) => string;
  /** In px, or any CSS length. */
  width?: number | string;
  minWidth?: number | string;
  maxWidth?: number | string;
  /** Its cells name their rows. */
  isRowHeader?: boolean;
}

/** Says which columns show. The display list also gives their order, and wins. */
export interface ColumnChoice {
  visibleColumns?: readonly string[];
  columnDisplay?: readonly { id: string; visible: boolean }[];
}

export function resolveVisibleColumns<Item>(
  columns: readonly ColumnDefinition<Item>[],
  { visibleColumns, columnDisplay }: ColumnChoice,
): readonly ColumnDefinition<Item>[] {
  if (columnDisplay) {
    return columnDisplay.flatMap(
      ({ id, visible }) => (visible && columns.find((column) => column.id === id)) || [],
    );
  }
  if (visibleColumns) return columns.filter(({ id }) => id && visibleColumns.includes(id));
  return columns;
}

export function getColumnKey<Item>(column: ColumnDefinition<Item>, index: number): string | number {
  return column.id || index;
}

/** The widths as a style. A column without any gets none, which saves much in a table of many cells. */
export function getColumnWidths<Item>({ width, minWidth, maxWidth }: ColumnDefinition<Item>) {
  const hasWidth = (width ?? minWidth ?? maxWidth) !== undefined;
  return hasWidth ? { width, minWidth, maxWidth } : undefined;
}
