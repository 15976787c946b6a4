import clsx from 'clsx';
import type { ReactNode } from 'react';
import styles from './menu-category.module.css';
import { useMenu } from './menu-context.ts';
import type { MenuItemGroup } from './menu-items.ts';

export interface MenuCategoryProps {
  group: MenuItemGroup;
  /** The group's entries. */
  children: ReactNode;
}

/** A section of a menu, with a heading when it has a text. */
export function MenuCategory({ group, children }: MenuCategoryProps) {
  const menu = useMenu();
  const isDisabled = menu.isDisabled(group);
  return (
    <li
      role="presentation"
      className={clsx(
        styles.category,
        styles[`variant-${menu.variant}`],
        isDisabled && styles.disabled,
      )}
    >
      {group.text && (
        <p className={styles.header} aria-hidden="true">
          {group.text}
        </p>
      )}
      {/* biome-ignore lint/a11y/useSemanticElements: a group of menu items, not of fields */}
      <ul className={styles['items-list-container']} role="group" aria-label={group.text}>
        {children}
      </ul>
    </li>
  );
}
