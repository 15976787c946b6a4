import { type ReactElement, type RefObject, useEffect, useRef, useState } from 'react';
import type { ListLoader } from '../../core/context/app-context.tsx';
import { useStableHandler } from '../../core/hooks.ts';
import { Spinner } from '../../kit/index.ts';
import styles from './infinite-scroll-list.module.css';

export interface InfiniteScrollListProps {
  /** The rows, with a key each. */
  items: readonly ReactElement[];
  /** Asked for more once every row is shown. */
  listLoader?: ListLoader;
  /** What the list scrolls in. */
  scrollParentRef: RefObject<HTMLElement | null>;
}

const InfiniteScrollStep = 20;

/** How far before its end the list goes on, in px. */
const Threshold = 250;

/** A long list that grows as the user nears its end. */
export function InfiniteScrollList({
  items,
  listLoader,
  scrollParentRef,
}: InfiniteScrollListProps) {
  const [revealed, setRevealed] = useState(InfiniteScrollStep);
  const end = useRef<HTMLDivElement>(null);
  const hasHiddenRows = revealed < items.length;
  const hasMore = hasHiddenRows || Boolean(listLoader?.canFetchMore);

  const showMore = useStableHandler(() => {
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
      <div>{items.slice(0, revealed)}</div>
      {hasMore && (
        <div ref={end} className={styles.end}>
          <Spinner data-cy="offline-infinite-scroll-spinner" />
        </div>
      )}
    </>
  );
}
