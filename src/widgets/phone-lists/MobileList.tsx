/*
 * Filters the items, turns them into rows and shows them under a header with title, counter,
 * actions and search. Scrolling measures the header, and from that a second search field decides
 * whether to stand in for the first; both share one text and pass the focus between them. While a
 * search has no rows and the loader has more, the list keeps asking for it. Below the rows there
 * is room for one message: loading comes first, then a failure that can be retried, then a search
 * without match, then the caller's own text for an empty list.
 */
import clsx from 'clsx';
import { type ReactElement, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ListLoader } from '../../core/context/app-context.tsx';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { Spinner } from '../../kit/index.ts';
import { AppContainer } from '../containers/AppContainer.tsx';
import { ContainerActions } from '../containers/ContainerActions.tsx';
import { EmptyState } from '../tables/EmptyState.tsx';
import { isListIncomplete } from '../tables/is-list-incomplete.ts';
import { LoadFailure } from '../tables/LoadFailure.tsx';
import { TableCounter } from '../tables/TableCounter.tsx';
import { AutoCreateSiteInfo } from './AutoCreateSiteInfo.tsx';
import { InfiniteScrollList } from './InfiniteScrollList.tsx';
import { ListSearchInput } from './ListSearchInput.tsx';
import styles from './mobile-list.module.css';
import {
  type SearchField,
  StickySearchField,
  type StickySearchFieldProps,
} from './StickySearchField.tsx';

/**
 * The caller owns the items and the search text. The callbacks should keep their identity between
 * renders, as rows are drawn again when either changes.
 */
export interface MobileListProps<Item> {
  titleText: string;
  items: readonly Item[];
  /** Draws a row, with a key. */
  mapCallback: (item: Item) => ReactElement;
  /** Tells which items the search text finds. Without it there is no search field. */
  filterCallback?: (item: Item) => boolean;
  searchText?: string;
  /**
   * Needed along with `filterCallback` for the search field to appear.
   */
  setSearchText?: (text: string) => void;
  searchDataCy?: string;
  searchPlaceholder?: string;
  /** Beside the search field. */
  additionalSearchAction?: ReactNode;
  actions?: ReactNode;
  /** Explains beside the actions why no asset can be added here. */
  disallowAssetCreationPopover?: boolean;
  /** Stands in for the rows when there are none. */
  empty?: ReactNode;
  /** The list is known to be cut short. */
  couldNotLoadAll?: boolean;
  /**
   * Without it the items count as all there is, unless `couldNotLoadAll` says otherwise.
   */
  listLoader?: ListLoader;
  loadingText?: string;
  /**
   * Without it the container gets the flat style.
   */
  tableShadow?: boolean;
  /** The key of the row that is in view at first. */
  startKey?: string;
}

