/*
 * Shows the tag editor with a mixed list, over its limit, empty and loading. Each `OwnedEditor`
 * keeps its own tags in state and takes over what `onChange` reports, so edits in one leave the
 * others alone. Suggestions come from a small table through promises that take 400 ms, except for
 * one key whose request fails.
 */
import { useState } from 'react';
import {
  type Tag,
  TagEditor,
  type TagEditorProps,
} from '../../src/kit/inputs/tag-editor/TagEditor.tsx';
import styles from './states.module.css';

const i18nStrings: TagEditorProps['i18nStrings'] = {
  keyHeader: 'Key',
  valueHeader: 'Value',
  optional: 'optional',
  keyPlaceholder: 'Enter a key',
  valuePlaceholder: 'Enter a value',
  enteredKeyLabel: (text) => `Use "${text}"`,
  enteredValueLabel: (text) => `Use "${text}"`,
  clearAriaLabel: 'Clear',
  errorIconAriaLabel: 'Error',
  addButton: 'Add a tag',
  removeButton: 'Remove',
  // An empty key is falsy, so a row without a key reads "Remove the new tag", while the key `hall`
  // gives "Remove hall".
  removeButtonAriaLabel: ({ key }) => `Remove ${key || 'the new tag'}`,
  itemRemovedAriaLive: 'The tag has been removed.',
  undoPrompt: 'This tag will go when you save.',
  undoButton: 'Keep it',
  emptyTags: 'The gateway has no tags.',
  loading: 'Loading the tags',
  keysSuggestionLoading: 'Loading keys',
  keysSuggestionError: 'The keys could not be loaded.',
  tooManyKeysSuggestion: 'There are too many keys to suggest.',
  valuesSuggestionLoading: 'Loading values',
  valuesSuggestionError: 'The values could not be loaded.',
  valueSuggestion: 'No values to suggest',
  emptyKeyError: 'A tag needs a key.',
  duplicateKeyError: 'Another tag has this key.',
  qorPrefixError: 'Keys cannot begin with "qor:".',
  invalidKeyError: 'Use letters, digits, blanks and _ . : / = + - @ only.',
  invalidValueError: 'Use letters, digits, blanks and _ . : / = + - @ only.',
  maxKeyCharLengthError: 'A key has at most 128 letters.',
  maxValueCharLengthError: 'A value has at most 256 letters.',
  tagLimit: (available, limit) => `You can add ${available} of ${limit} tags.`,
  tagLimitReached: (limit) => `There are ${limit} tags, and no more are allowed.`,
  tagLimitExceeded: (limit) => `There are more than the ${limit} tags allowed.`,
};

/**
 * The two `hall` entries share a key, and "50 %" has a character that the text of
 * `invalidValueError` does not list, so the first editor begins with entries for both messages.
 */
const tags: Tag[] = [
  { key: 'team', value: 'Cooling water', existing: true },
  { key: 'cost centre', value: '4711', existing: true, markedForRemoval: true },
  { key: 'hall', value: '3', existing: false },
  { key: 'hall', value: '50 %', existing: false },
];
/**
 * The keys of this table are also what `keysRequest` suggests, so a key added here turns up in
 * both lists.
 */
const values: { [key: string]: string[] } = { hall: ['1', '2', '3'], shift: ['Early', 'Late'] };

/** As slow as a service. */
const answer = <Value,>(value: Value) =>
  new Promise<Value>((resolve) => setTimeout(() => resolve(value), 400));

function OwnedEditor({ tags: first = tags, ...props }: TagEditorProps) {
  // `first` counts for the first render alone; a later change of the `tags` prop does not reach
  // the state.
  const [shown, setShown] = useState(first);
  // The order of the props matters: a caller may replace the texts and the requests, but not
  // `tags` and `onChange`, which come after the spread and tie the editor to the state. A key
  // missing from the table, such as `cost centre`, gets an empty list, and `team` is rejected at
  // once.
  return (
    <TagEditor
      i18nStrings={i18nStrings}
      keysRequest={() => answer(Object.keys(values))}
      valuesRequest={(key) =>
        key === 'team' ? Promise.reject(new Error('Forbidden')) : answer(values[key] ?? [])
      }
      {...props}
      tags={shown}
      onChange={({ detail }) => setShown(detail.tags)}
    />
  );
}

/**
 * The first three tags include one marked for removal, which leaves two against a `tagLimit` of 1.
 */
export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <h2>Tags of a gateway</h2>
      <OwnedEditor />
      <h2>One too many</h2>
      <OwnedEditor tags={tags.slice(0, 3)} tagLimit={1} />
      <h2>None</h2>
      <OwnedEditor tags={[]} />
      <h2>Loading</h2>
      <OwnedEditor loading />
    </main>
  );
}
