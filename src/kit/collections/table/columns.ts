import type { ReactNode } from 'react';
import type { SortingColumn } from '../collection-state/sorting.ts';

/** Stands for the column of the selection controls; no other column's key can be the same. */
export const SelectionColumnId = Symbol('selection');

export type ColumnKey = string | number | typeof SelectionColumnId;

/** Lets the user edit the cells of a column in place. */
export interface EditConfig<Item> {
  /** The control. It shows the item's own value until there is a current one. */
  editingCell: (item: Item, edit: EditedValue) => ReactNode;
  /** Says what is wrong with the value, if anything. */
  validation?: (item: Item, value: EditedValue['currentValue']) => string | undefined;
  /** Labels the control, unseen. */
  ariaLabel?: string;
  constraintText?: ReactNode;
  errorIconAriaLabel?: string;
  /** Names the pencil in the heading. */
  editIconAriaLabel?: string;
}

interface EditedValue {
  /** What the user has entered; missing as long as that is nothing. */
  // biome-ignore lint/suspicious/noExplicitAny: each column has its own kind of value
  currentValue: any;
  setValue: (value: unknown) => void;
}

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
  editConfig?: EditConfig<Item>;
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
