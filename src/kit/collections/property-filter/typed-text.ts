// What a user means by the text typed into the filter: "Status = Active", "!disk", "pump".
import type { FilteringOperator, QueryToken } from '../collection-state/property-filter.ts';
import type {
  InternalFilteringOption,
  InternalFilteringProperty,
  InternalToken,
} from './filter-model.ts';
import { getAllowedOperators } from './filtering-operators.ts';

export type ParsedText =
  | {
      step: 'property';
      property: InternalFilteringProperty;
      operator: FilteringOperator;
      value: string;
    }
  /** The operator is still being typed. */
  | { step: 'operator'; property: InternalFilteringProperty; operatorPrefix: string }
  | { step: 'free-text'; operator?: FilteringOperator; value: string };

export function parsePropertyFilterText(
  text: string,
  properties: readonly InternalFilteringProperty[],
  disableFreeTextFiltering = false,
): ParsedText {
  const negation = ['!:', '!'].find((it) => text.startsWith(it));
  if (negation && !disableFreeTextFiltering) {
    return { step: 'free-text', operator: '!:', value: text.slice(negation.length) };
  }
  const property = findPropertyAtStart(text, properties);
  if (!property) return { step: 'free-text', value: text };

  const rest = text.slice(property.propertyLabel.length).replace(/^ +/, '');
  const allowed = getAllowedOperators(property);
  const operator = allowed
    .filter((it) => rest.startsWith(it))
    .reduce<FilteringOperator | undefined>(
      (longest, it) => (longest && longest.length >= it.length ? longest : it),
      undefined,
    );
  if (operator) {
    const value = rest.slice(operator.length).replace(/^ /, '');
    return { step: 'property', property, operator, value };
  }
  const operatorPrefix = rest.trim() && rest;
  if (allowed.some((it) => it.startsWith(operatorPrefix))) {
    return { step: 'operator', property, operatorPrefix };
  }
  return { step: 'free-text', value: text };
}

/** The property with the longest label; among equally long ones, the last in the very same letters. */
function findPropertyAtStart(text: string, properties: readonly InternalFilteringProperty[]) {
  let found: InternalFilteringProperty | undefined;
  for (const property of properties) {
    const { propertyLabel } = property;
    const length = found?.propertyLabel.length ?? 0;
    // Every text begins with an empty label, and none means it.
    if (!propertyLabel || propertyLabel.length < length) continue;
    const start = text.slice(0, propertyLabel.length);
    const isLonger = propertyLabel.length > length;
    const isSameInAnyCase = start.toLowerCase() === propertyLabel.toLowerCase();
    if (start === propertyLabel || (isLonger && isSameInAnyCase)) found = property;
  }
  return found;
}

/** The token for a value as it was typed: users write labels, tokens hold the values behind them. */
export function matchTokenValue(
  { property, operator, value }: InternalToken,
  options: readonly InternalFilteringOption[],
): QueryToken {
  const known = property ? options.filter((it) => it.property === property) : [];
  const isSame = (it: InternalFilteringOption) => (it.label || it.value) === value;
  const isSameInAnyCase = (it: InternalFilteringOption) =>
    typeof value === 'string' && it.label.toLowerCase() === value.toLowerCase();
  const match = known.find(isSame) ?? known.findLast(isSameInAnyCase);
  return { propertyKey: property?.propertyKey, operator, value: match ? match.value : value };
}

/** What the text becomes once the user is done with it. */
export function createTokenFromText(
  text: string,
  parsed: ParsedText,
  options: readonly InternalFilteringOption[],
): QueryToken {
  if (parsed.step === 'property') return matchTokenValue(parsed, options);
  if (parsed.step === 'operator') return { operator: ':', value: text };
  return { operator: parsed.operator ?? ':', value: parsed.value };
}

/** A suggestion names the value itself, whatever other values are labelled. */
export function toSuggestedToken(
  text: string,
  parsed: ParsedText,
  options: readonly InternalFilteringOption[],
): QueryToken {
  return parsed.step === 'property'
    ? keepTokenValue(parsed, options)
    : createTokenFromText(text, parsed, options);
}

/** The token for a value that was chosen, and not typed: it stands for itself as long as it is known. */
export function keepTokenValue(
  token: InternalToken,
  options: readonly InternalFilteringOption[],
): QueryToken {
  const { property, operator, value } = token;
  const isKnown =
    !!property && options.some((it) => it.property === property && it.value === value);
  return isKnown
    ? { propertyKey: property.propertyKey, operator, value }
    : matchTokenValue(token, options);
}

/** What to ask the owner's server for. */
export function getLoadItemsParams(parsed: ParsedText, text: string) {
  if (parsed.step !== 'property') return { filteringText: text };
  return {
    filteringProperty: parsed.property.externalProperty,
    filteringText: parsed.value,
    filteringOperator: parsed.operator,
  };
}
