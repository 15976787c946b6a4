/*
 * Renders the list item that stands for the middle of the path: a button marked with dots that
 * opens a menu of the entries between the first and the last. The menu knows its entries just by
 * id, so a choice comes back as an id, is turned into the owner's own record, and goes with the
 * event to the handler passed in.
 */
import type { ComponentEvent } from '../../../foundation/base/events.ts';
import { useComponentStrings } from '../../../foundation/base/strings.ts';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import { ButtonDropdownCore } from '../../button-dropdown/ButtonDropdownCore.tsx';
import type { MenuItemClickDetail } from '../../button-dropdown/use-button-dropdown-state.ts';
import { BreadcrumbSeparator } from './BreadcrumbEntry.tsx';
import type { Breadcrumb } from './BreadcrumbGroup.tsx';
import styles from './breadcrumb-group.module.css';

interface BreadcrumbEllipsisMenuProps<Item extends Breadcrumb> {
  items: readonly Item[];
  expandAriaLabel: string | undefined;
  onItemFollow: (item: Item, event: ComponentEvent<MenuItemClickDetail>) => void;
  onItemClick: (item: Item, event: ComponentEvent<MenuItemClickDetail>) => void;
}

/** On a narrow screen it offers what lies between the first page and the last. */
export function BreadcrumbEllipsisMenu<Item extends Breadcrumb>({
  items,
  expandAriaLabel,
  onItemFollow,
  onItemClick,
}: BreadcrumbEllipsisMenuProps<Item>) {
  const strings = useComponentStrings('breadcrumb-group');
  // The ids are given before the ends are cut off, so they remain places in the full `items`. Of
  // five entries the menu gets those with the ids 1, 2 and 3. Cutting first would shift each
  // choice by one. With two entries or fewer the menu is empty.
  const menuItems = items
    .map(({ text, href }, index) => ({ id: String(index), text, href: href || '#' }))
    .slice(1, -1);
  // Wraps a handler that wants a record for a menu that reports an id: "3" gives `items[3]`. An id
  // that matches no entry is dropped.
  const forItem = (handler: typeof onItemClick) => (event: ComponentEvent<MenuItemClickDetail>) => {
    const item = items[Number(event.detail.id)];
    if (item) handler(item, event);
  };
  return (
    <li className={styles.ellipsis}>
      <ButtonDropdownCore
        items={menuItems}
        ariaLabel={strings('expandAriaLabel', expandAriaLabel) || 'Show path'}
        onItemFollow={forItem(onItemFollow)}
        onItemClick={forItem(onItemClick)}
        customTriggerBuilder={(trigger) => (
          <ButtonCore
            ref={trigger.triggerRef}
            className={trigger.testUtilsClass}
            variant="breadcrumb-group"
            formAction="none"
            disabled={trigger.disabled}
            ariaLabel={trigger.ariaLabel}
            ariaExpanded={trigger.isOpen}
            __nativeAttributes={{ 'aria-haspopup': true }}
            onClick={trigger.onClick}
          >
            ...
          </ButtonCore>
        )}
      />
      <BreadcrumbSeparator />
    </li>
  );
}
