/*
 * Lays out the path as a list within a navigation landmark and turns clicks into the owner's
 * events. Entries and the menu between them report through the same two functions, so the owner
 * gets the same detail from either. The menu is rendered after the first entry at any width, and
 * the classes for narrow windows and short paths go on the root for the stylesheet.
 */
import clsx from 'clsx';
import { Fragment } from 'react';
import {
  type ComponentEvent,
  emitCancelableEvent,
  isPlainPrimaryClick,
} from '../../../foundation/base/events.ts';
import { rejectScriptUrl } from '../../../foundation/base/links.ts';
import {
  type InternalProps,
  pickRootAttributes,
} from '../../../foundation/base/public-component.ts';
import { useNarrowViewport } from '../../../foundation/base/sizes.ts';
import { BreadcrumbEllipsisMenu } from './BreadcrumbEllipsisMenu.tsx';
import { BreadcrumbEntry } from './BreadcrumbEntry.tsx';
import type { Breadcrumb, BreadcrumbGroupProps } from './BreadcrumbGroup.tsx';
import styles from './breadcrumb-group.module.css';

export function BreadcrumbGroupCore<Item extends Breadcrumb>({
  __internalRootRef,
  items = [],
  ariaLabel,
  expandAriaLabel,
  onClick,
  onFollow,
  ...props
}: BreadcrumbGroupProps<Item> & InternalProps) {
  for (const { href } of items) rejectScriptUrl('BreadcrumbGroup', href);
  const isNarrow = useNarrowViewport();

  // What a mouse event and the menu's event have in common, so that either can be the source whose
  // default the owner prevents.
  type Source = Pick<ComponentEvent, 'preventDefault' | 'stopPropagation'>;
  // Read from the owner's record and not from the menu's copy, so a missing `href` is told as
  // undefined and not as "#".
  const detailOf = (item: Item) => ({ item, text: item.text, href: item.href });
  const follow = (item: Item, source: Source) =>
    emitCancelableEvent(onFollow, detailOf(item), source);
  const click = (item: Item, source: Source) =>
    emitCancelableEvent(onClick, detailOf(item), source);

  // For an empty path this is -1 and nothing is mapped. For a single entry it is 0: that entry is
  // first and last at once, so it is no link and no menu follows it.
  const lastIndex = items.length - 1;
  return (
    <nav
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      aria-label={ariaLabel || undefined}
      className={clsx(
        props.className,
        styles['breadcrumb-group'],
        isNarrow && styles.mobile,
        items.length <= 2 && styles['mobile-short'],
      )}
    >
      <ol className={styles['breadcrumb-group-list']}>
        {items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a breadcrumb is its place in the row
          <Fragment key={index}>
            <li className={styles.item}>
              <BreadcrumbEntry
                item={item}
                isLast={index === lastIndex}
                isCuttable={isNarrow && (index === 0 || index === lastIndex)}
                onClick={(event) => {
                  // Following is told before the click, which the owner may rely on. A click with
                  // Control held is told as a click alone.
                  if (isPlainPrimaryClick(event)) follow(item, event);
                  click(item, event);
                }}
              />
            </li>
            {index === 0 && lastIndex > 0 && (
              <BreadcrumbEllipsisMenu
                {...{ items, expandAriaLabel }}
                onItemFollow={follow}
                onItemClick={click}
              />
            )}
          </Fragment>
        ))}
      </ol>
    </nav>
  );
}
