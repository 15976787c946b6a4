/*
 * Draws the clickable heading of an expandable group, for the submenu beside it as well as for the
 * one that rolls down. Pointer movement highlights the group in the shared menu state, and a click
 * toggles it there. A disabled group that gives a reason is wrapped in the tooltip, which then
 * supplies the id of the description.
 */
import clsx from 'clsx';
import type { MouseEvent } from 'react';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { DisabledReasonTooltip } from './DisabledReasonTooltip.tsx';
import { menuItemAriaProps } from './menu-accessibility.ts';
import styles from './menu-category.module.css';
import { useMenu } from './menu-context.ts';
import type { MenuItemGroup } from './menu-items.ts';

interface MenuCategoryHeaderProps {
  group: MenuItemGroup;
  className?: string;
  iconClass?: string;
}

/** The entry that opens and closes a group. */
export function MenuCategoryHeader({ group, className, iconClass }: MenuCategoryHeaderProps) {
  const menu = useMenu();
  const isDisabled = menu.isDisabled(group);

  // Bound to movement instead of entering, so a still pointer doesn't take the highlight back from
  // the keyboard.
  const highlight = () => menu.highlightItem(group);
  // Toggles first, then focuses the heading itself, as a span isn't focused by the click in all
  // cases; preventScroll keeps the menu from jumping. A disabled group stops at the first line.
  const handleClick = (click: MouseEvent<HTMLElement>) => {
    if (isDisabled) return;
    click.preventDefault();
    menu.onGroupToggle(group);
    click.currentTarget.focus({ preventScroll: true });
  };

  // Called directly without an id, or by the tooltip with one. The menu's ref is attached only if
  // this group is the target, and the highlighted heading is the one with tabIndex 0, so the Tab
  // key finds one heading and not each of them.
  const renderHeader = (descriptionId?: string) => (
    // biome-ignore lint/a11y/noStaticElementInteractions: it has the role of a menu item
    // biome-ignore lint/a11y/useKeyWithClickEvents: the menu as a whole takes the keys
    <span
      ref={menu.targetItem === group ? menu.targetRef : undefined}
      className={clsx(
        styles.header,
        styles['expandable-header'],
        styles[`variant-${menu.variant}`],
        isDisabled && styles.disabled,
        menu.isHighlighted(group) && styles.highlighted,
        menu.isKeyboardHighlight(group) && styles['is-focused'],
        className,
      )}
      tabIndex={menu.isHighlighted(group) ? 0 : -1}
      {...menuItemAriaProps({
        disabled: isDisabled,
        parent: true,
        expanded: menu.isExpanded(group),
      })}
      aria-describedby={descriptionId}
      onClick={handleClick}
      onMouseMove={highlight}
      onTouchStart={highlight}
    >
      {group.text}
      <span className={clsx(styles['expand-icon'], iconClass)}>
        <IconCore name="caret-down-filled" />
      </span>
    </span>
  );
  // Without a reason there is nothing to explain, so a disabled group is drawn plain.
  if (!isDisabled || !group.disabledReason) return renderHeader();
  return (
    <DisabledReasonTooltip content={group.disabledReason}>{renderHeader}</DisabledReasonTooltip>
  );
}
