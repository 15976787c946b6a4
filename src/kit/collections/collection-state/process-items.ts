/*
 * Turns a sorted list and the state into what one page shows. The filters that the options switch
 * on are joined into one predicate, the list is narrowed by it, and only then is the page cut, so
 * page numbers and counts refer to the filtered list. Nothing is remembered between calls.
 */
import type { CollectionState } from './collection-reducer.ts';
import { createPropertyFilter } from './property-filter.ts';
import { defaultTextFilter } from './text-filter.ts';
import type { CollectionOptions } from './use-collection-state.ts';

const DefaultPageSize = 10;

interface ProcessedItems<Item> {
  /** Those of the current page. */
  items: readonly Item[];
  allPageItems: readonly Item[];
  /** Missing when there is no filter. */
  filteredItemsCount?: number;
  currentPageIndex: number;
  pagesCount?: number;
}

/** Filters what is already in its order, and cuts it into pages. */
export function processCollectionItems<Item>(
  sortedItems: readonly Item[],
  options: CollectionOptions<Item>,
  state: CollectionState<Item>,
): ProcessedItems<Item> {
  const accepts = createItemPredicate(options, state);
  const allPageItems = accepts ? sortedItems.filter(accepts) : sortedItems;
  return {
    allPageItems,
    filteredItemsCount: accepts && allPageItems.length,
    ...cutPage(allPageItems, state.currentPageIndex, options.pagination),
  };
}

function createItemPredicate<Item>(
  { filtering, propertyFiltering }: CollectionOptions<Item>,
  { filteringText, propertyFilteringQuery }: CollectionState<Item>,
): ((item: Item) => boolean) | undefined {
  const predicates: ((item: Item) => boolean)[] = [];
  if (propertyFiltering) {
    const matches =
      propertyFiltering.filteringFunction ??
      createPropertyFilter(propertyFiltering.filteringProperties);
    predicates.push((item) => matches(item, propertyFilteringQuery));
  }
  if (filtering) {
    const { filteringFunction: matches = defaultTextFilter, fields } = filtering;
    predicates.push((item) => matches(item, filteringText, fields));
  }
  // No predicate at all differs from one that accepts everything: a filter with an empty text
  // still yields a count.
  if (predicates.length === 0) return undefined;
  return (item) => predicates.every((accepts) => accepts(item));
}

/** A page that doesn't exist shows the first one. */
function cutPage<Item>(
  items: readonly Item[],
  wantedPage: number,
  pagination: CollectionOptions<Item>['pagination'],
) {
  if (!pagination) return { items, currentPageIndex: wantedPage };
  // A page size of 0 also falls back to the default, as dividing by it would give no finite number
  // of pages.
  const pageSize = pagination.pageSize || DefaultPageSize;
  const pagesCount = Math.ceil(items.length / pageSize);
  // 23 items by 10 make 3 pages: page 3 is the slice from 20 to 30 and holds three items, while
  // page 5 becomes 1. An empty list has 0 pages and still answers with page 1.
  const page = wantedPage >= 1 && wantedPage <= pagesCount ? wantedPage : 1;
  return {
    items: items.slice((page - 1) * pageSize, page * pageSize),
    currentPageIndex: page,
    pagesCount,
  };
}
