/*
 * Turns a level of entries into elements and calls itself for the entries of a group. Plain
 * entries become items; a group becomes a section, a submenu beside it or a panel that rolls down,
 * depending on hasExpandableGroups and on the width kept in the menu context.
 */
import { Fragment } from 'react';
import { listSiblingKeys } from '../../foundation/base/ids.ts';
import { ExpandableMenuCategory } from './ExpandableMenuCategory.tsx';
import { MenuCategory } from './MenuCategory.tsx';
import { MenuItemElement } from './MenuItemElement.tsx';
import { useMenu } from './menu-context.ts';
import { isItemGroup, type MenuEntry } from './menu-items.ts';
import { RolledDownMenuCategory } from './RolledDownMenuCategory.tsx';

interface MenuItemsListProps {
  items: readonly MenuEntry[];
  /** Groups open and close; otherwise they are sections with a heading. */
  hasExpandableGroups?: boolean;
  /** The entries stand under the heading of their group. */
  hasCategoryHeader?: boolean;
}

/** One level of a menu. */
export function MenuItemsList({
  items,
  hasExpandableGroups = false,
  hasCategoryHeader = false,
}: MenuItemsListProps) {
  const { isNarrow } = useMenu();
  // Missing neighbours and groups both end a row. In the order a, b, group, c, the item a is
  // first, b is last, and c is both.
  const endsHere = (neighbour: MenuEntry | undefined) => !neighbour || isItemGroup(neighbour);
  const renderEntry = (entry: MenuEntry, position: number) => {
    if (!isItemGroup(entry)) {
      return (
        <MenuItemElement
          item={entry}
          hasCategoryHeader={hasCategoryHeader}
          first={endsHere(items[position - 1])}
          last={endsHere(items[position + 1])}
        />
      );
    }
    // The inner list isn't told of expandable groups here or below, so groups at the next level
    // are drawn as sections.
    if (!hasExpandableGroups) {
      return (
        <MenuCategory group={entry}>
          <MenuItemsList items={entry.items} hasCategoryHeader={!!entry.text} />
        </MenuCategory>
      );
    }
    // An expandable group needs a text for its heading. Without one it is left out with its
    // entries, whereas a plain section is drawn without a heading.
    if (!entry.text) return null;
    const Category = isNarrow ? RolledDownMenuCategory : ExpandableMenuCategory;
    return (
      <Category group={entry}>
        <MenuItemsList items={entry.items} hasCategoryHeader={isNarrow} />
      </Category>
    );
  };
  // Made for the whole level at once, in the order of the items, then taken by position.
  const keys = listSiblingKeys(items.map(({ id }) => id));
  return items.map((entry, position) => (
    <Fragment key={keys[position]}>{renderEntry(entry, position)}</Fragment>
  ));
}
