/*
 * Draws a group as a heading with its entries below it, in the flow of the same menu. It reads the
 * same shared state as the submenu beside a group, but uses the inline panel in place of a
 * dropdown. The panel doesn't unmount what it holds, so the entries are left out here while the
 * group is closed.
 */
import clsx from 'clsx';
import { InlineExpandPanel } from './InlineExpandPanel.tsx';
import type { MenuCategoryProps } from './MenuCategory.tsx';
import { MenuCategoryHeader } from './MenuCategoryHeader.tsx';
import styles from './menu-category.module.css';
import { useMenu } from './menu-context.ts';

/** A group whose entries roll down below it: on a narrow screen there is no room beside it. */
export function RolledDownMenuCategory({ group, children }: MenuCategoryProps) {
  const menu = useMenu();
  // When disabled, the heading stands alone without the panel, and the entries aren't drawn.
  const isDisabled = menu.isDisabled(group);
  const isExpanded = menu.isExpanded(group);
  // The extra classes show on the heading that the group is open and turn its caret up.
  const header = (
    <MenuCategoryHeader
      group={group}
      className={clsx(isExpanded && styles['rolled-down'])}
      iconClass={clsx(isExpanded && styles['expand-icon-up'])}
    />
  );
  // An open group stays highlighted when the highlight moves on to one of its entries.
  return (
    <li
      role="presentation"
      data-testid={group.id}
      className={clsx(
        styles.category,
        styles.expandable,
        styles[`variant-${menu.variant}`],
        isDisabled && styles.disabled,
        (isExpanded || menu.isHighlighted(group)) && styles.highlighted,
      )}
    >
      {isDisabled ? (
        header
      ) : (
        <InlineExpandPanel open={isExpanded} trigger={header}>
          {isExpanded && (
            // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: a menu is a list
            <ul className={styles['items-list-container']} role="menu" aria-label={group.text}>
              {children}
            </ul>
          )}
        </InlineExpandPanel>
      )}
    </li>
  );
}
