/*
 * Shows the select in its various states, each inside a form field that bears the name of the
 * state. The option lists are built once at module level, and the table of states combines them
 * with props. Page renders one wrapper per entry; the wrapper keeps the chosen option and hands it
 * back to the select. Loading and error states are fixed props here, so they don't move on by
 * themselves.
 */
import { useState } from 'react';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import type { SelectOption } from '../../src/kit/inputs/options/option-model.ts';
import { Select, type SelectProps } from '../../src/kit/inputs/select/Select.tsx';
import styles from './states.module.css';

/**
 * Mixes a plain option with two groups, which carry their own options array instead of a value.
 * One option is disabled, and one label is a single very long word that offers no space to break
 * at.
 */
const sites: SelectProps['options'] = [
  { value: 'all', label: 'All sites' },
  {
    label: 'Hamburg',
    options: [
      { value: 'h1', label: 'Hall 1', labelTag: '12 assets' },
      { value: 'h2', label: 'Hall 2', labelTag: '3 assets' },
      { value: 'h3', label: 'Hall 3', labelTag: 'no rights', disabled: true },
    ],
  },
  {
    label: 'Rotterdam',
    options: [
      { value: 'r1', label: 'Pump station' },
      { value: 'r2', label: 'Schwingungsgrenzwertüberschreitungsbenachrichtigungszentrale' },
    ],
  },
];

/**
 * These options fill the richer fields, such as icon, description and tags. The filteringTags hold
 * words that occur in different case in the description, for example small beside Small machines.
 */
const classes: SelectProps['options'] = [
  {
    value: 'c1',
    label: 'Class I',
    iconName: 'settings',
    description: 'Small machines up to 15 kW',
    tags: ['ISO 10816', 'Electric motors'],
    filteringTags: ['small'],
  },
  {
    value: 'c2',
    label: 'Class II',
    iconName: 'settings',
    description: 'Medium-sized machines from 15 to 75 kW',
    tags: ['ISO 10816'],
    filteringTags: ['medium'],
  },
  {
    value: 'c3',
    label: 'Class III',
    iconName: 'settings',
    description: 'Large machines on rigid foundations',
    disabled: true,
  },
];

/**
 * Values count from 0 and labels from 1, so many[1500] has the value 1500 and the label Position
 * 1501. The list is long enough to make virtual scrolling worthwhile, and its preselected entry
 * lies far from the top.
 */
const many = Array.from({ length: 3600 }, (_, index) => ({
  value: `${index}`,
  label: `Position ${index + 1}`,
}));

/** An owner who takes every choice. */
function OwnedSelect({ selectedOption, ...props }: SelectProps) {
  // Holds the whole option, not merely its value. The type admits undefined because most entries
  // in the table give no selectedOption; the prop sets the state on the first render and is not
  // read again.
  const [selected, setSelected] = useState<SelectOption | null | undefined>(selectedOption);
  return (
    <Select
      {...props}
      selectedOption={selected}
      onChange={({ detail }) => setSelected(detail.selectedOption)}
    />
  );
}

/**
 * The name is both React key and field label, so it must stay unique. A selectedOption written out
 * here, such as Hall 1, is a separate object from the entry in sites and lacks its labelTag,
 * whereas classes[0] is the list's own object with its icon, description and tags.
 */
const states: [name: string, props: SelectProps][] = [
  ['Nothing chosen', { options: sites, placeholder: 'Choose a site' }],
  ['Chosen', { options: sites, selectedOption: { value: 'h1', label: 'Hall 1' } }],
  [
    'With a filter',
    {
      options: sites,
      filteringType: 'auto',
      filteringPlaceholder: 'Find a site',
      filteringAriaLabel: 'Find a site',
      filteringClearAriaLabel: 'Clear',
      // Receives the two counts from the select, so 2 matches among 6 options would read 2 of 6.
      filteringResultsText: (matches, total) => `${matches} of ${total}`,
      noMatch: 'No site has this name',
      placeholder: 'Choose a site',
    },
  ],
  [
    'All of the option',
    {
      options: classes,
      filteringType: 'auto',
      filteringAriaLabel: 'Find a class',
      triggerVariant: 'option',
      selectedOption: classes[0],
    },
  ],
  [
    'Long, only what is in view',
    { options: many, virtualScroll: true, filteringType: 'auto', selectedOption: many[1500] },
  ],
  ['Loading', { statusType: 'loading', loadingText: 'Loading sites', placeholder: 'Choose' }],
  [
    'Failed',
    {
      statusType: 'error',
      errorText: 'The sites could not be loaded.',
      recoveryText: 'Try again',
      // Does nothing, so asking for the items again leaves this sample in its error state.
      onLoadItems: () => {},
      placeholder: 'Choose',
    },
  ],
  ['Empty', { empty: 'There are no sites yet', placeholder: 'Choose' }],
  ['All there', { options: classes, finishedText: 'That is all', placeholder: 'Choose' }],
  ['Invalid', { options: sites, invalid: true, placeholder: 'Choose a site' }],
  [
    'Disabled',
    { options: sites, disabled: true, selectedOption: { value: 'h1', label: 'Hall 1' } },
  ],
  ['Over everything', { options: sites, expandToViewport: true, placeholder: 'Choose a site' }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <FormField key={name} label={name}>
          <OwnedSelect {...props} />
        </FormField>
      ))}
    </main>
  );
}
