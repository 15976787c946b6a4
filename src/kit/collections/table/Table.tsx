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
import { TableCore } from './TableCore.tsx';

interface RowDetail<Item> {
  /** From 0, on the page shown. */
  rowIndex: number;
  item: Item;
}

export interface TableProps<Item>
  extends BaseComponentProps,
    CollectionTools,
    ColumnChoice,
    SelectionProps<Item> {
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
  onRowClick?: ComponentEventHandler<RowDetail<Item>>;
  /** Preventing it keeps the browser's own menu away. */
  onRowContextMenu?: ComponentEventHandler<RowDetail<Item> & { clientX: number; clientY: number }>;
  ariaLabels?: SelectionLabels<Item> & { tableLabel?: string };
  /** Of all pages together. */
  totalItemsCount?: number;
  /** The place of the first item shown among all, from 1. */
  firstIndex?: number;
  /** Makes the text that is read out when other items are shown. */
  renderAriaLive?: (shown: {
    totalItemsCount?: number;
    firstIndex: number;
    lastIndex: number;
  }) => string;
  ref?: Ref<CollectionHandle>;
}

/** Items in rows, with tools over them to search, sort, page and select. */
export function Table<Item>(props: TableProps<Item>) {
  const base = usePublicComponent('Table');
  return <TableCore {...props} {...base} />;
}
