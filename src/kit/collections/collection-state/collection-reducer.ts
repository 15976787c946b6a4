/*
 * Computes the next state of a list from the present one and an action, always as a new object, so
 * the old state stays usable for comparison. New filters and orders also reset the page, because a
 * page number has meaning only within the result it was counted in.
 */
import type { PropertyFilterQuery } from './property-filter.ts';
import type { SortingState } from './sorting.ts';

/** What the user has asked of a list. */
export interface CollectionState<Item> {
  filteringText: string;
  propertyFilteringQuery: PropertyFilterQuery;
  sortingState?: SortingState<Item>;
  /** From 1. */
  currentPageIndex: number;
  selectedItems: readonly Item[];
}

export type CollectionAction<Item> =
  | { type: 'filtering'; filteringText: string }
  | { type: 'property-filtering'; query: PropertyFilterQuery }
  | { type: 'sorting'; sortingState: SortingState<Item> }
  | { type: 'pagination'; pageIndex: number }
  | { type: 'selection'; selectedItems: readonly Item[] };

/** Another filter or order begins on the first page. */
export function collectionReducer<Item>(
  state: CollectionState<Item>,
  action: CollectionAction<Item>,
): CollectionState<Item> {
  switch (action.type) {
    case 'filtering':
      return { ...state, filteringText: action.filteringText, currentPageIndex: 1 };
    case 'property-filtering':
      return { ...state, propertyFilteringQuery: action.query, currentPageIndex: 1 };
    case 'sorting':
      return { ...state, sortingState: action.sortingState, currentPageIndex: 1 };
    case 'pagination':
      // Stored unchecked, since the number of pages isn't known here; with pagination on,
      // `cutPage` shows page 1 in place of one out of range.
      return { ...state, currentPageIndex: action.pageIndex };
    case 'selection':
      return { ...state, selectedItems: action.selectedItems };
  }
}
