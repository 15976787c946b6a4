/*
 * Renders the screen of the overflow menu that stands for one menu utility: a header with a way
 * back, and below it the list of items. Lists and groups call each other, so a group inside a
 * group gets its own nested list. A click on an item travels up through onChoose to a single
 * handler in the view, which tells the menu's owner and then closes the whole overflow menu.
 * Whether a group is open is held in that group's own state, while the disabled flag is handed
 * down from list to list.
 */
import clsx from 'clsx';
import { type MouseEvent, useState } from 'react';
import { emitCancelableEvent, isPlainPrimaryClick } from '../../../../foundation/base/events.ts';
import { FocusTrap } from '../../../../foundation/base/focus.tsx';
import { listSiblingKeys, useGeneratedId } from '../../../../foundation/base/ids.ts';
import { IconCore } from '../../../../foundation/icon/IconCore.tsx';
import {
  isItemGroup,
  type MenuEntry,
  type MenuItem,
  type MenuItemGroup,
} from '../../../button-dropdown/menu-items.ts';
import { ExternalMark } from '../ExternalMark.tsx';
import type { MenuUtility } from '../TopNavigation.tsx';
import { OverflowMenuControl } from './OverflowMenuControl.tsx';
import { OverflowMenuHeader } from './OverflowMenuHeader.tsx';
import styles from './overflow-menu.module.css';

interface OverflowMenuDropdownViewProps {
  definition: MenuUtility;
  dismissLabel: string | undefined;
  backLabel: string | undefined;
  onBack: () => void;
  onClose: () => void;
}

/** The items of one menu of the bar. */
export function OverflowMenuDropdownView({
  definition,
  dismissLabel,
  backLabel,
  onBack,
  onClose,
}: OverflowMenuDropdownViewProps) {
  const titleId = useGeneratedId('overflow-menu-header');
  const { items, text, title, description, onItemFollow, onItemClick } = definition;
  // An item without an id is reported with the string 'undefined', so the detail has an id in
  // either case. Closing comes last, after the owner has been told.
  const choose = ({ id = 'undefined', href, external }: MenuItem, click: MouseEvent) => {
    const detail = { id, href, external };
    // Following is told ahead of the click, and just for a link clicked in the plain way. An item
    // without href, or one clicked some other way, yields the click event alone.
    if (href && isPlainPrimaryClick(click)) emitCancelableEvent(onItemFollow, detail, click);
    emitCancelableEvent(onItemClick, detail, click);
    onClose();
  };
  return (
    <FocusTrap autoFocus>
      <OverflowMenuHeader
        {...{ titleId, dismissLabel, onClose, backLabel, onBack }}
        title={text || title}
        secondaryText={description}
      />
      <OverflowSubmenu items={items} labelId={titleId} level="submenu" onChoose={choose} />
    </FocusTrap>
  );
}

interface OverflowSubmenuProps {
  items: readonly MenuEntry[];
  labelId: string;
  /** The menu itself, or a group in it. */
  level: 'submenu' | 'dropdown-menu';
  /** What the groups around say of items that don't say it themselves. */
  isDisabled?: boolean;
  onChoose: (item: MenuItem, click: MouseEvent) => void;
}

function OverflowSubmenu({ items, labelId, level, isDisabled, onChoose }: OverflowSubmenuProps) {
  // Items may come without an id, so the keys are made from the whole list of siblings and then
  // looked up by position.
  const keys = listSiblingKeys(items.map(({ id }) => id));
  return (
    <ul
      className={clsx(styles['overflow-menu-list'], styles['overflow-menu-list-submenu'])}
      aria-labelledby={labelId}
    >
      {items.map((entry, index) => {
        // An entry's own word wins over that of the groups around it, even when it is false. In a
        // group with disabled true, an item that says nothing gets true, while one with disabled:
        // false stays usable.
        const shared = { isDisabled: entry.disabled ?? isDisabled, onChoose };
        return (
          <li
            key={keys[index]}
            className={clsx(
              styles['overflow-menu-list-item'],
              styles[`overflow-menu-list-item-${level}`],
              level === 'submenu' &&
                isItemGroup(entry) &&
                styles['overflow-menu-list-item-expandable'],
            )}
          >
            {isItemGroup(entry) ? (
              <OverflowMenuExpandableItem group={entry} {...shared} />
            ) : (
              <OverflowMenuItem item={entry} {...shared} />
            )}
          </li>
        );
      })}
    </ul>
  );
}

/**
 * What a list hands to its entries whichever kind they are, so that a group can pass it on to its
 * nested list unchanged.
 */
type OverflowMenuEntryProps = Pick<OverflowSubmenuProps, 'isDisabled' | 'onChoose'>;

function OverflowMenuItem({
  item,
  isDisabled,
  onChoose,
}: OverflowMenuEntryProps & { item: MenuItem }) {
  return (
    <OverflowMenuControl
      className={clsx(
        styles['overflow-menu-control-link'],
        styles['overflow-menu-control-dropdown-menu'],
      )}
      icon={item}
      href={item.href}
      external={item.external}
      disabled={isDisabled}
      testId={item.id}
      onClick={(click) => onChoose(item, click)}
    >
      {item.text}
      {item.external && <ExternalMark ariaLabel={item.externalIconAriaLabel} />}
    </OverflowMenuControl>
  );
}

/**
 * The flag in props goes to the nested list and not to the trigger, so a disabled group can still
 * be opened to see what is in it.
 */
function OverflowMenuExpandableItem({
  group,
  ...props
}: OverflowMenuEntryProps & { group: MenuItemGroup }) {
  // The nested list is mounted just while this is true. Closing a group therefore also forgets
  // which groups inside it were open.
  const [isExpanded, setIsExpanded] = useState(false);
  // Put on the span around the group's text, so that the nested list takes its accessible name
  // from the trigger.
  const labelId = useGeneratedId('overflow-menu-item');
  return (
    <>
      <OverflowMenuControl
        className={styles['overflow-menu-control-expandable-menu-trigger']}
        aria-expanded={isExpanded}
        endIcon={
          <span className={clsx(styles.icon, isExpanded && styles.expanded)}>
            <IconCore name="caret-up-filled" />
          </span>
        }
        onClick={() => setIsExpanded(!isExpanded)}
      >
        <span id={labelId}>{group.text}</span>
      </OverflowMenuControl>
      {isExpanded && (
        <OverflowSubmenu {...props} items={group.items} labelId={labelId} level="dropdown-menu" />
      )}
    </>
  );
}
