import { numberOptions } from './option-metadata.ts';
import {
  isOptionGroup,
  type OptionEntry,
  type SelectOption,
  type SelectOptionGroup,
} from './option-model.ts';

/** The lines of a list for the text typed, and the heading over each option of a group. */
export function flattenAndFilterOptions(
  options: readonly (SelectOption | SelectOptionGroup)[],
  filteringType: 'none' | 'auto' | 'manual',
  filteringText: string,
) {
  const { entries, parentMap } = flattenOptions(options);
  const filteredOptions =
    filteringType === 'auto' ? filterOptions(entries, filteringText) : entries;
  numberOptions(filteredOptions, (entry) => parentMap.get(entry));
  return {
    filteredOptions,
    parentMap,
    totalCount: entries.length,
    matchesCount: filteredOptions.length,
  };
}

function flattenOptions(options: readonly (SelectOption | SelectOptionGroup)[]) {
  const entries: OptionEntry[] = [];
  const parentMap = new Map<OptionEntry, OptionEntry>();
  for (const option of options) {
    if (!isOptionGroup(option)) {
      entries.push({ option, disabled: option.disabled });
      continue;
    }
    const parent: OptionEntry = { type: 'parent', option, disabled: isGroupDisabled(option) };
    entries.push(parent);
    for (const child of option.options) {
      const disabled = option.disabled || child.disabled;
      const entry: OptionEntry = { type: 'child', option: child, disabled };
      entries.push(entry);
      parentMap.set(entry, parent);
    }
  }
  return { entries, parentMap };
}

export function isGroupDisabled({ disabled, options }: SelectOptionGroup): boolean {
  return disabled || options.every((it) => it.disabled);
}

/**
 * The entries that hold the text. A group that holds it keeps all its options, any other group those
 * that do. Whoever chooses by typing means the beginning, and doesn't see the filtering tags.
 */
export function filterOptions(
  entries: readonly OptionEntry[],
  text: string,
  matchAtStart = false,
): readonly OptionEntry[] {
  if (!text) return entries;
  const matches = createOptionTest(text, matchAtStart);
  const found: OptionEntry[] = [];
  let pendingParent: OptionEntry | undefined;
  let isInMatchingGroup = false;
  for (const entry of entries) {
    if (entry.type === 'parent') {
      isInMatchingGroup = matches(entry.option);
      if (isInMatchingGroup) found.push(entry);
      pendingParent = isInMatchingGroup ? undefined : entry;
      continue;
    }
    if (entry.type !== 'child') {
      pendingParent = undefined;
      isInMatchingGroup = false;
    }
    if (!isInMatchingGroup && !matches(entry.option)) continue;
    if (pendingParent) found.push(pendingParent);
    pendingParent = undefined;
    found.push(entry);
  }
  return found;
}

/** Whether one of an option's texts holds the given one, in capitals or not. */
export function createOptionTest(text: string, matchAtStart = false) {
  const wanted = text.toLowerCase();
  const isIn = (field: unknown) => {
    if (typeof field !== 'string') return false;
    const lowered = field.toLowerCase();
    return matchAtStart ? lowered.startsWith(wanted) : lowered.includes(wanted);
  };
  return ({ value, label, description, labelTag, tags, filteringTags }: SelectOption): boolean =>
    [value, label, description, labelTag].some(isIn) ||
    !!tags?.some(isIn) ||
    (!matchAtStart && !!filteringTags?.some(isIn));
}
