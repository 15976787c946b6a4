import type { ReactNode } from 'react';

export interface NavigationLink {
  type: 'link';
  text: string;
  href: string;
  /** Opens in a window of its own, and shows so. */
  external?: boolean;
  externalIconAriaLabel?: string;
  /** Stands beside the link: a badge, a link to an explanation. */
  info?: ReactNode;
}

/** Folds under a heading that is no link. */
export interface NavigationSection {
  type: 'section';
  text: string;
  /** True unless given. */
  defaultExpanded?: boolean;
  items: readonly NavigationItem[];
}

/** Stands under a title, and never folds. */
interface NavigationSectionGroup {
  type: 'section-group';
  title: string;
  items: readonly NavigationItem[];
}

/** A link with others below it, always shown. */
export interface NavigationLinkGroup {
  type: 'link-group';
  text: string;
  href: string;
  info?: ReactNode;
  items: readonly NavigationItem[];
}

/** A link with others below it, which fold. */
export interface ExpandableNavigationLinkGroup {
  type: 'expandable-link-group';
  text: string;
  href: string;
  /** Unless given, it is open while the current page is in it. */
  defaultExpanded?: boolean;
  items: readonly NavigationItem[];
}

export interface NavigationDivider {
  type: 'divider';
}

export type NavigationItem =
  | NavigationLink
  | NavigationSection
  | NavigationSectionGroup
  | NavigationLinkGroup
  | ExpandableNavigationLinkGroup
  | NavigationDivider;

export type FoldingItem = NavigationSection | ExpandableNavigationLinkGroup;

/** Whether one of the links leads to the current page, at any depth but not below a section group. */
export function containsActiveHref(
  items: readonly NavigationItem[],
  activeHref: string | undefined,
): boolean {
  if (!activeHref) return false;
  return items.some((item) => {
    if (item.type === 'divider' || item.type === 'section-group') return false;
    if ('href' in item && item.href === activeHref) return true;
    return 'items' in item && containsActiveHref(item.items, activeHref);
  });
}

type ExpandableParents = ReadonlyMap<NavigationItem, readonly FoldingItem[]>;

/** For each item that folds, those around it that fold as well, the nearest first. */
export function collectExpandableParents(items: readonly NavigationItem[]): ExpandableParents {
  const parents = new Map<NavigationItem, readonly FoldingItem[]>();
  const visit = (inner: readonly NavigationItem[], around: readonly FoldingItem[]) => {
    for (const item of inner) {
      if (item.type === 'link-group') visit(item.items, around);
      if (item.type !== 'section' && item.type !== 'expandable-link-group') continue;
      parents.set(item, around);
      visit(item.items, [item, ...around]);
    }
  };
  visit(items, []);
  return parents;
}

interface ListEntry {
  item: Exclude<NavigationItem, NavigationDivider>;
  position: number;
}

/** The items between two dividers, or a divider at this position. */
type ListPart = { entries: ListEntry[] } | { dividerAt: number };

const listedTypes = ['link', 'section', 'section-group', 'link-group', 'expandable-link-group'];

/** There is a part, if an empty one, on both sides of every divider. */
export function splitAtDividers(items: readonly NavigationItem[]): ListPart[] {
  let entries: ListEntry[] = [];
  const parts: ListPart[] = [{ entries }];
  for (const [position, item] of items.entries()) {
    if (item.type === 'divider') {
      entries = [];
      parts.push({ dividerAt: position }, { entries });
    } else if (listedTypes.includes(item.type)) {
      entries.push({ item, position });
    }
  }
  return parts;
}
