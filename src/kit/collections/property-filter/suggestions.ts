// What the filter suggests while the user types: properties, then their operators, then known values.

import type { SelectOption } from '../../inputs/options/option-model.ts';
import type { FilteringOperator } from '../collection-state/property-filter.ts';
import type { InternalFilteringOption, InternalFilteringProperty } from './filter-model.ts';
import {
  getAllowedOperators,
  getOperatorDescription,
  type OperatorTexts,
} from './filtering-operators.ts';
import type { ParsedText } from './typed-text.ts';

/**
 * The value is text that the parser can read back, such as "State = ACTIVE", while the label is
 * what the user sees, here "Active".
 */
export interface SuggestionOption extends SelectOption {
  /** Choosing it only fills the field: there is more to say. */
  keepOpenOnSelect?: boolean;
}

export interface SuggestionGroup {
  label: string;
  options: SuggestionOption[];
}

/** The headings over a group of properties, and over their values. */
export interface GroupText {
  /**
   * Compared with the group of a property. If several entries name the same group, the last one
   * wins.
   */
  group: string;
  properties: string;
  values: string;
}

export interface SuggestionTexts extends OperatorTexts {
  groupPropertiesText?: string;
  groupValuesText?: string;
  operatorsText?: string;
}

/** What the suggestions have to hold. */
export function getFilterText(parsed: ParsedText): string {
  // A finished operator leaves only the value to search for, because the list then holds values of
  // that property alone.
  if (parsed.step !== 'operator') return parsed.value;
  // Rebuilt with exactly one space, so that "State!" and "State  !" both become "State !" and are
  // found in the label "State !=". With no operator begun the text is "State ", which the operator
  // labels contain but the bare property label does not.
  return `${parsed.property.propertyLabel} ${parsed.operatorPrefix}`;
}

/** Everything that may come next. Of what is typed of a value, it only matters whether there is any. */
export function getAutosuggestOptions(
  parsed: ParsedText,
  properties: readonly InternalFilteringProperty[],
  options: readonly InternalFilteringOption[],
  customGroupsText: readonly GroupText[],
  texts: SuggestionTexts,
): SuggestionGroup[] {
  // A function, because the property step returns without needing this list.
  const listProperties = () =>
    getPropertySuggestions(properties, customGroupsText, texts, toPropertySuggestion);
  if (parsed.step === 'property') {
    const { property, operator } = parsed;
    // Compared by identity, so the options must refer to the same property objects that the parser
    // was given.
    const values = options.filter((it) => it.property === property);
    const suggestions = values.map((it) => toValueSuggestion(it, property, operator));
    return [{ label: property.groupValuesLabel, options: suggestions }];
  }
  if (parsed.step === 'operator') {
    const { property } = parsed;
    const operators = getAllowedOperators(property);
    const suggestions = operators.map((it) => toOperatorSuggestion(property, it, texts));
    // The properties stay on offer, since a complete label can also begin a longer one: "Name"
    // gives the search text "Name ", which still finds "Name prefix".
    return [...listProperties(), { label: texts.operatorsText ?? '', options: suggestions }];
  }
  const { operator, value } = parsed;
  // After a leading "!" no property is offered, only values. With nothing typed yet there are no
  // values either, which keeps the first list down to the properties.
  return [
    ...(operator === '!:' ? [] : listProperties()),
    ...(value ? getValueSuggestions(options, operator, texts, customGroupsText) : []),
  ];
}

export function getPropertySuggestions<Option extends SelectOption>(
  properties: readonly InternalFilteringProperty[],
  customGroupsText: readonly GroupText[],
  texts: SuggestionTexts,
  toOption: (property: InternalFilteringProperty) => Option,
): { label: string; options: Option[] }[] {
  const groups = collectGroups<Option>(
    texts.groupPropertiesText,
    (group) => customGroupsText.findLast((it) => it.group === group)?.properties ?? '',
  );
  // Groups come into being as properties name them, so their order follows the order of the
  // properties.
  for (const property of properties) groups.add(property.propertyGroup, toOption(property));
  // Only the first entry, for properties without a group, can be empty; a named group is created
  // together with its first option.
  return groups.list().filter((it, index) => index > 0 || it.options.length > 0);
}

/**
 * The value is the bare label, which is how the entry hook recognises that a property was chosen
 * and no operator yet.
 */
