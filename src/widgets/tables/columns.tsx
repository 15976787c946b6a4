import type { ReactNode } from 'react';
import type { Viewport } from '../../core/store/slices/view.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import type { ColumnDefinition } from '../../kit/index.ts';

/** A column of the app's tables. */
export interface AppColumnDefinition<Item> extends ColumnDefinition<Item> {
  /** The table begins sorted by this column, the last item first. */
  isDefaultSort?: boolean;
  /** For a click anywhere in the cell. Keys need a link or a button in it. */
  onClick?: (item: Item) => void;
  /** Leaves the column out of windows of these sizes. */
  hideInViewports?: readonly Viewport[];
}

/** The columns as the kit's table takes them. */
export function prepareTableColumns<Item>(
  columns: readonly AppColumnDefinition<Item>[],
  viewport: Viewport | undefined,
): ColumnDefinition<Item>[] {
  return columns
    .filter(({ hideInViewports }) => !viewport || !hideInViewports?.includes(viewport))
    .map(({ cell, onClick, ...column }) => ({
      ...column,
      cell: (item) => <Cell onClick={onClick && (() => onClick(item))}>{cell(item)}</Cell>,
    }));
}

function Cell(props: { onClick?: () => void; children: ReactNode }) {
  return <div {...props} />;
}

/** Tells a screen reader how the table is sorted by a column. */
export function columnSortLabel(
  headerText: string,
  sorted: boolean,
  descending: boolean,
  t: (key: TranslationKey, values?: { order: string }) => string,
): string {
  const order = sorted
    ? t('table.sorted_by', { order: t(descending ? 'table.desc' : 'table.asc') })
    : t('table.not_sorted');
  return `${headerText} ${order}`;
}
