/*
 * Shows several messages as a stack that opens into a list and closes again. It owns the open
 * state and hands it to the bar and the list, together with the texts from useFlashbarItems. A
 * toggle or a change of the messages calls prepare while the old layout is still on the page,
 * which gives the animation its starting places.
 */
import clsx from 'clsx';
import { useRef, useState } from 'react';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import { scrollIntoViewNearest } from '../../foundation/base/elements.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import type { FlashbarProps } from './Flashbar.tsx';
import { FlashStackList } from './FlashStackList.tsx';
import { reportFlashbarUse } from './flashbar-metrics.ts';
import { focusFlashItem } from './focus-flash-item.ts';
import { NotificationBar } from './NotificationBar.tsx';
import styles from './stacked-flashbar.module.css';
import { useFlashbarItems } from './use-flashbar-items.ts';
import { useFloatingMark } from './use-floating-mark.ts';
import { useRearrangement } from './use-rearrangement.ts';

/** The first message, others as cards behind it, and a bar that counts them all and opens the list. */
export function StackedFlashbar(props: FlashbarProps) {
  const { items } = props;
  const [isExpanded, setIsExpanded] = useState(false);
  const rearrangement = useRearrangement();
  const { root, rootProps, strings, isReducedMotion, isVisualRefresh } = useFlashbarItems({
    ...props,
    // This sets state during rendering, which React allows because useRearrangement runs in this
    // same component. React then renders again before it commits.
    onItemsChanged: (change) => {
      if (change.allItemsHaveId && !change.isReducedMotion) rearrangement.prepare();
    },
  });

  const isCollapsible = items.length > 1;
  // With one message left there is no bar to close the stack with, so it closes itself. If more
  // messages come later, it starts out closed.
  if (isExpanded && !isCollapsible) setIsExpanded(false);
  const toggle = () => {
    reportFlashbarUse(isExpanded ? 'collapse' : 'expand', items.length);
    // Measures in the click handler, before React commits the new layout. Both state updates land
    // in the same render.
    if (!isReducedMotion) rearrangement.prepare();
    setIsExpanded(!isExpanded);
  };

  const notificationBar = useRef<HTMLElement>(null);
  // The items are left out of the dependencies on purpose: a new message must neither scroll the
  // page nor move the focus to the top of an open list.
  useEffectOnUpdate(() => {
    const firstId = items[0]?.id;
    if (!isExpanded) scrollIntoViewNearest(notificationBar.current);
    else if (firstId) focusFlashItem(root.current, firstId);
  }, [isExpanded]);

  const className = clsx(
    rootProps.className,
    styles.stack,
    isCollapsible && styles.collapsible,
    items.length === 2 && styles['short-list'],
    isExpanded && styles.expanded,
    isVisualRefresh && styles['visual-refresh'],
  );
  // The hook puts its mark on the element by hand, and React overwrites the attribute when
  // className changes. With className in the list the check runs again and can restore the mark.
  useFloatingMark(root, isExpanded, [className, items]);

  const listId = useGeneratedId('flashbar');
  const counterId = useGeneratedId('item-count');
  const notificationBarRef = combineRefs(notificationBar, rearrangement.track('notification-bar'));
  const bar = isCollapsible && (
    <NotificationBar
      key="bar"
      ref={notificationBarRef}
      isRearranging={rearrangement.isRunning}
      onToggle={toggle}
      {...{ items, isExpanded, isVisualRefresh, listId, counterId, strings }}
    />
  );
  const list = (
    <FlashStackList
      key="list"
      id={listId}
      aria-describedby={isCollapsible ? counterId : undefined}
      {...{ items, isExpanded, isVisualRefresh, isReducedMotion, rearrangement, strings }}
    />
  );
  // The bar stands above a closed stack and below an open list. Thanks to their keys React moves
  // the two instead of mounting them anew, so their state and the tracked element of the bar
  // survive the switch.
  return (
    <div {...rootProps} className={className}>
      {isExpanded ? [list, bar] : [bar, list]}
    </div>
  );
}
