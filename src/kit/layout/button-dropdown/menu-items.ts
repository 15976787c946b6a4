import type { ReactElement } from 'react';
import { listSiblingKeys } from '../../foundation/base/ids.ts';
import type { IconName } from '../../foundation/icon/IconSvgTable.tsx';

export interface MenuItem {
  id?: string;
  text?: string;
  /** An item that doesn't say goes by the section around it. */
  disabled?: boolean;
  /** Shown beside the item while it is disabled. */
  disabledReason?: string;
  /** Makes the item a link. */
  href?: string;
  /** The link opens in a window of its own, and shows so. */
  external?: boolean;
  externalIconAriaLabel?: string;
  description?: string;
  /** The language of the text. */
  lang?: string;
  iconName?: IconName;
  iconUrl?: string;
  iconSvg?: ReactElement;
  iconAlt?: string;
  /** A dot on the item's icon, and on a trigger that is an icon. */
  badge?: boolean;
}

export interface MenuItemGroup {
  id?: string;
  text?: string;
  disabled?: boolean;
  disabledReason?: string;
  items: readonly MenuEntry[];
}

export type MenuEntry = MenuItem | MenuItemGroup;

/** The positions that lead from the top of the menu to an entry. */
export type ItemPath = readonly number[];

export function isItemGroup(entry: MenuEntry): entry is MenuItemGroup {
  return 'items' in entry && !!entry.items;
}

export function isLinkMenuItem(entry: MenuEntry): entry is MenuItem & { href: string } {
  return !isItemGroup(entry) && !!entry.href;
}

export function linkTargetOf(item: MenuItem): '_blank' | undefined {
  return item.external ? '_blank' : undefined;
}

export function pathsEqual(one: ItemPath, other: ItemPath): boolean {
  return one.length === other.length && isPathPrefix(one, other);
}

/** Whether the path leads to the prefix's entry or to one below it. */
export function isPathPrefix(prefix: ItemPath, path: ItemPath): boolean {
  return prefix.every((position, depth) => position === path[depth]);
}

/** Visits every entry with its path, a group before its own entries. */
export function walkMenuItems(
  entries: readonly MenuEntry[],
  visit: (entry: MenuEntry, path: ItemPath) => void,
  above: ItemPath = [],
) {
  for (const [position, entry] of entries.entries()) {
    const path = [...above, position];
    visit(entry, path);
    if (isItemGroup(entry)) walkMenuItems(entry.items, visit, path);
  }
}

export interface ItemsTree {
  getItem(path: ItemPath): MenuEntry | undefined;
  /** Throws for an entry that isn't one of the menu's own. */
  getItemIndex(entry: MenuEntry): ItemPath;
  /** The path so many entries on, in the order in which they are read. */
  getSequentialIndex(path: ItemPath, step: 1 | -1): ItemPath | undefined;
  getParentIndex(entry: MenuEntry): ItemPath | undefined;
  /** What the entry keeps while the owner changes the menu; empty without one. */
  getKey(path: ItemPath): string;
  /** Empty when the entry is gone. */
  findByKey(key: string): ItemPath;
}

export function buildItemsTree(items: readonly MenuEntry[]): ItemsTree {
  const paths = new Map<MenuEntry, ItemPath>();
  const entries = new Map<string, MenuEntry>();
  const order: ItemPath[] = [];
  walkMenuItems(items, (entry, path) => {
    paths.set(entry, path);
    entries.set(path.join(), entry);
    order.push(path);
  });

  const keys = listEntryKeys(items);
  const placeOf = (path: ItemPath) => order.findIndex((it) => pathsEqual(it, path));
  const getItemIndex = (entry: MenuEntry) => {
    const path = paths.get(entry);
    if (!path) throw new Error('Invariant violation: item is not found.');
    return path;
  };
  return {
    getItem: (path) => entries.get(path.join()),
    getItemIndex,
    getSequentialIndex: (path, step) => order[placeOf(path) + step],
    getParentIndex(entry) {
      const path = getItemIndex(entry);
      return path.length > 1 ? path.slice(0, -1) : undefined;
    },
    getKey: (path) => keys[placeOf(path)] ?? '',
    findByKey: (key) => order[keys.indexOf(key)] ?? [],
  };
}

/** The keys of all entries, a group's before those of its own entries. */
function listEntryKeys(siblings: readonly MenuEntry[], above = ''): string[] {
  const names = listSiblingKeys(siblings.map(({ id }) => id));
  return siblings.flatMap((entry, place) => {
    const key = `${above}/${names[place]}`;
    return isItemGroup(entry) ? [key, ...listEntryKeys(entry.items, key)] : key;
  });
}

/** What the entry says itself, else what the groups around it say. */
export function isEntryDisabled(tree: ItemsTree, entry: MenuEntry): boolean {
  if (entry.disabled !== undefined) return entry.disabled;
  const parent = tree.getItem(tree.getParentIndex(entry) ?? []);
  return !!parent && isEntryDisabled(tree, parent);
}
