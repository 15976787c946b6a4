import { useMemo, useState } from 'react';
import {
  buildItemsTree,
  type ItemPath,
  type ItemsTree,
  isEntryDisabled,
  isItemGroup,
  isPathPrefix,
  type MenuEntry,
  pathsEqual,
} from './menu-items.ts';

interface MenuShape {
  /** Groups open and close; otherwise they are sections with a heading. */
  hasExpandableGroups: boolean;
  /** On a narrow screen a group's entries stand below it instead of in a menu beside it. */
  isInRestrictedView: boolean;
}

interface MenuHighlightOptions extends MenuShape {
  items: readonly MenuEntry[];
}

/** Which entry of a menu the keys act on, and which group is open. */
export function useMenuHighlight({ items, ...shape }: MenuHighlightOptions) {
  const tree = useMemo(() => buildItemsTree(items), [items]);
  // By their keys: the owner may change the menu while it is open.
  const [highlightedKey, setHighlightedKey] = useState('');
  const [expandedKey, setExpandedKey] = useState('');
  const highlighted = useMemo(() => tree.findByKey(highlightedKey), [tree, highlightedKey]);
  const expanded = useMemo(() => tree.findByKey(expandedKey), [tree, expandedKey]);
  const setHighlighted = (path: ItemPath) => setHighlightedKey(tree.getKey(path));
  const setExpanded = (path: ItemPath) => setExpandedKey(tree.getKey(path));
  const [isUsingMouse, setIsUsingMouse] = useState(true);

  const findNext = (startIndex: ItemPath, step: 1 | -1) =>
    findNextHighlightIndex({
      ...shape,
      startIndex,
      expandedIndex: expanded,
      getNext: (index) => {
        const next = tree.getSequentialIndex(index, step);
        const entry = next && tree.getItem(next);
        return entry && { index: next, entry, isShutOff: isShutOff(tree, entry) };
      },
    });

  /** A group opened beside its entry hands the highlight on to what it holds. */
  const firstWithin = (group: ItemPath) => {
    const first = [...group, 0];
    const entry = tree.getItem(first);
    if (!entry || shape.isInRestrictedView) return group;
    return isItemGroup(entry) ? (findNext(first, 1) ?? group) : first;
  };

  return {
    tree,
    /** Another one with every move of the highlight; empty without one. */
    highlightedKey: highlighted.length > 0 ? highlightedKey : '',
    targetItem: tree.getItem(highlighted),
    isHighlighted: (entry: MenuEntry) => isPathPrefix(tree.getItemIndex(entry), highlighted),
    isKeyboardHighlight: (entry: MenuEntry) =>
      !isUsingMouse && pathsEqual(tree.getItemIndex(entry), highlighted),
    isExpanded: (entry: MenuEntry) => isPathPrefix(tree.getItemIndex(entry), expanded),
    moveHighlight(step: 1 | -1) {
      const next = findNext(highlighted, step);
      if (next) setHighlighted(next);
    },
    highlightItem: (entry: MenuEntry) => setHighlighted(tree.getItemIndex(entry)),
    expandGroup(group?: MenuEntry) {
      const path = group ? tree.getItemIndex(group) : highlighted;
      setExpanded(path);
      setHighlighted(firstWithin(path));
    },
    collapseGroup() {
      if (expanded.length === 0) return;
      setHighlighted(expanded);
      setExpanded(expanded.slice(0, -1));
    },
    reset() {
      setHighlighted([]);
      setExpanded([]);
    },
    isUsingMouse,
    setIsUsingMouse,
  };
}

interface NextEntry {
  index: ItemPath;
  entry: MenuEntry;
  /** It is disabled together with its group. */
  isShutOff: boolean;
}

interface NextHighlightOptions extends MenuShape {
  startIndex: ItemPath;
  expandedIndex: ItemPath;
  getNext: (index: ItemPath) => NextEntry | undefined;
}

/** The nearest entry in one direction that the keys stop at. */
function findNextHighlightIndex({
  startIndex,
  expandedIndex,
  getNext,
  hasExpandableGroups,
  isInRestrictedView,
}: NextHighlightOptions): ItemPath | undefined {
  const isStop = ({ index, entry, isShutOff }: NextEntry) => {
    if (hasExpandableGroups && isShutOff) return false;
    // Only the groups at the top open; those inside them are sections.
    const canExpand = hasExpandableGroups && index.length === 1;
    if (isItemGroup(entry) && !(canExpand && entry.text)) return false;
    if (!hasExpandableGroups) return true;
    const menu = menuOf(index);
    return isInRestrictedView
      ? menu.length === 0 || pathsEqual(menu, expandedIndex)
      : pathsEqual(menu, menuOf(startIndex));
  };

  let next = getNext(startIndex);
  while (next && !isStop(next)) next = getNext(next.index);
  return next?.index;
}

function isShutOff(tree: ItemsTree, entry: MenuEntry): boolean {
  const group = tree.getItem(tree.getParentIndex(entry) ?? []);
  return !!group && isEntryDisabled(tree, group) && isEntryDisabled(tree, entry);
}

/** The group in whose menu an entry stands; empty for the menu itself. */
function menuOf(path: ItemPath): ItemPath {
  return path.length > 1 ? path.slice(0, 1) : [];
}
