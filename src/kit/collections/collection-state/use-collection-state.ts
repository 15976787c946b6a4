import {
  type ReactNode,
  type RefObject,
  useDeferredValue,
  useMemo,
  useReducer,
  useRef,
  useState,
} from 'react';
import type { ComponentEvent } from '../../foundation/base/events.ts';
import {
  type CollectionAction,
  type CollectionState,
  collectionReducer,
} from './collection-reducer.ts';
import { processCollectionItems } from './process-items.ts';
import {
  type FilteringProperty,
  listFilteringOptions,
  type PropertyFilterQuery,
} from './property-filter.ts';
import { type SortingState, sortItems } from './sorting.ts';
import { getItemTrackingKey, type TrackBy } from './tracking-key.ts';

/** What a table or a list of cards offers to its owner. */
export interface CollectionHandle {
  scrollToTop(): void;
}

interface EmptySlots {
  /** Shown when there are no items at all. */
  empty?: ReactNode;
  /** Shown when the filter leaves none. */
  noMatch?: ReactNode;
}

/** Each group switches its feature on. Defaults count when the component appears, not later. */
export interface CollectionOptions<Item> {
  filtering?: EmptySlots & {
    /** The fields that are searched; without them, all. */
    fields?: readonly string[];
    filteringFunction?: (item: Item, text: string, fields?: readonly string[]) => boolean;
    defaultFilteringText?: string;
  };
  propertyFiltering?: EmptySlots & {
    filteringProperties: readonly FilteringProperty[];
    /** Decides in place of the tokens' operators. */
    filteringFunction?: (item: Item, query: PropertyFilterQuery) => boolean;
    defaultQuery?: PropertyFilterQuery;
  };
  sorting?: { defaultState?: SortingState<Item> };
  pagination?: { pageSize?: number; defaultPage?: number };
  selection?: {
    defaultSelectedItems?: readonly Item[];
    /** Needed when the items' records are made anew. */
    trackBy?: TrackBy<Item>;
    /** Keeps what is selected on other pages or filtered out. */
    keepSelection?: boolean;
  };
}

const noProperties: [] = [];

/**
 * Filters, sorts, pages and selects among items that are all at hand. The answer holds the items to
 * show and the properties of the components around them.
 */
export function useCollectionState<Item>(
  allItems: readonly Item[],
  options: CollectionOptions<Item>,
) {
  const [state, dispatch] = useReducer(collectionReducer<Item>, options, createInitialState);
  const collection = useRef<CollectionHandle>(null);
  const [actions] = useState(() => createCollectionActions<Item>(dispatch, collection));
  const { filtering, propertyFiltering, sorting, pagination, selection } = options;

  // A field shows each letter at once; the list follows when the browser has time. All else is urgent:
  // a second press of "next page" goes on from the page that the first one has shown.
  const earlierState = useDeferredValue(state);
  const shownState = hasSameFilter(state, earlierState) ? state : earlierState;
  // Kept while the user types: to sort thousands of names takes longer than to search them.
  const sortingState = sorting && shownState.sortingState;
  const sortedItems = useMemo(() => sortItems(allItems, sortingState), [allItems, sortingState]);
  const processed = processCollectionItems(sortedItems, options, shownState);
  const { items, allPageItems, filteredItemsCount, currentPageIndex, pagesCount } = processed;
  if (selection && !selection.keepSelection && shownState === state) {
    const kept = keepSelectedOnPage(items, state.selectedItems, selection.trackBy);
    if (kept !== state.selectedItems) actions.setSelectedItems(kept);
  }

  const filteringProperties = propertyFiltering?.filteringProperties ?? noProperties;
  const filteringOptions = useMemo(
    () => listFilteringOptions(allItems, filteringProperties),
    [allItems, filteringProperties],
  );
  const emptySlots = propertyFiltering ?? filtering;
  return {
    items,
    allPageItems,
    filteredItemsCount,
    actions,
    collectionProps: {
      ref: collection,
      empty: emptySlots ? (allItems.length > 0 ? emptySlots.noMatch : emptySlots.empty) : null,
      ...(sorting && {
        sortingColumn: state.sortingState?.sortingColumn,
        sortingDescending: state.sortingState?.isDescending,
        onSortingChange: ({ detail }: ComponentEvent<SortingState<Item>>) =>
          actions.setSorting(detail),
      }),
      ...(selection && {
        selectedItems: state.selectedItems,
        trackBy: selection.trackBy,
        onSelectionChange: ({ detail }: ComponentEvent<{ selectedItems: readonly Item[] }>) =>
          actions.setSelectedItems(detail.selectedItems),
      }),
      ...(pagination?.pageSize && {
        totalItemsCount: allPageItems.length,
        firstIndex: (currentPageIndex - 1) * pagination.pageSize + 1,
      }),
    },
    filterProps: {
      filteringText: state.filteringText,
      onChange: ({ detail }: ComponentEvent<{ filteringText: string }>) =>
        actions.setFiltering(detail.filteringText),
    },
    propertyFilterProps: {
      query: state.propertyFilteringQuery,
      ...{ filteringProperties, filteringOptions },
      onChange: ({ detail }: ComponentEvent<PropertyFilterQuery>) =>
        actions.setPropertyFiltering(detail),
    },
    paginationProps: {
      currentPageIndex,
      pagesCount,
      onChange: ({ detail }: ComponentEvent<{ currentPageIndex: number }>) =>
        actions.setCurrentPage(detail.currentPageIndex),
    },
  };
}

