/*
 * Turns the owner's options, grouped or not, into one flat list of suggestions and keeps track of
 * the highlighted one. The options are flattened first, then narrowed by the filter text, then
 * headed by the typed text when there is some and its label is not hidden. That final array feeds
 * the highlight hook, and the keyboard and the mouse both choose from it through one select
 * function. Groups are looked up by the item object itself, so filtering has to hand on the same
 * objects and not copies.
 */
import { useMemo, useState } from 'react';
import { createOptionTest, isGroupDisabled } from '../options/filter-options.ts';
import { numberOptions } from '../options/option-metadata.ts';
import {
  isOptionGroup,
  isSelectableOption,
  type SelectOption,
  type SelectOptionGroup,
} from '../options/option-model.ts';
import { useOptionHighlight } from '../options/use-option-highlight.ts';

/** A line of the list: a suggestion, the heading of a group, or the text as it is typed. */
export interface AutosuggestItem extends SelectOption {
  type?: 'parent' | 'child' | 'use-entered';
  /** The owner's own record. */
  option: SelectOption;
}

interface AutosuggestItemsInput {
  options: readonly (SelectOption | SelectOptionGroup)[];
  /** The text that can be taken as it is. */
  filterValue: string;
  /** The text that the suggestions have to hold. */
  filterText: string;
  filteringType: 'auto' | 'manual';
  hideEnteredTextLabel?: boolean;
  onSelectItem: (item: AutosuggestItem) => void;
}

export type AutosuggestItemsState = ReturnType<typeof useAutosuggestItems>[0];
export type AutosuggestItemsHandlers = ReturnType<typeof useAutosuggestItems>[1];

const isHighlightable = (item: AutosuggestItem | undefined) => !!item && item.type !== 'parent';

/** The suggestions for a text, and the one that the next press is about. */
export function useAutosuggestItems({
  options,
  filterValue,
  filterText,
  filteringType,
  hideEnteredTextLabel = false,
  onSelectItem,
}: AutosuggestItemsInput) {
  const [showAll, setShowAll] = useState(false);
  const { all, groupOf } = useMemo(() => listItems(options), [options]);
  const items = useMemo(() => {
    // With 'manual', or once showAll is set, filterText is not applied and the whole list shows.
    const isFiltered = filteringType === 'auto' && !showAll;
    const suggestions = isFiltered ? filterItems(all, filterText) : all;
    const shown: readonly AutosuggestItem[] =
      filterValue && !hideEnteredTextLabel
        ? [createEnteredItem(filterValue), ...suggestions]
        : suggestions;
    // Headings, ungrouped options and the entered text are not in the map, so the lookup gives
    // undefined for them.
    numberOptions(shown, (item) => groupOf.get(item));
    return shown;
  }, [all, groupOf, filteringType, showAll, filterText, filterValue, hideEnteredTextLabel]);
  const [highlight, highlightActions] = useOptionHighlight({ options: items, isHighlightable });

  const select = (item: AutosuggestItem | undefined) => {
    // The result tells the caller whether the press chose something: false when nothing is
    // highlighted or the item can't be selected.
    if (!item || !isSelectableOption(item)) return false;
    onSelectItem(item);
    return true;
  };
  const state = {
    ...highlight,
    items,
    showAll,
    getItemGroup: (item: AutosuggestItem) => groupOf.get(item),
  };
  const actions = {
    ...highlightActions,
    setShowAll,
    selectHighlightedOptionWithKeyboard: () => select(highlight.highlightedOption),
    highlightVisibleOptionWithMouse: (index: number) => {
      // An index outside the list gives undefined, which is ignored just as a heading is.
      if (isHighlightable(items[index])) highlightActions.setHighlightedIndexWithMouse(index);
    },
    selectVisibleOptionWithMouse: (index: number) => select(items[index]),
  };
  return [state, actions] as const;
}

function listItems(options: readonly (SelectOption | SelectOptionGroup)[]) {
  const all: AutosuggestItem[] = [];
  const groupOf = new Map<AutosuggestItem, SelectOptionGroup>();
  for (const option of options) {
    if (!isOptionGroup(option)) {
      all.push({ ...option, option });
      continue;
    }
    // The children are split off so that the heading's item doesn't carry them; they follow it as
    // items of their own.
    const { options: children, ...heading } = option;
    all.push({ ...heading, type: 'parent', disabled: isGroupDisabled(option), option });
    for (const child of children) {
      // A disabled group disables its children, whatever they say themselves.
      const disabled = option.disabled || child.disabled;
      const item: AutosuggestItem = { ...child, type: 'child', disabled, option: child };
      all.push(item);
      groupOf.set(item, option);
    }
  }
  return { all, groupOf };
}

/** A heading shows only over suggestions that match: its own text finds nothing. */
function filterItems(items: readonly AutosuggestItem[], text: string): AutosuggestItem[] {
  const matches = createOptionTest(text);
  const found: AutosuggestItem[] = [];
  // The last heading seen, held back until a child matches. If only Pear matches in Fruit [Apple,
  // Pear], Fruit waits, Apple is dropped, then Fruit and Pear are added. Clearing it afterwards
  // keeps a second match from repeating the heading.
  let pendingParent: AutosuggestItem | undefined;
  for (const item of items) {
    if (item.type !== 'child') pendingParent = undefined;
    if (item.type === 'parent') {
      pendingParent = item;
    } else if (matches(item)) {
      if (pendingParent) found.push(pendingParent);
      pendingParent = undefined;
      found.push(item);
    }
  }
  return found;
}

const createEnteredItem = (value: string): AutosuggestItem => ({
  value,
  type: 'use-entered',
  option: { value },
});
