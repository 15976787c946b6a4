/*
 * Draws the kit's table with the columns that suit the window and the selection that the screen
 * holds. The window's size comes from the store and goes with the definitions into
 * prepareTableColumns; the other props pass on to the kit. After a render, an effect compares the
 * selection with the items and hands back a shorter one where some are gone.
 */
import { type Ref, useEffect, useMemo } from 'react';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { getItemTrackingKey } from '../../kit/collections/collection-state/tracking-key.ts';
import { type CollectionHandle, Table, type TableProps } from '../../kit/index.ts';
import { type AppColumnDefinition, prepareTableColumns } from './columns.tsx';

export interface ResponsiveTableProps<Item>
  extends Omit<TableProps<Item>, 'columnDefinitions' | 'onSelectionChange' | 'ref'> {
  /** Rows are drawn anew only when their item or this list is another object. */
  columnDefinitions: readonly AppColumnDefinition<Item>[];
  /** The owner keeps what is selected. */
  hasSelection?: boolean;
  setSelectedItems?: (items: readonly Item[]) => void;
  innerRef?: Ref<CollectionHandle>;
}

/** The kit's table over the columns and the selection of a screen. */
export function ResponsiveTable<Item>({
  columnDefinitions,
  hasSelection = false,
  selectedItems,
  setSelectedItems,
  innerRef,
  ...props
}: ResponsiveTableProps<Item>) {
  const viewport = useStoreSelector(({ view }) => view.viewport);
  // prepareTableColumns makes new cell functions on each call, so the result is kept until the
  // list or the window's size changes.
  const columns = useMemo(
    () => prepareTableColumns(columnDefinitions, viewport),
    [columnDefinitions, viewport],
  );
  useShownSelection<Item>({ ...props, selectedItems, setSelectedItems });
  return (
    <Table<Item>
      data-cy="responsive-table"
      wrapLines
      {...props}
      ref={innerRef}
      columnDefinitions={columns}
      {...(hasSelection && {
        selectedItems,
        onSelectionChange: ({ detail }) => setSelectedItems?.(detail.selectedItems),
      })}
    />
  );
}

/** Nothing stays selected that the user cannot see. */
function useShownSelection<Item>({
  items,
  trackBy,
  selectedItems,
  setSelectedItems,
}: Pick<ResponsiveTableProps<Item>, 'items' | 'trackBy' | 'selectedItems' | 'setSelectedItems'>) {
  useEffect(() => {
    // Without trackBy there is no key to compare by, and the selection stays as it is.
    if (!trackBy || !selectedItems?.length) return;
    const shown = new Set(items.map((item) => getItemTrackingKey(item, trackBy)));
    const remaining = selectedItems.filter((item) => shown.has(getItemTrackingKey(item, trackBy)));
    // Selected a, b and c with a, c and d shown leaves a and c. The next run finds two of two and
    // stops; reporting an unchanged list, a new array each time, could run the effect without end.
    if (remaining.length < selectedItems.length) setSelectedItems?.(remaining);
  }, [items, trackBy, selectedItems, setSelectedItems]);
}