function createInitialState<Item>({
  filtering,
  propertyFiltering,
  sorting,
  pagination,
  selection,
}: CollectionOptions<Item>): CollectionState<Item> {
  return {
    filteringText: filtering?.defaultFilteringText ?? '',
    propertyFilteringQuery: propertyFiltering?.defaultQuery ?? { tokens: [], operation: 'and' },
    sortingState: sorting?.defaultState,
    currentPageIndex: pagination?.defaultPage ?? 1,
    selectedItems: selection?.defaultSelectedItems ?? [],
  };
}

function hasSameFilter<Item>(one: CollectionState<Item>, other: CollectionState<Item>): boolean {
  return (
    one.filteringText === other.filteringText &&
    one.propertyFilteringQuery === other.propertyFilteringQuery
  );
}

/** What shows other items also brings the first of them into view. */
function createCollectionActions<Item>(
  dispatch: (action: CollectionAction<Item>) => void,
  collection: RefObject<CollectionHandle | null>,
) {
  const dispatchAndScroll = (action: CollectionAction<Item>) => {
    dispatch(action);
    collection.current?.scrollToTop();
  };
  return {
    setFiltering: (filteringText: string) =>
      dispatchAndScroll({ type: 'filtering', filteringText }),
    setPropertyFiltering: (query: PropertyFilterQuery) =>
      dispatchAndScroll({ type: 'property-filtering', query }),
    setSorting: (sortingState: SortingState<Item>) =>
      dispatchAndScroll({ type: 'sorting', sortingState }),
    setCurrentPage: (pageIndex: number) => dispatchAndScroll({ type: 'pagination', pageIndex }),
    setSelectedItems: (selectedItems: readonly Item[]) =>
      dispatch({ type: 'selection', selectedItems }),
  };
}

/** The selected items that the page shows, by its own records; the given list when none is missing. */
function keepSelectedOnPage<Item>(
  pageItems: readonly Item[],
  selectedItems: readonly Item[],
  trackBy: TrackBy<Item> | undefined,
): readonly Item[] {
  const keyOf = (item: Item) => getItemTrackingKey(item, trackBy);
  const selectedKeys = new Set(selectedItems.map(keyOf));
  const kept = pageItems.filter((item) => selectedKeys.has(keyOf(item)));
  const keptKeys = new Set(kept.map(keyOf));
  const isSame =
    kept.length === selectedItems.length && selectedItems.every((it) => keptKeys.has(keyOf(it)));
  return isSame ? selectedItems : kept;
}
