/*
 * Lists the messages of a stack. Open, it renders each message in full; closed, it renders the
 * front one in full and the others that were picked as empty, coloured edges behind it. Depth and
 * position go to the stylesheet as CSS variables, and the list elements are registered by key with
 * the rearrangement, which follows them as the list changes.
 */
import clsx from 'clsx';
import { useState } from 'react';
import { PhasedTransition } from '../../foundation/base/transition.tsx';
import { AppLayoutCssVariables } from '../app-layout/frame/css-variables.ts';
import { getStackDepth, selectCollapsedItems } from './collapsed-items.ts';
import type { FlashbarItem, FlashbarStrings } from './Flashbar.tsx';
import { FlashCore } from './FlashCore.tsx';
import flashStyles from './flashbar.module.css';
import styles from './stacked-flashbar.module.css';
import type { useRearrangement } from './use-rearrangement.ts';

interface FlashStackListProps {
  id: string;
  'aria-describedby': string | undefined;
  items: readonly FlashbarItem[];
  isExpanded: boolean;
  isVisualRefresh: boolean;
  isReducedMotion: boolean;
  /**
   * Comes from the caller, which runs the hook; here it supplies the ref for each entry and the
   * class while it is running.
   */
  rearrangement: ReturnType<typeof useRearrangement>;
  strings: FlashbarStrings;
}

/** The messages of a stack: all of them when it is open, else the first and the edges of some others. */
export function FlashStackList({
  items,
  isExpanded,
  isVisualRefresh,
  isReducedMotion,
  rearrangement,
  strings,
  ...attributes
}: FlashStackListProps) {
  // Kept from the first render and never set again. As long as `items` is this very array, the
  // front message was there from the start and does not animate in.
  const [firstItems] = useState(items);
  const depth = getStackDepth(items);
  // Without an id the key is the position. If a message is added in front, one without an id goes
  // from `flash-1` to `flash-2` and passes for another message, while `flash-a` stays the same
  // wherever it moves.
  const messages = items.map((item, index) => ({ ...item, key: `flash-${item.id ?? index}` }));
  // Selected from `messages`, not from `items`, because the check for `expanded-only` below
  // compares the objects themselves.
  const collapsed = selectCollapsedItems(messages, depth);
  const shown = isExpanded ? messages : collapsed;

  return (
    <ul
      {...attributes}
      aria-label={strings.ariaLabel}
      className={clsx(
        flashStyles['flash-list'],
        isExpanded ? styles.expanded : styles.collapsed,
        rearrangement.isRunning && styles['animation-running'],
      )}
      style={{ [AppLayoutCssVariables.flashbarStackDepth]: depth }}
    >
      {shown.map((message, index) => {
        // The key is for React and the tracking, and is kept out of the props that are spread on
        // the message.
        const { key, ...item } = message;
        // In a closed stack just the first entry has content. The rest are bare list items, hidden
        // from assistive technology because there is nothing in them to read.
        const isPresented = isExpanded || index === 0;
        // Only a new message at the front is seen coming in.
        const isNew = index === 0 && !!item.id && items !== firstItems;
        // `in` is always set, so an entry can come in with a transition but has none for leaving.
        // Two refs are in play: the list item goes to the rearrangement, the message inside it to
        // the transition.
        return (
          <PhasedTransition key={key} in appear={isNew && !isReducedMotion}>
            {(phase, ref) => (
              <li
                ref={rearrangement.track(key)}
                aria-hidden={!isPresented || undefined}
                className={clsx(
                  isPresented
                    ? flashStyles['flash-list-item']
                    : [flashStyles.flash, flashStyles[`flash-type-${item.type ?? 'info'}`]],
                  !isExpanded && styles.item,
                  !collapsed.includes(message) && styles['expanded-only'],
                )}
                style={{ [AppLayoutCssVariables.flashbarStackIndex]: index }}
              >
                {isPresented && (
                  <FlashCore
                    {...item}
                    ref={ref}
                    className={clsx(
                      !isReducedMotion && flashStyles['flash-with-motion'],
                      isVisualRefresh && flashStyles['flash-refresh'],
                    )}
                    transitionState={phase}
                    i18nStrings={strings}
                  />
                )}
              </li>
            )}
          </PhasedTransition>
        );
      })}
    </ul>
  );
}
