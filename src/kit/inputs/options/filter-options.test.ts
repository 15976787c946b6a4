/*
 * Checks how nested options become a flat list of entries and which of them a typed text leaves.
 * Small builders make the input, and the result is mostly compared as one string of names, so a
 * single expectation covers content and order. Further tests cover manual filtering, disabled
 * groups and the numbering kept in the metadata store.
 */
import { expect, test } from 'vitest';
import { filterOptions, flattenAndFilterOptions } from './filter-options.ts';
import { OptionMetadataStore } from './option-metadata.ts';
import type { OptionEntry, SelectOption, SelectOptionGroup } from './option-model.ts';

/**
 * Has no label unless `more` brings one, so `names` shows its value.
 */
const option = (value: string, more: Partial<SelectOption> = {}): SelectOption => ({
  value,
  ...more,
});
const group = (label: string, ...options: SelectOption[]): SelectOptionGroup => ({
  label,
  options,
});
/**
 * A heading is an entry like any other: "Abc x y" means the heading Abc followed by two options.
 */
const names = (entries: readonly OptionEntry[]) =>
  entries.map(({ option: { label, value } }) => label ?? value).join(' ');
const flatten = (options: (SelectOption | SelectOptionGroup)[], text = '') =>
  flattenAndFilterOptions(options, 'auto', text).filteredOptions;

test.each([
  ['a matching group keeps its options', 'ab', [group('Abc', option('x'), option('y'))], 'Abc x y'],
  ['another group those that match', 'ab', [group('Grp', option('ab1'), option('z'))], 'Grp ab1'],
  ['a group without a match goes', 'ab', [group('Grp', option('z')), option('ab')], 'ab'],
  [
    'an option after a group is on its own',
    'gr',
    [group('Grp', option('x')), option('y')],
    'Grp x',
  ],
  ['capitals are all the same', 'AB', [option('xaby')], 'xaby'],
  ['the tags count', 'oil', [option('x', { tags: ['Oil'] }), option('y')], 'x'],
  ['hidden tags count', 'oil', [option('x', { filteringTags: ['Oil'] }), option('y')], 'x'],
])('filtering: %s', (_, text, options, found) => {
  expect(names(flatten(options, text))).toBe(found);
});

test('only the owner filters a list with manual filtering', () => {
  // Neither Grp nor x contains "ab", yet both entries count as matches. The total is 2 because the
  // heading is counted, too.
  const result = flattenAndFilterOptions([group('Grp', option('x'))], 'manual', 'ab');
  expect(result).toMatchObject({ totalCount: 2, matchesCount: 2 });
});

test('by typing, an option is found by the beginning of one of its texts', () => {
  const entries = flatten([
    option('1', { label: 'alpha beta', filteringTags: ['beta'] }),
    option('2', { label: 'Beta' }),
  ]);
  // With `true` a text has to begin with the typed one, so "alpha beta" is out. The first option's
  // hidden tag does begin with "b" but doesn't help it: this mode leaves `filteringTags` aside.
  expect(names(filterOptions(entries, 'b', true))).toBe('Beta');
});

test('a group is disabled with all its options, and they with it', () => {
  const entries = flatten([
    group('Off', option('a', { disabled: true })),
    { ...group('Closed', option('b')), disabled: true },
    group('Open', option('c', { disabled: true }), option('d')),
  ]);
  // Off falls because its only option is disabled, and b falls with its group Closed. Open stays
  // enabled since d is, while c drops out alone.
  expect(names(entries.filter((it) => !it.disabled))).toBe('Open d');
});

test('options are counted through the list, and within their groups', () => {
  const entries = flatten([
    option('a'),
    group('G', option('b'), option('c')),
    group('H', option('d')),
  ]);
  // The numbers are the place among all options, the group, and the place within it: d is the
  // fourth option, in the second group, as its first. Headings yield an empty string and don't
  // advance the count, and a has no group, so it has one number.
  expect(entries.map((it) => Object.values(OptionMetadataStore.get(it) ?? {}).join())).toEqual([
    '1',
    '',
    '2,1,1',
    '3,1,2',
    '',
    '4,2,1',
  ]);
});