/** What phones show in place of a table: it fills its parent and scrolls. */
export function MobileList<Item>({
  titleText,
  items,
  mapCallback,
  filterCallback,
  searchText = '',
  setSearchText,
  searchDataCy,
  searchPlaceholder,
  additionalSearchAction,
  actions,
  disallowAssetCreationPopover = false,
  empty,
  couldNotLoadAll = false,
  listLoader,
  loadingText,
  tableShadow = false,
  startKey,
}: MobileListProps<Item>) {
  const scrollParent = useRef<HTMLDivElement>(null);
  const header = useRef<HTMLDivElement>(null);
  const searchInput = useRef<SearchField>(null);
  // One flag for each field, as the focus can be in the header's or in the one that stands in for
  // it.
  const [isFocused, setIsFocused] = useState(false);
  const [isStickyFocused, setIsStickyFocused] = useState(false);
  // Undefined until the first scroll event, and so long the second field is not mounted.
  const [position, setPosition] = useState<Position>();
  // Whoever is typing is not to be interrupted by an update.
  useAllowInAppUpdate(!isFocused && !isStickyFocused);

  // The same rows as long as nothing changes: scrolling draws none of them again.
  const shownItems = useMemo(
    () => (filterCallback ? items.filter((item) => filterCallback(item)) : items),
    [items, filterCallback],
  );
  // Kept apart from the filtering, so a new way to draw rows does not filter the items again.
  const rows = useMemo(
    () => shownItems.map((item) => mapCallback(item)),
    [shownItems, mapCallback],
  );
  // With no loader there is nothing to fetch, to wait for or to retry.
  const { canFetchMore = false, isLoading = false, isRefreshing = false, retry } = listLoader ?? {};
  const isIncomplete =
    couldNotLoadAll || (listLoader !== undefined && isListIncomplete(listLoader));

  // A search goes on until it has found something.
  const isMoreNeeded = rows.length === 0 && canFetchMore;
  // Looks up the loader when it is called, so the effect below need not depend on the loader
  // object.
  const fetchMore = useLatestCallback(() => void listLoader?.fetchMore());
  // Runs when the need arises, not on every render. If a page brings no match, the next request
  // comes after `canFetchMore` has been false for a while, as during loading, and is true again.
  useEffect(() => {
    if (isMoreNeeded) fetchMore();
  }, [isMoreNeeded, fetchMore]);

  // A filter without a setter still narrows the rows, but offers no field.
  const hasSearch = Boolean(filterCallback && setSearchText);
  // Goes to both fields, so either shows what was typed in the other.
  const search = { searchText, setSearchText };
  return (
    <div
      ref={scrollParent}
      className={styles.list}
      onScroll={() => setPosition(measure(scrollParent.current, header.current))}
    >
      {hasSearch && position && (
        <StickySearchField
          {...search}
          {...position}
          scrollableElement={scrollParent}
          inputRef={searchInput}
          isFocused={isFocused}
          isStickyFocused={isStickyFocused}
          setIsStickyFocused={setIsStickyFocused}
        />
      )}
      <AppContainer className={clsx(styles.container, !tableShadow && styles.flat)}>
        <div ref={header} className={styles.header}>
          <h2 className={styles.title}>
            {titleText}
            {items.length > 0 && (
              <Counter
                title={titleText}
                shown={rows.length}
                total={items.length}
                isIncomplete={isIncomplete}
              />
            )}
          </h2>
          {actions && (
            <ContainerActions>
              {disallowAssetCreationPopover && <AutoCreateSiteInfo />}
              {actions}
            </ContainerActions>
          )}
          {(hasSearch || additionalSearchAction) && (
            <div className={styles.search}>
              {hasSearch && (
                <ListSearchInput
                  {...search}
                  ref={searchInput}
                  dataCy={searchDataCy}
                  placeholder={searchPlaceholder}
                  setIsFocused={setIsFocused}
                />
              )}
              {additionalSearchAction}
            </div>
          )}
        </div>
        {rows.length > 0 && (
          <div>
            <InfiniteScrollList
              items={rows}
              listLoader={listLoader}
              scrollParentRef={scrollParent}
              startKey={startKey}
            />
          </div>
        )}
      </AppContainer>
      {(isLoading && !isRefreshing) || isMoreNeeded ? (
        <div className={styles.loading}>
          <Spinner variant="disabled" />
          {loadingText}
        </div>
      ) : (
        rows.length === 0 &&
        (retry ? <LoadFailure onRetry={retry} /> : searchText ? <NoMatch /> : empty)
      )}
    </div>
  );
}

/** How much of a list is shown: "3/12+". */
function Counter({
  title,
  shown,
  total,
  isIncomplete,
}: {
  title: string;
  shown: number;
  total: number;
  isIncomplete: boolean;
}) {
  // With 4 of 12 shown it is "4/12", with none "0/12", and with all of them just "12". A plus at
  // the end says that the total itself may grow.
  const count = `${shown === total ? '' : `${shown}/`}${total}${isIncomplete ? '+' : ''}`;
  return (
    <>
      {' '}
      <TableCounter ariaLabel={`${title} ${count}`}>({count})</TableCounter>
    </>
  );
}

/**
 * For a search without result once no more pages can be fetched; an empty list without search text
 * shows `empty` instead.
 */
function NoMatch() {
  const { t } = useTranslation();
  return (
    <EmptyState title={t('common.no_match_title')} description={t('common.no_match_description')} />
  );
}

/**
 * Taken from the props of the second field, as the object is spread into it.
 */
type Position = Pick<StickySearchFieldProps, 'headerBottom' | 'contentTop'>;

/**
 * Both values count from the window's top, like the box the second field measures of itself, so
 * they can be compared without regard to the scroll offset. If either element is not mounted the
 * result is undefined, and the second field is left out.
 */
function measure(list: Element | null, header: Element | null): Position | undefined {
  if (!list || !header) return undefined;
  return {
    headerBottom: header.getBoundingClientRect().bottom,
    contentTop: list.getBoundingClientRect().top,
  };
}
