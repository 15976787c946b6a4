import { isOptionGroup, type OptionEntry, type SelectOption } from '../options/option-model.ts';

/** What is chosen, as the lines of a list show it. */
export interface Selection {
  /** One for each chosen option; those that the list doesn't hold stand alone. */
  entries: readonly OptionEntry[];
  /** A heading counts as chosen with all options of its group. */
  isSelected: (entry: OptionEntry | undefined) => boolean;
  /** Some options of its group are chosen, and some are not. */
  isIndeterminate: (entry: OptionEntry) => boolean;
}

export function describeSelection(
  list: readonly OptionEntry[],
  selectedOptions: readonly SelectOption[],
  hasInteractiveGroups: boolean,
): Selection {
  const entryByValue = new Map<string | undefined, OptionEntry>();
  for (const entry of list) {
    const { value } = entry.option;
    if (entry.type !== 'parent' && !entryByValue.has(value)) entryByValue.set(value, entry);
  }
  const entries = selectedOptions.map((option) => entryByValue.get(option.value) ?? { option });
  const selectedEntries = new Set<OptionEntry | undefined>(entries);

  const selectedValues = new Set(selectedOptions.map((it) => it.value));
  const countSelected = ({ option }: OptionEntry) => {
    const all = isOptionGroup(option) ? option.options : [];
    return { all: all.length, selected: all.filter((it) => selectedValues.has(it.value)).length };
  };
  return {
    entries,
    isSelected: (entry) => {
      if (entry?.type !== 'parent') return selectedEntries.has(entry);
      const { all, selected } = countSelected(entry);
      return hasInteractiveGroups && all > 0 && selected === all;
    },
    isIndeterminate: (entry) => {
      if (entry.type !== 'parent') return false;
      const { all, selected } = countSelected(entry);
      return hasInteractiveGroups && selected > 0 && selected < all;
    },
  };
}
