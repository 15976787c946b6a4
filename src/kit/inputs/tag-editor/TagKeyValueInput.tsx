/*
 * Draws one suggestion field in a row of the tag editor and hands the row's number back on change
 * and blur, so that one handler can serve many rows. Focus asks the hook for the suggestions to
 * the empty text, and the core's request to load asks for those to its filtering text. The hook
 * answers with options and a status, which the core shows along with the texts passed through in
 * `texts`.
 */
import type { Ref, RefObject } from 'react';
import type { AutosuggestHandle } from '../autosuggest/Autosuggest.tsx';
import { AutosuggestCore } from '../autosuggest/AutosuggestCore.tsx';
import type { SelectOption } from '../options/option-model.ts';
import { useSuggestionRequests } from './use-suggestion-requests.ts';

interface TagKeyValueInputProps {
  row: number;
  value: string;
  readOnly?: boolean;
  defaultOptions: readonly SelectOption[];
  placeholder?: string;
  /** The suggestions could not be loaded. */
  errorText?: string;
  loadingText?: string;
  /** There is nothing to suggest. */
  suggestionText?: string;
  tooManySuggestionText?: string;
  /** So many suggestions help nobody. */
  limit: number;
  /** The tag's key, for the field of its value. */
  filteringKey?: string;
  enteredTextLabel?: (text: string) => string;
  clearAriaLabel?: string;
  onChange: (value: string, row: number) => void;
  onBlur?: (row: number) => void;
  onRequest?: (text: string) => Promise<readonly string[]>;
  /**
   * The hook writes a loaded list here and offers it to another field that shares the ref and asks
   * for the empty text.
   */
  initialOptionsRef?: RefObject<readonly SelectOption[]>;
  ref?: Ref<AutosuggestHandle>;
}

/** The field for a tag's key, or for its value. */
export function TagKeyValueInput({
  ref,
  row,
  value,
  readOnly,
  defaultOptions,
  suggestionText,
  tooManySuggestionText,
  limit,
  filteringKey,
  enteredTextLabel = (text) => text,
  onChange,
  onBlur,
  onRequest,
  initialOptionsRef,
  ...texts
}: TagKeyValueInputProps) {
  const { options, statusType, load } = useSuggestionRequests({
    ...{ defaultOptions, filteringKey, onRequest, initialOptionsRef },
  });
  // Reaching the limit is already too many: with 200, a list of 199 is offered, while one of 200
  // gives way to the text in `empty`.
  const hasTooMany = options.length >= limit;
  return (
    <AutosuggestCore
      ref={ref}
      {...{ value, readOnly, enteredTextLabel, statusType }}
      {...texts}
      options={hasTooMany ? [] : options}
      empty={hasTooMany ? tooManySuggestionText : suggestionText}
      onChange={({ detail }) => onChange(detail.value, row)}
      onBlur={() => onBlur?.(row)}
      onFocus={() => load('')}
      onLoadItems={({ detail }) => load(detail.filteringText)}
    />
  );
}
