import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { SortingColumn, SortingState } from '../collection-state/sorting.ts';
import type { CollectionHandle } from '../collection-state/use-collection-state.ts';
import type { SelectionLabels, SelectionProps } from '../selection/use-selection.ts';
import type { CollectionTools } from './CollectionToolsHeader.tsx';
import type { ColumnChoice, ColumnDefinition } from './columns.ts';
import type { ShownItems } from './ShownItemsAnnouncer.tsx';
import { TableCore } from './TableCore.tsx';

export interface TableHandle extends CollectionHandle {
  /** Closes an open editor and drops what was typed in it. */
  cancelEdit(): void;
}

interface RowDetail<Item> {
  /** From 0, on the page shown. */
  rowIndex: number;
  item: Item;
}

export interface TableProps<Item>
  extends BaseComponentProps,
    CollectionTools,
    ColumnChoice,
    SelectionProps<Item>,
    ShownItems {
  items: readonly Item[];
  /** Rows are drawn anew only when their item or this list is another object. */
  columnDefinitions: readonly ColumnDefinition<Item>[];
  variant?: 'container' | 'embedded' | 'borderless' | 'stacked' | 'full-page';
  footer?: ReactNode;
  /** Stands in place of the rows when there are none. */
  empty?: ReactNode;
  loading?: boolean;
  loadingText?: string;
  /** The column that the items are sorted by, or a copy of it. */
  sortingColumn?: SortingColumn<Item>;
  sortingDescending?: boolean;
  sortingDisabled?: boolean;
  onSortingChange?: ComponentEventHandler<SortingState<Item>>;
  /** Long texts go on in a further line; otherwise they are cut off. */
  wrapLines?: boolean;
  stripedRows?: boolean;
  contentDensity?: 'comfortable' | 'compact';
  /** The headings stay on screen, with the tools over them. */
  stickyHeader?: boolean;
  /** In px, in place of what the page frame covers. */
  stickyHeaderVerticalOffset?: number;
  /** How many columns stay in place at each side while the others scroll. */
  stickyColumns?: { first?: number; last?: number };
  /** The user can draw the edges of the columns. Their widths are then numbers. */
  resizableColumns?: boolean;
  /** Tells the widths of all columns, also of those that are hidden, in px. */
  onColumnWidthsChange?: ComponentEventHandler<{ widths: readonly number[] }>;
  /** Saves what was entered into a cell; the editor stays open until that has succeeded. */
  submitEdit?: (item: Item, column: ColumnDefinition<Item>, value: unknown) => Promise<void> | void;
  /** An editor is about to close, saved or not. Preventing it keeps it open. */
  onEditCancel?: ComponentEventHandler;
  onRowClick?: ComponentEventHandler<RowDetail<Item>>;
  /** Preventing it keeps the browser's own menu away. */
  onRowContextMenu?: ComponentEventHandler<RowDetail<Item> & { clientX: number; clientY: number }>;
  ariaLabels?: SelectionLabels<Item> & EditLabels<Item> & TableLabels;
  ref?: Ref<TableHandle> | Ref<CollectionHandle>;
}

interface TableLabels {
  tableLabel?: string;
  /** Says what the edge of a column is: "resize handle". */
  resizerRoleDescription?: string;
}

interface EditLabels<Item> {
  /** Names the button that opens the editor of a cell, and the editor. */
  activateEditLabel?: (column: ColumnDefinition<Item>, item: Item) => string;
  cancelEditLabel?: (column: ColumnDefinition<Item>) => string;
  submitEditLabel?: (column: ColumnDefinition<Item>) => string;
  submittingEditText?: (column: ColumnDefinition<Item>) => string;
  successfulEditLabel?: (column: ColumnDefinition<Item>) => string;
}

/** Items in rows, with tools over them to search, sort, page and select. */
export function Table<Item>(props: TableProps<Item>) {
  const base = usePublicComponent('Table');
  return <TableCore {...props} {...base} />;
}
