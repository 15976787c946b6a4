/*
 * Gathers the texts of the filter from the owner and from a provider of texts. The table names the
 * texts to ask the provider for; some, such as filteringAriaLabel and enteredTextLabel, have no
 * entry in it. The hook hands the owner's texts and this table to useProvidedTexts.
 */
import { type ProvidedTexts, useProvidedTexts } from '../../foundation/base/strings.ts';
import type { QueryToken } from '../collection-state/property-filter.ts';
import { getOperatorI18nKey } from './filtering-operators.ts';
import type { SuggestionTexts } from './suggestions.ts';

export interface PropertyFilterStrings extends SuggestionTexts {
  /** The choice of a token that is looked for in every property. */
  allPropertiesLabel?: string;
  applyActionText?: string;
  cancelActionText?: string;
  clearFiltersText?: string;
  editTokenHeader?: string;
  operationAndText?: string;
  operationOrText?: string;
  operatorText?: string;
  propertyText?: string;
  valueText?: string;
  tokenLimitShowFewer?: string;
  tokenLimitShowMore?: string;
  removeTokenButtonAriaLabel?: (token: QueryToken) => string;
  /** The suggestion to take the text as it is typed. */
  enteredTextLabel?: (text: string) => string;
  filteringAriaLabel?: string;
  filteringPlaceholder?: string;
  clearAriaLabel?: string;
  /** Names the button that closes the editor of a token. */
  dismissAriaLabel?: string;
  /** Names the choice between "and" and "or". */
  tokenOperatorAriaLabel?: string;
}

/**
 * One shared object, so that leaving out the texts doesn't pass a new reference on each render.
 */
const noStrings: PropertyFilterStrings = {};

const provided: ProvidedTexts<PropertyFilterStrings> = {
  allPropertiesLabel: null,
  applyActionText: null,
  cancelActionText: null,
  clearFiltersText: null,
  editTokenHeader: null,
  groupPropertiesText: null,
  groupValuesText: null,
  operationAndText: null,
  operationOrText: null,
  operatorContainsText: null,
  operatorDoesNotContainText: null,
  operatorDoesNotEqualText: null,
  operatorEqualsText: null,
  operatorGreaterOrEqualText: null,
  operatorGreaterText: null,
  operatorLessOrEqualText: null,
  operatorLessText: null,
  operatorStartsWithText: null,
  operatorText: null,
  operatorsText: null,
  propertyText: null,
  tokenLimitShowFewer: null,
  tokenLimitShowMore: null,
  valueText: null,
  // Turns a format with named parts into a function of the token. For the key state, "=" and OFF
  // the parts are "equals", "state" and "OFF". Each part is a string: a missing key becomes an
  // empty one, and a null value the word "null".
  removeTokenButtonAriaLabel: (format) => (token) =>
    format({
      token__operator: getOperatorI18nKey(token.operator),
      token__propertyKey: token.propertyKey ?? '',
      token__value: String(token.value),
    }),
};

export function usePropertyFilterStrings(given = noStrings): PropertyFilterStrings {
  return useProvidedTexts('property-filter', given, provided);
}
