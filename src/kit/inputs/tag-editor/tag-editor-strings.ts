/*
 * Names the texts that the tag editor can show and joins those given by the owner with those
 * provided under the name `tag-editor`. The table `provided` tells how a provided message becomes
 * a text: `null` where there is nothing to adapt, a function where the editor calls the text with
 * arguments. Components then read one `TagEditorStrings` and call its functions with `?.`, since a
 * text may be absent.
 */
import { type ProvidedTexts, useProvidedTexts } from '../../foundation/base/strings.ts';
import type { Tag } from './TagEditor.tsx';

export interface TagEditorStrings {
  keyHeader?: string;
  valueHeader?: string;
  /** Stands behind the heading of the values. */
  optional?: string;
  keyPlaceholder?: string;
  valuePlaceholder?: string;
  /** Shown when there is nothing to suggest. */
  keySuggestion?: string;
  valueSuggestion?: string;
  tooManyKeysSuggestion?: string;
  tooManyValuesSuggestion?: string;
  keysSuggestionLoading?: string;
  valuesSuggestionLoading?: string;
  keysSuggestionError?: string;
  valuesSuggestionError?: string;
  undoPrompt?: string;
  undoButton?: string;
  addButton?: string;
  emptyTags?: string;
  loading?: string;
  /**
   * The names from here to `maxValueCharLengthError` are also the values of `TagViolations`.
   * `useTagRows` looks the words up by them, so a name must change in both places.
   */
  emptyKeyError?: string;
  qorPrefixError?: string;
  invalidKeyError?: string;
  maxKeyCharLengthError?: string;
  duplicateKeyError?: string;
  invalidValueError?: string;
  maxValueCharLengthError?: string;
  removeButtonAriaLabel?: (tag: Tag) => string;
  tagLimit?: (availableTags: number, tagLimit: number) => string;
  tagLimitReached?: (tagLimit: number) => string;
  tagLimitExceeded?: (tagLimit: number) => string;
  /** The suggestion to take the text as it is typed. */
  enteredKeyLabel?: (text: string) => string;
  enteredValueLabel?: (text: string) => string;
  clearAriaLabel?: string;
  errorIconAriaLabel?: string;
  itemRemovedAriaLive?: string;
  removeButton?: string;
}

/**
 * One shared record, so the default for `given` is the same object at each render.
 */
const noStrings: TagEditorStrings = {};

const provided: ProvidedTexts<TagEditorStrings> = {
  keyHeader: null,
  valueHeader: null,
  optional: null,
  keyPlaceholder: null,
  valuePlaceholder: null,
  keySuggestion: null,
  valueSuggestion: null,
  tooManyKeysSuggestion: null,
  tooManyValuesSuggestion: null,
  keysSuggestionLoading: null,
  valuesSuggestionLoading: null,
  keysSuggestionError: null,
  valuesSuggestionError: null,
  undoPrompt: null,
  undoButton: null,
  addButton: null,
  emptyTags: null,
  loading: null,
  emptyKeyError: null,
  qorPrefixError: null,
  invalidKeyError: null,
  maxKeyCharLengthError: null,
  duplicateKeyError: null,
  invalidValueError: null,
  maxValueCharLengthError: null,
  // The message knows the key as `tag__key`, so the tag is unpacked here.
  removeButtonAriaLabel:
    (format) =>
    ({ key }) =>
      format({ tag__key: key }),
  // The flag goes in as a word: 3 available of 3 gives "true", 1 of 3 gives "false".
  tagLimit: (format) => (availableTags, tagLimit) =>
    format({ tagLimitAvailable: `${availableTags === tagLimit}`, availableTags, tagLimit }),
  tagLimitReached: (format) => (tagLimit) => format({ tagLimit }),
  tagLimitExceeded: (format) => (tagLimit) => format({ tagLimit }),
};

export function useTagEditorStrings(given = noStrings): TagEditorStrings {
  return useProvidedTexts('tag-editor', given, provided);
}
