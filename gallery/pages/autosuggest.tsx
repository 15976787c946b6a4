/*
 * Shows a suggesting text input in its various states, one form field per state. A table pairs
 * each state's name with its props, and the page draws an owner component for each pair. The owner
 * keeps the typed text in its own state, so each field can be tried without changing the others.
 */
import { useState } from 'react';
import {
  Autosuggest,
  type AutosuggestProps,
} from '../../src/kit/inputs/autosuggest/Autosuggest.tsx';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import styles from './states.module.css';

const users: AutosuggestProps['options'] = [
  { value: 'ada.lang@example.com', label: 'Ada Lang', description: 'Hamburg', tags: ['Planner'] },
  { value: 'ben.ohm@example.com', label: 'Ben Ohm', description: 'Rotterdam' },
  { value: 'cem.tan@example.com', label: 'Cem Tan', disabled: true },
];
/**
 * Groups carry a label and nested options but no value of their own; the options inside carry the
 * values.
 */
const keys: AutosuggestProps['options'] = [
  {
    label: 'Place',
    options: [
      { value: 'hall', labelTag: '12 times' },
      { value: 'floor', labelTag: '3 times' },
    ],
  },
  { label: 'Machine', options: [{ value: 'maker' }, { value: 'model' }] },
];
/**
 * Builds "Position 1" to "Position 3600". It is made once, when the module loads, so renders while
 * typing pass the same array instead of 3,600 new objects.
 */
const many = Array.from({ length: 3600 }, (_, index) => ({ value: `Position ${index + 1}` }));

/** An owner who takes every text. */
function OwnedAutosuggest({ value = '', ...props }: AutosuggestProps) {
  // The `value` prop only seeds the state: the 'Groups' sample opens with "m" already typed, and
  // samples without a value start with an empty text. The state is passed after the spread and
  // drives the input from then on.
  const [text, setText] = useState(value);
  return (
    <Autosuggest
      enteredTextLabel={(typed) => `Use: ${typed}`}
      clearAriaLabel="Clear"
      {...props}
      value={text}
      onChange={({ detail }) => setText(detail.value)}
    />
  );
}

/**
 * The name is both the React key and the label of the form field, so two states must not share
 * one. Apart from the typed text, the props stay fixed: 'Loading' never finishes and 'Failed'
 * never recovers.
 */
const states: [name: string, props: AutosuggestProps][] = [
  ['Empty', { options: users, placeholder: 'Name of a user' }],
  ['Groups', { options: keys, value: 'm' }],
  ['Only the suggestions are right', { options: users, hideEnteredTextLabel: true }],
  [
    'Counting',
    { options: users, filteringResultsText: (matches) => `${matches} lines`, value: 'a' },
  ],
  ['Long, only what is in view', { options: many, virtualScroll: true }],
  ['Loading', { statusType: 'loading', loadingText: 'Looking for users', value: 'ada' }],
  [
    'Failed',
    {
      statusType: 'error',
      errorText: 'The users could not be loaded.',
      recoveryText: 'Try again',
      // Does nothing, so asking to load again leaves the sample in its error state.
      onLoadItems: () => {},
    },
  ],
  ['Nothing to suggest', { empty: 'Type at least three letters' }],
  ['All there', { options: users, finishedText: 'That is all', expandToViewport: true }],
  ['Read-only', { options: users, value: 'ada.lang@example.com', readOnly: true }],
  ['Disabled', { options: users, value: 'ada.lang@example.com', disabled: true }],
  ['Invalid', { options: users, value: 'nobody', invalid: true }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <FormField key={name} label={name}>
          <OwnedAutosuggest {...props} />
        </FormField>
      ))}
    </main>
  );
}
