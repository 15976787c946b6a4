/*
 * Keeps one table of operators, which decides their order in lists, their names for a provider of
 * texts and the key of their description. Lookups take any string: for one outside the table the
 * name is the string itself and the description is empty.
 */
import type { FilteringOperator } from '../collection-state/property-filter.ts';

/** What the operators mean, in the user's words. */
export interface OperatorTexts {
  operatorEqualsText?: string;
  operatorDoesNotEqualText?: string;
  operatorContainsText?: string;
  operatorDoesNotContainText?: string;
  operatorStartsWithText?: string;
  operatorGreaterOrEqualText?: string;
  operatorLessOrEqualText?: string;
  operatorLessText?: string;
  operatorGreaterText?: string;
}

/** In the order in which a user sees them. */
const Operators: Record<FilteringOperator, { i18nKey: string; text: keyof OperatorTexts }> = {
  '=': { i18nKey: 'equals', text: 'operatorEqualsText' },
  '!=': { i18nKey: 'not_equals', text: 'operatorDoesNotEqualText' },
  ':': { i18nKey: 'contains', text: 'operatorContainsText' },
  '!:': { i18nKey: 'not_contains', text: 'operatorDoesNotContainText' },
  '^': { i18nKey: 'starts_with', text: 'operatorStartsWithText' },
  '>=': { i18nKey: 'greater_than_equal', text: 'operatorGreaterOrEqualText' },
  '<=': { i18nKey: 'less_than_equal', text: 'operatorLessOrEqualText' },
  '<': { i18nKey: 'less_than', text: 'operatorLessText' },
  '>': { i18nKey: 'greater_than', text: 'operatorGreaterText' },
};

/**
 * Object.keys keeps the order in which the table is written, as none of the keys looks like a
 * whole number.
 */
const allOperators = Object.keys(Operators) as FilteringOperator[];

/** What a token without a property can say of its text. */
export const FreeTextOperators: readonly FilteringOperator[] = [':', '!:'];

export function getAllowedOperators(property: {
  defaultOperator: FilteringOperator;
  operators: readonly FilteringOperator[];
}): FilteringOperator[] {
  // The set takes in a default that is listed again just once. Filtering the table instead of the
  // set gives its order: "=" with ">" and "<" comes out as "=", "<", ">".
  const allowed = new Set([property.defaultOperator, ...property.operators]);
  return allOperators.filter((operator) => allowed.has(operator));
}

/**
 * Object.hasOwn keeps inherited names such as "toString" from passing as operators.
 */
const findOperator = (operator: string) =>
  Object.hasOwn(Operators, operator) ? Operators[operator as FilteringOperator] : undefined;

/** The operator's name for a provider of texts. */
export function getOperatorI18nKey(operator: string): string {
  return findOperator(operator)?.i18nKey ?? operator;
}

export function getOperatorDescription(operator: string, texts: OperatorTexts): string {
  const entry = findOperator(operator);
  return (entry && texts[entry.text]) ?? '';
}
