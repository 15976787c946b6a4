/*
 * Renders the bar of a stack: an optional heading, an icon with a number for every known message
 * type, and a button with an arrow. It keeps no state of its own: the numbers are worked out from
 * the items on each render, and a click on the bar calls onToggle, after which the owner passes
 * down a new isExpanded. The ref goes to the outermost element, which lets the owner measure the
 * bar and scroll to it.
 */
import clsx from 'clsx';
import type { Ref } from 'react';
import { visualContextClassName } from '../../foundation/base/visual-context.tsx';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import type { IconName } from '../../foundation/icon/IconSvgTable.tsx';
import type { FlashbarItem, FlashbarStrings } from './Flashbar.tsx';
import { countFlashesByType, FlashLooks, type FlashType } from './flash-types.ts';
import styles from './stacked-flashbar.module.css';

interface NotificationBarProps {
  ref: Ref<HTMLElement> | undefined;
  items: readonly FlashbarItem[];
  isExpanded: boolean;
  isVisualRefresh: boolean;
  isRearranging: boolean;
  /** The id of the list that the bar opens. */
  listId: string;
  /** The id that the bar's own text gets. */
  counterId: string;
  strings: FlashbarStrings;
  /**
   * Bound to the bar and not to the button. Enter on the focused button becomes a click that
   * bubbles up to the bar, so a second handler on the button would toggle twice and leave the
   * stack as it was.
   */
  onToggle: () => void;
}

/** Counts the messages of a stack by their types, and opens and closes it. */
export function NotificationBar({ items, isExpanded, strings, ...props }: NotificationBarProps) {
  // A message of an unknown type is in none of the counts, so the numbers can add up to less than
  // items.length.
  const counts = countFlashesByType(items);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: for the pointer the button is the whole bar
    // biome-ignore lint/a11y/useKeyWithClickEvents: keys go to the button
    <div
      ref={props.ref as Ref<HTMLDivElement>}
      className={clsx(
        styles['notification-bar'],
        isExpanded ? styles.expanded : styles.collapsed,
        props.isRearranging && styles['animation-running'],
        items.length === 2 && styles['short-list'],
        props.isVisualRefresh && styles['visual-refresh'],
        visualContextClassName('flashbar'),
      )}
      onClick={props.onToggle}
    >
      <div role="status" aria-live="polite" id={props.counterId} className={styles.status}>
        {strings.notificationBarText && (
          <h2 className={styles.header}>{strings.notificationBarText}</h2>
        )}
        <div className={styles['item-count']}>
          {Object.entries(FlashLooks).map(([type, { icon, iconLabel }]) => (
            <FlashTypeCount
              key={type}
              iconName={icon}
              label={iconLabel && strings[iconLabel]}
              count={counts[type as FlashType]}
            />
          ))}
        </div>
      </div>
      <button
        type="button"
        className={styles.button}
        aria-controls={props.listId}
        aria-describedby={props.counterId}
        aria-expanded={isExpanded}
        aria-label={strings.notificationBarAriaLabel}
      >
        <IconCore className={styles.icon} name="angle-down" />
      </button>
    </div>
  );
}

interface FlashTypeCountProps {
  iconName: IconName | undefined;
  label: string | undefined;
  count: number;
}

/**
 * The label names the outer span, while the icon with its tooltip is hidden from assistive
 * technology, so the name is not read twice. Without a label the span gets neither role nor name.
 */
function FlashTypeCount({ iconName, label, count }: FlashTypeCountProps) {
  return (
    <span className={styles['type-count']}>
      <span {...(label && { role: 'img', 'aria-label': label })}>
        <span title={label} aria-hidden="true">
          <IconCore name={iconName} />
        </span>
      </span>
      <span className={styles['count-number']}>{count}</span>
    </span>
  );
}
