import {
  type Key,
  type ReactElement,
  type RefObject,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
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
  // The keys of the rows before the start that nobody has come near to yet. Once drawn, a row stays: it
  // may be open, or have the focus.
  const [skipped, setSkipped] = useState<ReadonlySet<Key | null>>(new Set());
  const list = useRef<HTMLDivElement>(null);
  const end = useRef<HTMLDivElement>(null);

  const [knownStart, setKnownStart] = useState<string>();
  if (knownStart !== startKey) {
    setKnownStart(startKey);
    const index = items.findIndex(({ key }) => key === startKey);
    if (index >= 0) {
      const first = Math.max(index - InfiniteScrollStep, 0);
      const last = index + InfiniteScrollStep;
      const passed = items.slice(revealed, Math.max(revealed, first)).map(getKey);
      setSkipped(without([...skipped, ...passed], items.slice(first, last)));
      setRevealed(Math.max(revealed, last));
    }
  }

  const rows = joinSkipped(items.slice(0, revealed), skipped).map((row) =>
    Array.isArray(row) ? (
      <SkippedRows
        key={`from ${row[0]?.key}`}
        count={row.length}
        scrollParentRef={scrollParentRef}
        onNear={() => setSkipped((before) => without(before, row))}
      />
    ) : (
      row
    ),
  );
  useLayoutEffect(() => {
    if (startKey && list.current) setRowHeight(list.current);
  }, [startKey]);
  const show = useLatestCallback((rowKey?: string) => {
    const index = rows.findIndex(({ key }) => key === rowKey);
    showInMiddle(list.current?.children[index], scrollParentRef.current);
  });
  useEffect(() => show(startKey), [startKey, show]);

  const hasHiddenRows = revealed < items.length;
  const hasMore = hasHiddenRows || Boolean(listLoader?.canFetchMore);

  const showMore = useLatestCallback(() => {
    if (hasHiddenRows) setRevealed(revealed + InfiniteScrollStep);
    else void listLoader?.fetchMore();
  });

  // An observer tells at once where the end is, so a new one goes on after each step.
  // biome-ignore lint/correctness/useExhaustiveDependencies: every step is one
  useEffect(() => {
    if (hasMore) return whenNear(end.current, scrollParentRef.current, showMore);
  }, [hasMore, revealed, items.length, scrollParentRef, showMore]);

  return (
    <>
      <div ref={list}>{rows}</div>
      {hasMore && (
        <div ref={end} className={styles.end}>
          <Spinner data-cy="offline-infinite-scroll-spinner" />
        </div>
      )}
      {!hasHiddenRows && listLoader?.retry && <LoadFailure onRetry={listLoader.retry} />}
    </>
  );
}

/** Room for rows that are drawn once the user comes near. */
function SkippedRows({
  count,
  scrollParentRef,
  onNear,
}: Pick<InfiniteScrollListProps, 'scrollParentRef'> & { count: number; onNear: () => void }) {
  const room = useRef<HTMLDivElement>(null);
  const draw = useLatestCallback(() => drawInPlace(room.current, scrollParentRef.current, onNear));
  useEffect(() => whenNear(room.current, scrollParentRef.current, draw), [scrollParentRef, draw]);
  return <div ref={room} style={{ height: `calc(${count} * var(--row-height))` }} />;
}

/** Safari would move what the user reads by as much as the rows above it differ from their room. */
function drawInPlace(
  room: Element | null,
  scrollParent: HTMLElement | null,
  draw: () => void,
): void {
  const next = room?.nextElementSibling;
  const isAbove = room && scrollParent && getTop(room) < getTop(scrollParent);
  if (!next || !isAbove) {
    draw();
    return;
  }
  const top = getTop(next);
  flushSync(draw);
  const shift = getTop(next) - top;
  if (shift !== 0) scrollParent.scrollTop += shift;
}

const getTop = (element: Element) => element.getBoundingClientRect().top;

/** The rows, with those that are not drawn yet as lists of one step at most. */
function joinSkipped(items: ReactElement[], skipped: ReadonlySet<Key | null>) {
  const rows: (ReactElement | ReactElement[])[] = [];
  for (const item of items) {
    const last = rows.at(-1);
    if (!skipped.has(item.key)) rows.push(item);
    else if (Array.isArray(last) && last.length < InfiniteScrollStep) last.push(item);
    else rows.push([item]);
  }
  return rows;
}

const getKey = ({ key }: ReactElement) => key;

function without(keys: Iterable<Key | null>, rows: ReactElement[]): ReadonlySet<Key | null> {
  const others = new Set(keys);
  for (const { key } of rows) others.delete(key);
  return others;
}

/** That of most rows at its beginning: some may be open. */
function setRowHeight(list: HTMLElement): void {
  const tops = [...list.children].slice(0, InfiniteScrollStep).map(getTop);
  const heights = tops.slice(1).map((top, index) => top - (tops[index] ?? 0));
  const height = heights.sort((a, b) => a - b)[heights.length >> 1];
  list.style.setProperty('--row-height', `${height}px`);
}

/** Calls back whenever the user comes near to an element; returns what ends it. */
function whenNear(
  element: Element | null,
  scrollParent: HTMLElement | null,
  onNear: () => void,
): (() => void) | undefined {
  if (!element) return undefined;
  const observer = new IntersectionObserver(
    (changes) => {
      // Quick changes arrive together, the newest last.
      if (changes.at(-1)?.isIntersecting) onNear();
    },
    { root: scrollParent, rootMargin: `${Threshold}px 0px` },
  );
  observer.observe(element);
  return () => observer.disconnect();
}

/** A row that is in view already stays where it is. Of a long one it is the open part that counts. */
function showInMiddle(row: Element | undefined, scrollParent: HTMLElement | null): void {
  if (!row || !scrollParent) return;
  const { top, bottom } = (row.querySelector('[aria-current]') ?? row).getBoundingClientRect();
  const view = scrollParent.getBoundingClientRect();
  const isInView = top >= view.top && bottom <= view.bottom;
  if (!isInView) scrollParent.scrollTop += (top + bottom - view.top - view.bottom) / 2;
}
