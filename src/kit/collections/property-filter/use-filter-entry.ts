/*
 * Holds the text of the filter field and turns it into tokens, either on Enter or when a
 * suggestion is chosen. Both ways end in the same commit, which parses the text, hands over the
 * token and empties the field. A suggestion that needs more input adds no token but asks for the
 * items that could come next.
 */
import { useEffect, useRef, useState } from 'react';
import type { ComponentEvent, KeyDetail } from '../../foundation/base/events.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import type { AutosuggestItem } from '../../inputs/autosuggest/use-autosuggest-items.ts';
import type { QueryToken } from '../collection-state/property-filter.ts';
import type { InternalFilteringOption, InternalFilteringProperty } from './filter-model.ts';
import { getAllowedOperators } from './filtering-operators.ts';
import type { SuggestionOption } from './suggestions.ts';
import {
  createTokenFromText,
  getLoadItemsParams,
  parsePropertyFilterText,
  toSuggestedToken,
} from './typed-text.ts';

interface FilterEntryInput {
  properties: readonly InternalFilteringProperty[];
  options: readonly InternalFilteringOption[];
  disableFreeTextFiltering: boolean;
  addToken: (token: QueryToken) => void;
  loadItems: (wanted: ReturnType<typeof getLoadItemsParams>) => void;
}

/** The text being typed, and how it becomes a token. */
export function useFilterEntry({
  properties,
  options,
  disableFreeTextFiltering,
  addToken,
  loadItems,
}: FilterEntryInput) {
  const [text, setText] = useState('');
  const parse = (typed: string) =>
    parsePropertyFilterText(typed, properties, disableFreeTextFiltering);

  // The second argument decides how a value is read: as typed, where labels count first, or as
  // chosen, where the value itself does.
  const commit = (typed: string, toToken = createTokenFromText) => {
    const token = toToken(typed, parse(typed), options);
    // Where free text is disabled, a token without a property is refused and the text stays in the
    // field to be completed.
    if (disableFreeTextFiltering && token.propertyKey === undefined) return;
    addToken(token);
    setText('');
  };

  // Enter first chooses the highlighted suggestion, and then is told as a key like any other.
  const hasJustChosen = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Stops a pending timer when the component goes away.
  useEffect(() => () => clearTimeout(timer.current), []);
  const noteChoice = () => {
    hasJustChosen.current = true;
    clearTimeout(timer.current);
    // The mark lasts until a later task, so the Enter that made the choice still meets it, while
    // the next Enter works as usual. A further choice restarts the wait.
    timer.current = setTimeout(() => {
      hasJustChosen.current = false;
    });
  };

  const goOnWith = (chosen: string) => {
    const parsed = parse(chosen);
    // True for a bare property label only; "State !" is also at the operator step, but differs
    // from "State".
    if (parsed.step === 'operator' && chosen.trim() === parsed.property.propertyLabel) {
      const [operator, ...others] = getAllowedOperators(parsed.property);
      // A single allowed operator leaves nothing to choose, so it is filled in: "Name prefix"
      // becomes "Name prefix = " and its values are requested at once.
      if (operator && others.length === 0) {
        setText(`${parsed.property.propertyLabel} ${operator} `);
        const filteringProperty = parsed.property.externalProperty;
        loadItems({ filteringProperty, filteringOperator: operator, filteringText: '' });
        return;
      }
    }
    loadItems(getLoadItemsParams(parsed, chosen));
  };

  return {
    text,
    setText,
    parse,
    parsed: parse(text),
    handleKeyDown: (press: ComponentEvent<KeyDetail>) => {
      // With an empty field, Enter is left to whatever else listens for it.
      if (press.detail.keyCode !== KeyboardKeyCodes.enter || !text || hasJustChosen.current) return;
      // It is not for the form around.
      press.preventDefault();
      commit(text);
    },
    handleOptionClick: (click: ComponentEvent<AutosuggestItem>) => {
      noteChoice();
      const { type, option, value = '' } = click.detail;
      if ((option as SuggestionOption).keepOpenOnSelect) {
        click.preventDefault();
        goOnWith(value);
      } else {
        // For "State = Y", where "Y" is both a value and the label of "X", the entry for the typed
        // text gives "X" and the suggestion gives "Y".
        commit(value, type === 'use-entered' ? createTokenFromText : toSuggestedToken);
      }
    },
  };
}
