// Narrows a list by tokens such as "Status = Active".
import type { ReactNode } from 'react';
import { readField, searchText } from './item-fields.ts';

export type FilteringOperator = '=' | '!=' | ':' | '!:' | '^' | '<' | '<=' | '>' | '>=';

/** What a form for a value is given. The filter is the text typed so far. */
export interface ValueFormProps {
  // biome-ignore lint/suspicious/noExplicitAny: each form has its own kind of value
  value: any;
  onChange: (value: unknown) => void;
  operator: FilteringOperator;
  filter?: string;
}

/** An operator with ways of its own. */
export interface ExtendedOperator {
  operator: FilteringOperator;
  /** Compares by day, by instant, or as the function says. */
  // biome-ignore lint/suspicious/noExplicitAny: a form makes values of its own kind
  match?: 'date' | 'datetime' | ((itemValue: unknown, tokenValue: any) => boolean);
  /** Takes the value in place of typed text. */
  form?: (props: ValueFormProps) => ReactNode;
  /** What a token shows of its value. */
  // biome-ignore lint/suspicious/noExplicitAny: a form makes values of its own kind
  format?: (value: any) => string;
}

export interface FilteringProperty {
  /** The name of the field. */
  key: string;
  /** What the user reads and types. */
  propertyLabel?: string;
  /** The heading over its known values. */
  groupValuesLabel?: string;
  /** Properties of a group are listed together. */
  group?: string;
  /** Those allowed beside the default one. */
  operators?: readonly (FilteringOperator | ExtendedOperator)[];
  defaultOperator?: FilteringOperator;
}

export interface QueryToken {
  /** Without it the value is looked for in every property. */
  propertyKey?: string;
  operator: FilteringOperator;
  /** A text, unless a form has made it. */
  value: unknown;
}

export interface PropertyFilterQuery {
  tokens: readonly QueryToken[];
  /** "and" when it is missing. */
  operation?: 'and' | 'or';
}

/** The operators that each property allows. */
type OperatorTables = Map<string, Map<FilteringOperator, ExtendedOperator>>;

export function createPropertyFilter(
  properties: readonly FilteringProperty[],
): (item: unknown, query: PropertyFilterQuery) => boolean {
  const tables: OperatorTables = new Map(
    properties.map(({ key, defaultOperator = '=', operators = [] }) => [
      key,
      new Map(
        [defaultOperator, ...operators].map((it) =>
          typeof it === 'string' ? [it, { operator: it }] : [it.operator, it],
        ),
      ),
    ]),
  );
  return (item, { tokens, operation }) => {
    const matches = (token: QueryToken) => matchPropertyToken(token, item, tables);
    return operation === 'or' && tokens.length > 0 ? tokens.some(matches) : tokens.every(matches);
  };
}

function matchPropertyToken(
  { propertyKey, operator, value }: QueryToken,
  item: unknown,
  tables: OperatorTables,
): boolean {
  if (propertyKey === undefined) {
    const isFound = [...tables].some(
      ([key, allowed]) =>
        allowed.has(operator) && searchText(readField(item, key)).includes(searchText(value)),
    );
    return isFound === (operator === ':');
  }
  const entry = tables.get(propertyKey)?.get(operator);
  if (!entry) return false;
  const itemValue = readField(item, propertyKey);
  return matchOperator(entry.match ? itemValue : normalizeFilterValue(itemValue), value, entry);
}

/** Makes switches comparable to typed text, and everything that is missing an empty text. */
function normalizeFilterValue(value: unknown): unknown {
  return typeof value === 'boolean' ? String(value) : value || (value === 0 ? 0 : '');
}

function matchOperator(
  itemValue: unknown,
  tokenValue: unknown,
  { operator, match }: ExtendedOperator,
): boolean {
  if (match === 'date' || match === 'datetime') {
    return compare(getDistance(itemValue, tokenValue, match), operator, 0) ?? false;
  }
  if (typeof match === 'function') return match(itemValue, tokenValue);
  if (match) throw new Error('Unsupported `operator.match` type given.');

  const [text, wanted] = [searchText(itemValue), searchText(tokenValue)];
  if (operator === ':') return text.includes(wanted);
  if (operator === '!:') return !text.includes(wanted);
  if (operator === '^') return text.startsWith(wanted);
  const result = compare(itemValue, operator, tokenValue as string);
  if (result === undefined) throw new Error('Unsupported operator given.');
  return result;
}

/** Undefined for an operator that compares nothing. */
function compare(
  value: unknown,
  operator: FilteringOperator,
  wanted: string | number,
): boolean | undefined {
  const isSame = typeof value === 'number' ? value === Number(wanted) : String(value) === wanted;
  // The operators read a text beside a number as a number. A mere text says no date to compare with.
  const [a, b] = [(value instanceof Date ? Number.NaN : value) as number, wanted as number];
  switch (operator) {
    case '=':
      return isSame;
    case '!=':
      return !isSame;
    case '<':
      return a < b;
    case '<=':
      return a <= b;
    case '>':
      return a > b;
    case '>=':
      return a >= b;
    default:
      return undefined;
  }
}

/** In ms, from the token's date to the item's. No number when either is none. */
function getDistance(itemValue: unknown, tokenValue: unknown, match: 'date' | 'datetime'): number {
  if (!(itemValue instanceof Date) || typeof tokenValue !== 'string') return Number.NaN;
  const wanted = parseFilterDate(tokenValue);
  return match === 'date'
    ? startOfDay(itemValue) - startOfDay(wanted)
    : itemValue.getTime() - wanted.getTime();
}

/** A day alone begins at midnight here, and not in Greenwich. */
function parseFilterDate(text: string): Date {
  return new Date(text.includes('T') ? text : `${text}T00:00:00`);
}

function startOfDay(date: Date): number {
  return new Date(date).setHours(0, 0, 0, 0);
}

/** Every value that a property has in the list, once: what a user may choose from. */
export function listFilteringOptions(
  items: readonly unknown[],
  properties: readonly FilteringProperty[],
): { propertyKey: string; value: string }[] {
  return properties.flatMap(({ key }) => {
    const values = items.map((item) => String(normalizeFilterValue(readField(item, key))));
    // The keys of an object, for their order: whole numbers first, by size.
    const distinct = Object.keys(Object.fromEntries(values.map((value) => [value, true])));
    return distinct.filter(Boolean).map((value) => ({ propertyKey: key, value }));
  });
}
