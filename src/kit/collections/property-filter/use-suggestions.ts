import { useDeferredValue, useMemo, useState } from 'react';
import { flushSync } from 'react-dom';
import type { InternalFilteringOption, InternalFilteringProperty } from './filter-model.ts';
import {
  type GroupText,
  getAutosuggestOptions,
  getFilterText,
  type SuggestionTexts,
} from './suggestions.ts';
import type { ParsedText } from './typed-text.ts';

interface SuggestionsInput {
  properties: readonly InternalFilteringProperty[];
  options: readonly InternalFilteringOption[];
  customGroupsText: readonly GroupText[];
  texts: SuggestionTexts;
}

/**
 * The suggestions for a text. There may be thousands: the field shows each letter at once, and they
 * follow when the browser has time, or when the user turns to them.
 */
export function useSuggestions(
  text: string,
  parse: (text: string) => ParsedText,
  { properties, options, customGroupsText, texts }: SuggestionsInput,
) {
  const earlierText = useDeferredValue(text);
  const [wantedText, setWantedText] = useState<string>();
  const suggestedFor = wantedText === text ? text : earlierText;

  const parsed = parse(suggestedFor);
  const { step } = parsed;
  const property = 'property' in parsed ? parsed.property : undefined;
  const operator = 'operator' in parsed ? parsed.operator : undefined;
  const hasValue = 'value' in parsed && !!parsed.value;
  // The same list from letter to letter, to be searched.
  // biome-ignore lint/correctness/useExhaustiveDependencies: of the text, only these matter
  const suggestions = useMemo(
    () => getAutosuggestOptions(parsed, properties, options, customGroupsText, texts),
    [step, property, operator, hasValue, properties, options, customGroupsText, texts],
  );
  return {
    options: suggestions,
    suggestedFor,
    filterText: getFilterText(parsed),
    onCatchUp: () => {
      if (suggestedFor !== text) flushSync(() => setWantedText(text));
    },
  };
}
