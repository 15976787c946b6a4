/*
 * Draws one entry of a menu as a list item around a link or a span. The outer element takes clicks
 * and pointer movement and reports them to the shared menu state; the control inside carries the
 * role, the tab stop and the focus. A disabled entry with a reason has its control wrapped in the
 * tooltip. Which control the menu focuses follows from its targetItem, compared by identity, so
 * the item objects must be the same ones that the state holds.
 */
import clsx from 'clsx';
import { type MouseEvent, use } from 'react';
import { leadsNowhere } from '../../foundation/base/links.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { DropdownPositionContext } from '../dropdown/dropdown-position-context.tsx';
import { DisabledReasonTooltip } from './DisabledReasonTooltip.tsx';
import { menuItemAriaProps } from './menu-accessibility.ts';
import { useMenu } from './menu-context.ts';
import styles from './menu-item.module.css';
import { isLinkMenuItem, linkTargetOf, type MenuItem } from './menu-items.ts';

interface MenuItemElementProps {
  item: MenuItem;
  /** The ends of a row of items: a group or the menu's edge comes next. */
  first: boolean;
  /**
   * Together with first it marks the edges of a row; an item alone between two groups has both.
   */
  last: boolean;
  hasCategoryHeader: boolean;
}

/** An action of a menu, or a link. */
export function MenuItemElement({ item, first, last, hasCategoryHeader }: MenuItemElementProps) {
  const menu = useMenu();
  const isDisabled = menu.isDisabled(item);
  const highlight = () => menu.highlightItem(item);
  // Stops the click from reaching elements further out. The default survives for a link that leads
  // somewhere, so the browser can follow it; for an action or a link that leads nowhere it is
  // prevented, even when disabled. The event goes along to onItemActivate.
  const handleClick = (click: MouseEvent) => {
    click.stopPropagation();
    if (!isLinkMenuItem(item) || leadsNowhere(item.href)) click.preventDefault();
    if (!isDisabled) menu.onItemActivate(item, click);
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the control inside has the role and the focus
    <li
      role="presentation"
      data-testid={item.id}
      data-description={item.description}
      className={clsx(
        styles['item-element'],
        styles[`variant-${menu.variant}`],
        menu.isHighlighted(item) && styles.highlighted,
        isDisabled && styles.disabled,
        first && styles.first,
        last && styles.last,
        hasCategoryHeader && styles['has-category-header'],
        menu.isKeyboardHighlight(item) && styles['is-focused'],
      )}
      onClick={handleClick}
      onMouseMove={highlight}
      onTouchStart={highlight}
    >
      <MenuItemControl item={item} isDisabled={isDisabled} />
    </li>
  );
}

interface MenuItemControlProps {
  item: MenuItem;
  isDisabled: boolean;
}

/**
 * Separate from the list item so that the tooltip can wrap the control alone and leave the list's
 * structure as it is.
 */
function MenuItemControl({ item, isDisabled }: MenuItemControlProps) {
  const menu = useMenu();
  // The target is the one control with tabIndex 0 and the menu's ref; the others have -1 and can
  // be focused by script but not by the Tab key.
  const isTarget = menu.targetItem === item;
  // Takes the description's id when the tooltip calls it, and none when it is called directly.
  const renderControl = (descriptionId?: string) => {
    const attributes = {
      ref: isTarget ? menu.targetRef : undefined,
      className: styles['menu-item'],
      lang: item.lang,
      tabIndex: isTarget ? 0 : -1,
      ...menuItemAriaProps({ disabled: isDisabled }),
      'aria-describedby': descriptionId,
    };
    const content = <MenuItemContent item={item} isDisabled={isDisabled} />;
    // A link gets one of three addresses: none when disabled, so there is nothing to follow; "#"
    // when its own leads nowhere, which keeps it a real link; otherwise its own.
    if (!isLinkMenuItem(item)) return <span {...attributes}>{content}</span>;
    return (
      <a
        {...attributes}
        href={isDisabled ? undefined : leadsNowhere(item.href) ? '#' : item.href}
        target={linkTargetOf(item)}
        rel={item.external ? 'noopener noreferrer' : undefined}
      >
        {content}
      </a>
    );
  };
  // From here on the entry is disabled and has a reason.
  if (!isDisabled || !item.disabledReason) return renderControl();
  // Unlike other hooks, use may be called after an early return. The reason follows the side to
  // which the menu itself opened: a position that ends in "left" puts it on the left, any other on
  // the right.
  const { position } = use(DropdownPositionContext);
  return (
    <DisabledReasonTooltip
      content={item.disabledReason}
      position={position.endsWith('left') ? 'left' : 'right'}
    >
      {renderControl}
    </DisabledReasonTooltip>
  );
}

/**
 * The icon appears if any of its three sources is given. The external mark is for links, and has
 * the role of an image just when it has a label to announce.
 */
function MenuItemContent({ item, isDisabled }: MenuItemControlProps) {
  const { iconName, iconUrl, iconSvg, iconAlt, badge, external, externalIconAriaLabel } = item;
  const variant = isDisabled ? 'disabled' : 'normal';
  return (
    <>
      {(iconName || iconUrl || iconSvg) && (
        <span className={styles.icon}>
          <IconCore
            {...{ variant, badge }}
            name={iconName}
            url={iconUrl}
            svg={iconSvg}
            alt={iconAlt}
          />
        </span>
      )}{' '}
      {item.text}{' '}
      {isLinkMenuItem(item) && external && (
        <span
          className={styles['external-icon']}
          {...(externalIconAriaLabel && { role: 'img', 'aria-label': externalIconAriaLabel })}
        >
          <IconCore name="external" variant={variant} />
        </span>
      )}
    </>
  );
}
