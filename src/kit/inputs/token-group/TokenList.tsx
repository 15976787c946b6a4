import clsx from 'clsx';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { isFocusFree, lastTabbable } from '../../foundation/base/focus.tsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import type { TokenGroupProps } from './TokenGroup.tsx';
import { TokenLimitToggle } from './TokenLimitToggle.tsx';
import styles from './token-list.module.css';

/** A new record for every removal, so that two at the same place are told apart. */
export interface RemovedItem {
  index: number;
}

interface TokenListProps<Item>
  extends Pick<TokenGroupProps, 'alignment' | 'limit' | 'i18nStrings'> {
  items?: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  /** The token that was removed last: its neighbour takes the focus. */
  removedItem?: RemovedItem;
  /** Stands behind the list. */
  after?: ReactNode;
}

/** Tokens side by side or one below the other, no more at first than the limit says. */
export function TokenList<Item>({
  items = [],
  renderItem,
  alignment = 'horizontal',
  limit,
  i18nStrings,
  removedItem,
  after,
}: TokenListProps<Item>) {
  const [expanded, setExpanded] = useState(false);
  const listId = useGeneratedId('list');
  const listElement = useRef<HTMLUListElement>(null);
  const toggleButton = useRef<HTMLButtonElement>(null);
  useRemoval(removedItem, items.length, (index) => {
    // The user may have gone on before the owner has answered.
    if (!isFocusFree(listElement.current)) return;
    (findNeighbour(listElement.current, index) ?? toggleButton.current)?.focus();
  });

  const isInline = alignment === 'inline';
  const hasHiddenItems = limit !== undefined && items.length > limit;
  const shown = hasHiddenItems && !expanded ? items.slice(0, limit) : items;
  const list = shown.length > 0 && (
    <ul ref={listElement} id={listId} className={clsx(styles.list, !isInline && styles[alignment])}>
      {shown.map((item, index) => (
        <li
          // biome-ignore lint/suspicious/noArrayIndexKey: two tokens may be alike
          key={index}
          className={styles['list-item']}
          aria-setsize={items.length}
          aria-posinset={index + 1}
        >
          {renderItem(item, index)}
        </li>
      ))}
    </ul>
  );
  const toggle = hasHiddenItems && (
    <TokenLimitToggle
      ref={toggleButton}
      controlId={shown.length > 0 ? listId : undefined}
      allHidden={limit === 0}
      numberOfHiddenOptions={items.length - shown.length}
      onClick={() => setExpanded(!expanded)}
      {...{ expanded, i18nStrings }}
    />
  );

  return (
    <div className={clsx(styles.root, styles[isInline ? 'horizontal' : 'vertical'])}>
      {list}
      {isInline && toggle ? (
        <div className={styles['toggle-container-inline']}>{toggle}</div>
      ) : (
        toggle
      )}
      {isInline && after && <div className={styles.separator} />}
      {after}
    </div>
  );
}

/** Calls back once the owner has taken the removed item out of the list. */
function useRemoval(
  removedItem: RemovedItem | undefined,
  count: number,
  onRemoved: (index: number) => void,
) {
  const last = useRef({ removedItem, count });
  const awaited = useRef<RemovedItem>(undefined);
  const report = useLatestCallback(onRemoved);
  useEffect(() => {
    if (removedItem !== last.current.removedItem) awaited.current = removedItem;
    const hasShrunk = count < last.current.count;
    last.current = { removedItem, count };
    if (!awaited.current || !hasShrunk) return;
    report(awaited.current.index);
    awaited.current = undefined;
  }, [removedItem, count, report]);
}

/** The remove button of the token that now stands there, or of the nearest one that has one to press. */
function findNeighbour(list: Element | null, removedIndex: number): HTMLElement | undefined {
  const items = [...(list?.children ?? [])];
  const isEnabled = (item: Element) => !item.querySelector('[aria-disabled="true"]');
  const neighbour =
    items.slice(removedIndex).find(isEnabled) ?? items.slice(0, removedIndex).findLast(isEnabled);
  return neighbour && lastTabbable(neighbour);
}
