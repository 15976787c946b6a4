import clsx from 'clsx';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { firstTabbable } from '../../foundation/base/focus.tsx';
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
  useEffect(() => {
    if (!removedItem) return;
    const neighbour = findNeighbour(listElement.current, removedItem.index);
    (neighbour ?? toggleButton.current)?.focus();
  }, [removedItem]);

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

/** The button of the token that now stands there, or of the nearest one that can still be removed. */
function findNeighbour(list: Element | null, removedIndex: number): HTMLElement | undefined {
  const items = [...(list?.children ?? [])];
  const isEnabled = (item: Element) => !item.querySelector('[aria-disabled="true"]');
  const neighbour =
    items.slice(removedIndex).find(isEnabled) ?? items.slice(0, removedIndex).findLast(isEnabled);
  return neighbour && firstTabbable(neighbour);
}
