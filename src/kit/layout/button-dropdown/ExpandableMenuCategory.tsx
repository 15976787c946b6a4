/*
 * Draws a group as a header with a submenu in a dropdown of its own. Whether it is expanded,
 * highlighted or disabled is read from the shared menu state, and the header changes that state
 * when it is clicked. The entries arrive as children and are mounted just while the group is
 * expanded.
 */
import clsx from 'clsx';
import { AnchoredDropdown } from '../dropdown/AnchoredDropdown.tsx';
import type { MenuCategoryProps } from './MenuCategory.tsx';
import { MenuCategoryHeader } from './MenuCategoryHeader.tsx';
import styles from './menu-category.module.css';
import { useMenu } from './menu-context.ts';

/** A group whose entries open in a menu beside it. */
export function ExpandableMenuCategory({ group, children }: MenuCategoryProps) {
  const menu = useMenu();
  // A disabled group is drawn as its header alone, with no dropdown around it, so its entries
  // can't appear even if the state calls it expanded.
  const isDisabled = menu.isDisabled(group);
  const isExpanded = menu.isExpanded(group);
  // The same header serves both branches: alone when disabled, otherwise as the dropdown's
  // trigger.
  const header = <MenuCategoryHeader group={group} iconClass={styles['expand-icon-right']} />;
  return (
    <li
      role="presentation"
      data-testid={group.id}
      className={clsx(
        styles.category,
        styles.expandable,
        styles[`variant-${menu.variant}`],
        isDisabled && styles.disabled,
        menu.isHighlighted(group) && styles.highlighted,
      )}
    >
      {isDisabled ? (
        header
      ) : (
        <AnchoredDropdown
          open={isExpanded}
          stretchWidth={false}
          interior
          loopFocus={false}
          expandToViewport={menu.expandToViewport}
          trigger={header}
        >
          {isExpanded && (
            // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: a menu is a list
            <ul className={styles['items-list-container']} role="menu" aria-label={group.text}>
              {children}
            </ul>
          )}
        </AnchoredDropdown>
      )}
    </li>
  );
}
