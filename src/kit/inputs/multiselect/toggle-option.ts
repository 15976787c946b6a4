import { isOptionGroup, type OptionEntry, type SelectOption } from '../options/option-model.ts';

/**
 * What is chosen after a press on an option or on a group's heading. A heading stands for those
 * options of its group that can be seen and chosen in the list.
 */
export function toggleOption(
  selected: readonly SelectOption[],
  pressed: SelectOption,
  list: readonly OptionEntry[],
): readonly SelectOption[] {
  const affected = isOptionGroup(pressed) ? listSelectable(pressed.options, list) : [pressed];
  const selectedValues = new Set(selected.map((it) => it.value));
  const affectedValues = new Set(affected.map((it) => it.value));
  const rest = selected.filter((it) => !affectedValues.has(it.value));
  return affected.every((it) => selectedValues.has(it.value)) ? rest : [...rest, ...affected];
}

function listSelectable(options: readonly SelectOption[], list: readonly OptionEntry[]) {
  const shown = list.filter((entry) => entry.type === 'child' && !entry.disabled);
  const shownValues = new Set(shown.map((entry) => entry.option.value));
  return options.filter((it) => shownValues.has(it.value));
}
