/*
 * Joins the kit's collection state to the props of ResponsiveTable. The items go through
 * useCollectionState, which is told of sorting, search and paging as far as the caller asks for
 * them; what it returns is merged with the caller's props and the controls. ServerPagedTable takes
 * isLastPage as the sign to load more.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Pagination,
  TextFilter,
  type TextFilterProps,
  useCollectionState,
} from '../../kit/index.ts';
import type { ResponsiveTableProps } from './ResponsiveTable.tsx';

/** How a table is searched. */
interface TableFiltering<Item>
  extends Partial<Omit<TextFilterProps, 'filteringText' | 'countText' | 'onChange'>> {
  /** The fields that hold the text; without them, all. */
  filteringFields?: readonly string[];
  /** Decides in place of the fields. */
  filteringFunction?: (item: Item, text: string) => boolean;
  filteringCountTextFunction?: (count: number) => string;
}

export interface TableCollectionProps<Item> extends ResponsiveTableProps<Item> {
  tableFiltering?: TableFiltering<Item>;
  hasPagination?: boolean;
  /** Shown when the search leaves no item. */
  noMatch?: ReactNode;
}

/**
 * Holds also when a caller passes pageSize as undefined, as ServerPagedTable does without one of
 * its own.
 */
const ClientTablePageSize = 50;

/** Sorts, searches and pages the items of a table, and gives it the controls for this. */
export function useTableCollection<Item>(
  { tableFiltering, hasPagination = false, noMatch, empty, ...props }: TableCollectionProps<Item>,
  { pageSize = ClientTablePageSize, openEnd = false } = {},
) {
  const { t } = useTranslation();
  const { columnDefinitions } = props;
  // An empty object counts as no search: it has 0 keys, so neither the filter state nor the text
  // field is set up.
  const hasFilter = tableFiltering !== undefined && Object.keys(tableFiltering).length > 0;
  const {
    filteringFields,
    filteringFunction,
    filteringCountTextFunction: toCountText,
    ...filter
  } = tableFiltering ?? {};
  // The first marked column counts; a second one is ignored.
  const defaultColumn = columnDefinitions.find(({ isDefaultSort }) => isDefaultSort);
  const { items, filteredItemsCount, collectionProps, filterProps, paginationProps } =
    useCollectionState(props.items, {
      sorting: {
        defaultState: defaultColumn && { sortingColumn: defaultColumn, isDescending: true },
      },
      filtering: hasFilter
        ? { fields: filteringFields, filteringFunction, noMatch, empty }
        : undefined,
      pagination: hasPagination ? { pageSize } : undefined,
    });
  const { ref, ...collection } = collectionProps;

  // The order decides. The caller's props follow the collection's and win over them, but items
  // comes after both, since props still holds the list as it was passed in.
  const tableProps: ResponsiveTableProps<Item> = {
    ...collection,
    empty: hasFilter ? collection.empty : empty,
    innerRef: ref,
    ...props,
    items,
    pagination: hasPagination && (
      <Pagination
        {...paginationProps}
        openEnd={openEnd}
        ariaLabels={{
          paginationLabel: t('pagination.label'),
          previousPageLabel: t('pagination.prev_page'),
          nextPageLabel: t('pagination.next_page'),
          pageLabel: (number) => t('pagination.page_number', { number }),
        }}
      />
    ),
    filter: hasFilter && (
      <TextFilter
        filteringClearAriaLabel={t('common.clear_search')}
        {...filter}
        {...filterProps}
        countText={toCountText?.(filteredItemsCount ?? 0)}
      />
    ),
  };
  // Last among the items loaded so far, not on the server: on page 3 of 3 it is true even if
  // openEnd says that more follow. A missing pagesCount is taken as one page.
  const { currentPageIndex, pagesCount = 1 } = paginationProps;
  return { tableProps, isLastPage: currentPageIndex >= pagesCount };
}
