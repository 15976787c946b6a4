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
  const { tableProps, isLastPage } = useTableCollection(props, {
    pageSize,
    openEnd: listLoader.hasMore,
  });

  // Before the user goes on, so that the next page is there when he does.
  useEffect(() => {
    if (isLastPage && listLoader.canFetchMore) void listLoader.fetchMore();
  }, [isLastPage, listLoader]);

  // Whether there is nothing is known only at the end of the list.
  const isSearching = tableProps.items.length === 0 && listLoader.hasMore;
  const isLoading = tableProps.loading && !listLoader.isRefreshing;
  return <ResponsiveTable {...tableProps} loading={isLoading || isSearching} />;
}
