/*
 * Adapts the general loading hook to a list of suggestions: it unwraps the event detail for the
 * owner and names one function for each occasion to load.
 */
import type { StatusType } from '../options/use-dropdown-status.tsx';
import { type LoadItemsDetail, useLoadItems } from '../options/use-load-items.ts';

interface AutosuggestLoadMoreInput {
  options: readonly unknown[];
  statusType: StatusType;
  onLoadItems: (detail: LoadItemsDetail) => void;
}

/** Asks the owner for suggestions, for each text once. */
export function useAutosuggestLoadMore({
  options,
  statusType,
  onLoadItems,
}: AutosuggestLoadMoreInput) {
  const { fireLoadItems, handleLoadMore, handleRecoveryClick } = useLoadItems({
    options,
    statusType,
    onLoadItems: ({ detail }) => onLoadItems(detail),
  });
  return {
    fireLoadMoreOnInputFocus: () => fireLoadItems(''),
    fireLoadMoreOnInputChange: fireLoadItems,
    fireLoadMoreOnScroll: () => {
      // While the list is empty, scrolling asks for nothing; the first load comes from focus or
      // typing.
      if (options.length > 0) handleLoadMore();
    },
    fireLoadMoreOnRecoveryClick: handleRecoveryClick,
  };
}
