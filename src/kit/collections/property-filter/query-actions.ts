/*
 * Turns the query the caller passes in into a set of edits, where an edit builds a new query and
 * emits it through the change handler. Nothing is stored or changed here: the edits read the
 * tokens and operation they were created with, so after a change the owner has to create them
 * anew, or a second edit would start from the old query.
 */
import type { RefObject } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import type { AutosuggestInputHandle } from '../../inputs/autosuggest/AutosuggestInput.tsx';
import type { PropertyFilterQuery, QueryToken } from '../collection-state/property-filter.ts';

export type QueryActions = ReturnType<typeof getQueryActions>;

/** Every edit tells the owner the whole new query. */
export function getQueryActions(
  { tokens, operation }: PropertyFilterQuery,
  onChange: ComponentEventHandler<PropertyFilterQuery> | undefined,
  input: RefObject<Pick<AutosuggestInputHandle, 'focus'> | null>,
) {
  const emit = (query: PropertyFilterQuery) => emitEvent(onChange, query);
  const focusInput = () => input.current?.focus({ preventDropdown: true });
  return {
    setToken: (index: number, token: QueryToken) =>
      emit({ tokens: tokens.map((it, place) => (place === index ? token : it)), operation }),
    removeToken: (index: number) => {
      // The local list still holds the removed token, so a length of 1 below means that none is
      // left.
      emit({ tokens: tokens.filter((_, place) => place !== index), operation });
      // Otherwise the focus goes to the next token.
      if (tokens.length === 1) focusInput();
    },
    removeAllTokens: () => {
      emit({ tokens: [], operation });
      focusInput();
    },
    addToken: (token: QueryToken) => emit({ tokens: [...tokens, token], operation }),
    setOperation: (newOperation: 'and' | 'or') => emit({ tokens, operation: newOperation }),
  };
}