const toPropertySuggestion = ({ propertyLabel }: InternalFilteringProperty): SuggestionOption => ({
  value: propertyLabel,
  label: propertyLabel,
  keepOpenOnSelect: true,
});

function toOperatorSuggestion(
  { propertyLabel }: InternalFilteringProperty,
  operator: FilteringOperator,
  texts: SuggestionTexts,
): SuggestionOption {
  // The value ends in a space so that typing can go on right behind it; the parser drops one space
  // after the operator. The label goes without it.
  return {
    value: `${propertyLabel} ${operator} `,
    label: `${propertyLabel} ${operator}`,
    description: getOperatorDescription(operator, texts),
    keepOpenOnSelect: true,
  };
}

/** The known values of all properties that allow the operator. */
function getValueSuggestions(
  options: readonly InternalFilteringOption[],
  operator: FilteringOperator = '=',
  texts: SuggestionTexts,
  customGroupsText: readonly GroupText[],
): SuggestionGroup[] {
  // Plain text carries no operator, so "=" stands in: "act" offers "State = Active", but no values
  // of a property that does not allow "=".
  const groups = collectGroups<SuggestionOption>(
    texts.groupValuesText,
    (group) => customGroupsText.findLast((it) => it.group === group)?.values ?? '',
  );
  // Remembers the answer for each property, as many options may share one.
  const allowing = new Map<InternalFilteringProperty, boolean>();
  for (const option of options) {
    const { property } = option;
    // An option that belongs to no listed property cannot be written as a suggestion.
    if (!property) continue;
    // With "??" a remembered false counts as an answer and is not worked out again.
    const isAllowed = allowing.get(property) ?? getAllowedOperators(property).includes(operator);
    allowing.set(property, isAllowed);
    if (isAllowed)
      groups.add(property.propertyGroup, toValueSuggestion(option, property, operator));
  }
  return groups.list();
}

function toValueSuggestion(
  { value, label }: InternalFilteringOption,
  { propertyLabel }: InternalFilteringProperty,
  operator: FilteringOperator,
): SuggestionOption {
  // The prefix is kept apart from the label so that the search can leave it out. For "State", "="
  // and "ACTIVE" it is "State =", and the value is "State = ACTIVE".
  const prefix = `${propertyLabel} ${operator}`;
  return { value: `${prefix} ${value}`, label, __labelPrefix: prefix };
}

/** What has no group comes first, then the groups as they turn up. */
function collectGroups<Option>(defaultLabel = '', findLabel: (group: string) => string) {
  const ungrouped = { label: defaultLabel, options: [] as Option[] };
  // A Map lists its entries in the order they were added, which gives the groups their order.
  const named = new Map<string, typeof ungrouped>();
  return {
    add: (name: string | undefined, option: Option) => {
      // An empty name counts as no group.
      let group = name ? named.get(name) : ungrouped;
      if (!group) {
        group = { label: findLabel(name ?? ''), options: [] };
        named.set(name ?? '', group);
      }
      group.options.push(option);
    },
    list: () => [ungrouped, ...named.values()],
  };
}

/** The suggestions and groups that hold the text, in their order. */
export function filterSuggestionOptions<Entry extends SuggestionOption | SuggestionGroup>(
  entries: readonly Entry[],
  text: string,
): readonly Entry[] {
  // An empty text keeps the very same array, with empty groups still in it.
  if (!text) return entries;
  const matches = (option: SuggestionOption) => matchSuggestionOption(option, text);
  return entries.flatMap((entry) => {
    if (!('options' in entry)) return matches(entry) ? entry : [];
    const options = entry.options.filter(matches);
    // A copy with fewer options: the group passed in stays whole for the search with the next
    // text.
    return options.length > 0 ? { ...entry, options } : [];
  });
}

/** The property's name before a value finds nothing: it stands before all of them. */
function matchSuggestionOption(
  { value = '', label = '', __labelPrefix = '' }: SuggestionOption,
  text: string,
): boolean {
  // Ignores case on both sides. Under the prefix "State =", the value "State = ACTIVE" is searched
  // as " ACTIVE", so "act" finds it and "stat" does not.
  const wanted = text.toLowerCase();
  return (
    label.toLowerCase().includes(wanted) ||
    value.slice(__labelPrefix.length).toLowerCase().includes(wanted)
  );
}
