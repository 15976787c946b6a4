/*
 * Fetches the records of one level and shows them in a table with a filter, sorting, pages and a
 * single choice. useRecords holds what was fetched, useCollectionState derives from it the items
 * to show, and the selection is reported upwards by an effect. The fetch runs once on mount and
 * then only by the refresh button, so a different source needs a new instance of the table.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { type CancellablePromise, makeCancellable } from '../../inputs/cancellable-promise.ts';
import { HeaderCore } from '../../layout/header/HeaderCore.tsx';
import { useCollectionState } from '../collection-state/use-collection-state.ts';
import { PaginationCore } from '../pagination/PaginationCore.tsx';
import type { SelectionLabels } from '../selection/use-selection.ts';
import type { ColumnDefinition } from '../table/columns.ts';
import { TableCore } from '../table/TableCore.tsx';
import { TextFilterCore } from '../text-filter/TextFilterCore.tsx';
import type { ResourceSelectorStrings } from './resource-selector-strings.ts';

interface BrowseTableProps<Item> {
  /**
   * Owned by the caller, who can move the focus there; the table itself uses it after the filter
   * is cleared.
   */
  filterRef: RefObject<FocusHandle | null>;
  columnDefinitions: readonly ColumnDefinition<Item>[];
  visibleColumns: readonly string[];
  /**
   * The field by which the selection recognises an item.
   */
  trackBy: string;
  /**
   * May return undefined when there is nothing to ask for; the records then stay as they are.
   */
  fetchData: () => Promise<readonly Item[]> | undefined;
  isItemDisabled: (item: Item) => boolean;
  /** Nothing, when the selection is gone. */
  onSelect: (item: Item | undefined) => void;
  texts: ResourceSelectorStrings;
  /** What the items are called. */
  header?: string;
  loadingText?: string;
  filteringPlaceholder?: string;
  empty?: string;
  selectionLabels?: SelectionLabels<Item>;
}

/** One level of the storage, to choose from. */
export function BrowseTable<Item>({
  filterRef,
  columnDefinitions,
  visibleColumns,
  trackBy,
  fetchData,
  isItemDisabled,
  onSelect,
  texts,
  header = '',
  loadingText,
  filteringPlaceholder,
  empty,
  selectionLabels,
}: BrowseTableProps<Item>) {
  const { records, isLoading, refresh } = useRecords(fetchData);
  // The filter's empty message uses actions, which this same call returns. That works because the
  // handler reads it on a click, when it has long been assigned.
  const { items, filteredItemsCount, actions, collectionProps, filterProps, paginationProps } =
    useCollectionState(records, {
      selection: { trackBy },
      filtering: {
        empty,
        noMatch: (
          <NoMatchState
            texts={texts}
            onClear={() => {
              actions.setFiltering('');
              // The button goes with the message.
              filterRef.current?.focus();
            }}
          />
        ),
      },
      pagination: {},
      sorting: {},
    });
  const selectedItem = collectionProps.selectedItems?.[0];
  // Reported after the render in which it changed and not from a click, so a selection that is
  // lost for another reason reaches the caller too.
  useEffectOnUpdate(() => onSelect(selectedItem), [selectedItem]);

  const isRefresh = isVisualRefreshTheme();
  // The counter is of all the records, also while a filter is on: 12 of them give (12), and (1/12)
  // once one is chosen. The matches are counted in the text beside the filter.
  return (
    <TableCore
      {...collectionProps}
      {...{ items, columnDefinitions, visibleColumns, isItemDisabled, loadingText }}
      variant={isRefresh ? 'borderless' : 'container'}
      loading={isLoading}
      selectionType="single"
      ariaLabels={selectionLabels}
      header={
        <HeaderCore
          variant={isRefresh ? 'h3' : 'h2'}
          headingTagOverride="h3"
          counter={selectedItem ? `(1/${records.length})` : `(${records.length})`}
          actions={
            <ButtonCore
              iconName="refresh"
              formAction="none"
              ariaLabel={texts.labelRefresh}
              onClick={refresh}
            />
          }
        >
          {header}
        </HeaderCore>
      }
      filter={
        <TextFilterCore
          {...filterProps}
          ref={filterRef}
          filteringAriaLabel={texts.labelFiltering?.(header)}
          filteringClearAriaLabel={texts.labelClearFilter}
          filteringPlaceholder={filteringPlaceholder}
          countText={texts.filteringCounterText?.(filteredItemsCount ?? 0) ?? ''}
        />
      }
      pagination={<PaginationCore {...paginationProps} ariaLabels={texts.labelsPagination} />}
    />
  );
}

/** What the service has answered last. After a failure it stays. */
function useRecords<Item>(fetchData: BrowseTableProps<Item>['fetchData']) {
  const [records, setRecords] = useState<readonly Item[]>([]);
  const [isLoading, setIsLoading] = useState(false);
  // A ref, because both a later refresh and the unmount must reach the latest request, whichever
  // render began it.
  const running = useRef<CancellablePromise<readonly Item[]>>(undefined);
  const refresh = async () => {
    // Comes before the next question is asked, so at most one request is current.
    running.current?.cancel();
    const answer = fetchData();
    if (!answer) return;
    const question = makeCancellable(answer);
    running.current = question;
    setIsLoading(true);
    try {
      // If the promise rejects, setRecords is not reached, which is how the earlier records are
      // kept.
      setRecords(await question.promise);
    } catch {
      // The table shows what it had, and can be refreshed.
    }
    // A cancelled request leaves the flag alone. When refresh is pressed twice, the end of the
    // first must not hide that the second is still loading.
    if (!question.isCancelled()) setIsLoading(false);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: later only the user asks again
  useEffect(() => {
    // fetchData may be a new function on each render, so as a dependency it would ask again and
    // again.
    void refresh();
    // Looks into the ref only at the unmount, and so also cancels a request begun by the refresh
    // button.
    return () => running.current?.cancel();
  }, []);
  return { records, isLoading, refresh };
}

interface NoMatchStateProps {
  texts: ResourceSelectorStrings;
  onClear: () => void;
}

/**
 * Only draws the message and its button. The filter text belongs to the table, so clearing it is
 * left to onClear.
 */
function NoMatchState({ texts, onClear }: NoMatchStateProps) {
  return (
    <BoxCore textAlign="center" color="inherit">
      <BoxCore variant="strong" textAlign="center" color="inherit">
        {texts.filteringNoMatches}
      </BoxCore>
      <BoxCore variant="p" padding={{ bottom: 's' }} color="inherit">
        {texts.filteringCantFindMatch}
      </BoxCore>
      <ButtonCore formAction="none" onClick={onClear}>
        {texts.clearFilterButtonText}
      </ButtonCore>
    </BoxCore>
  );
}
