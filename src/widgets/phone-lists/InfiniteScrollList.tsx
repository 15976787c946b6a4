import { type ReactElement, type RefObject, useEffect, useRef, useState } from 'react';
import type { ListLoader } from '../../core/context/app-context.tsx';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { Spinner } from '../../kit/index.ts';
import { LoadFailure } from '../tables/LoadFailure.tsx';
import styles from './infinite-scroll-list.module.css';

interface InfiniteScrollListProps {
  /** The rows, with a key each. */
  items: readonly ReactElement[];
  /** Asked for more once every row is shown. */
  listLoader?: ListLoader;
  /** What the list scrolls in. */
  scrollParentRef: RefObject<HTMLElement | null>;
  /** The key of the row that comes into view, however far down it stands. From there on the user scrolls. */
  startKey?: string;
}

const InfiniteScrollStep = 20;

/** How far before its end the list goes on, in px. */
const Threshold = 250;

/** A long list that grows as the user nears its end. */
export function InfiniteScrollList({
  items,
  listLoader,
  scrollParentRef,
  startKey,
}: InfiniteScrollListProps) {
  const [revealed, setRevealed] = useState(InfiniteScrollStep);
  const list = useRef<HTMLDivElement>(null);
  const end = useRef<HTMLDivElement>(null);

  const [start, setStart] = useState<{ key?: string; index: number }>({ index: -1 });
  if (start.key !== startKey) {
    const index = items.findIndex(({ key }) => key === startKey);
    setStart({ key: startKey, index });
    setRevealed(Math.max(revealed, index + InfiniteScrollStep));
  }
  useEffect(() => {
    showInMiddle(list.current?.children[start.index], scrollParentRef.current);
  }, [start, scrollParentRef]);

  const hasHiddenRows = revealed < items.length;
  const hasMore = hasHiddenRows || Boolean(listLoader?.canFetchMore);

  const showMore = useLatestCallback(() => {
    if (hasHiddenRows) setRevealed(revealed + InfiniteScrollStep);
    else void listLoader?.fetchMore();
  });

  // An observer tells at once where the end is, so a new one goes on after each step.
  // biome-ignore lint/correctness/useExhaustiveDependencies: every step is one
  useEffect(() => {
    if (!hasMore || !end.current) return;
    const observer = new IntersectionObserver(
      (changes) => {
        // Quick changes arrive together, the newest last.
        if (changes.at(-1)?.isIntersecting) showMore();
      },
      { root: scrollParentRef.current, rootMargin: `0px 0px ${Threshold}px` },
    );
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [hasMore, revealed, items.length, scrollParentRef, showMore]);

  return (
    <>
      <div ref={list}>{items.slice(0, revealed)}</div>
      {hasMore && (
        <div ref={end} className={styles.end}>
          <Spinner data-cy="offline-infinite-scroll-spinner" />
        </div>
      )}
      {!hasHiddenRows && listLoader?.retry && <LoadFailure onRetry={listLoader.retry} />}
    </>
  );
}

/** A row that is in view already stays where it is. */
function showInMiddle(row: Element | undefined, scrollParent: HTMLElement | null): void {
  if (!row || !scrollParent) return;
  const { top, bottom } = row.getBoundingClientRect();
  const view = scrollParent.getBoundingClientRect();
  const isInView = top >= view.top && bottom <= view.bottom;
  if (!isInView) scrollParent.scrollTop += (top + bottom - view.top - view.bottom) / 2;
}
