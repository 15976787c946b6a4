import { useEffect } from 'react';
import type { ListLoader } from '../../core/context/app-context.tsx';
import { ResponsiveTable } from './ResponsiveTable.tsx';
import { type TableCollectionProps, useTableCollection } from './use-table-collection.tsx';

export interface ServerPagedTableProps<Item> extends TableCollectionProps<Item> {
  listLoader: ListLoader;
  pageSize?: number;
}

/** A table whose further items are loaded as the user comes near them. */
export function ServerPagedTable<Item>({
  listLoader,
  pageSize,
  ...props
}: ServerPagedTableProps<Item>) {
  const { tableProps, filteredItemsCount, currentPageIndex, pagesCount } = useTableCollection(
    props,
    { pageSize, openEnd: listLoader.hasMore },
  );
  const { items } = tableProps;

  // A page that brings no row to this page still leads on to the next one.
  // biome-ignore lint/correctness/useExhaustiveDependencies: looks again whenever the list has changed
  useEffect(() => {
    const isLastPage = currentPageIndex >= (pagesCount ?? 1);
    if (listLoader.canFetchMore && isLastPage) void listLoader.fetchMore();
  }, [
    props.items.length,
    listLoader,
    filteredItemsCount,
    items.length,
    currentPageIndex,
    pagesCount,
  ]);

  // Whether there is nothing is known only at the end of the list.
  const isSearching = items.length === 0 && listLoader.hasMore;
  return <ResponsiveTable {...tableProps} loading={tableProps.loading || isSearching} />;
}
