import { useEffect } from 'react';
import type { ListLoader } from '../../core/context/app-context.tsx';
import { LoadFailure } from './LoadFailure.tsx';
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

  const isEmpty = tableProps.items.length === 0;
  // Whether there is nothing is known only at the end of the list.
  const isSearching = isEmpty && listLoader.hasMore;
  const isLoading = tableProps.loading && !listLoader.isRefreshing;
  // A page that did not arrive is not the end.
  const failure = isLastPage && listLoader.retry && <LoadFailure onRetry={listLoader.retry} />;
  return (
    <ResponsiveTable
      {...tableProps}
      loading={isLoading || isSearching}
      empty={failure || tableProps.empty}
      footer={!isEmpty && failure}
    />
  );
}
