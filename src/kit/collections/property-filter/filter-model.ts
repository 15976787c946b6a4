// The filter's properties, known values and tokens, each joined with the property it belongs to.
import type { ReactNode } from 'react';
import type {
  ExtendedOperator,
  FilteringOperator,
  FilteringProperty,
  PropertyFilterQuery,
  ValueFormProps,
} from '../collection-state/property-filter.ts';

/** A known value of a property. */
export interface FilteringOption {
  propertyKey: string;
  value: string;
  label?: string;
}

/**
 * A property with its gaps filled, so that readers need no defaults. Operators that the owner
 * gives as records are split up: their names go into operators, their format and form behind the
 * two lookups.
 */
export interface InternalFilteringProperty {
  propertyKey: string;
  propertyLabel: string;
  groupValuesLabel: string;
  propertyGroup?: string;
  /** Without the default one, unless the owner lists it. */
  operators: readonly FilteringOperator[];
  /**
   * "=" where the owner names none.
   */
  defaultOperator: FilteringOperator;
  getValueFormatter: (operator?: FilteringOperator) => ((value: unknown) => string) | null;
  getValueFormRenderer: (
    operator?: FilteringOperator,
  ) => ((props: ValueFormProps) => ReactNode) | null;
  /** The owner's own record. */
  externalProperty: FilteringProperty;
}

export interface InternalFilteringOption {
  property: InternalFilteringProperty | null;
  value: string;
  label: string;
}

export interface InternalToken {
  /** Also of a property that isn't known, or not yet. */
  propertyKey?: string;
  /**
   * Null for free text as well as for a key that matches no property; propertyKey tells the two
   * apart.
   */
  property: InternalFilteringProperty | null;
  operator: FilteringOperator;
  value: unknown;
}

/**
 * Each call makes new property objects and shares them among its properties, options and tokens.
 * Comparing them by identity therefore works within one result, not across two.
 */
export function toInternalFilterModel(
  filteringProperties: readonly FilteringProperty[],
  filteringOptions: readonly FilteringOption[],
  query: PropertyFilterQuery,
) {
  // If two properties have the same key, the later one wins but takes the place of the first, as a
  // Map keeps the position of a key that is set again.
  const properties = new Map(filteringProperties.map((it) => [it.key, toInternalProperty(it)]));
  const findProperty = (key: string | undefined) =>
    (key !== undefined && properties.get(key)) || null;
  return {
    internalProperties: [...properties.values()],
    internalOptions: filteringOptions.map(
      ({ propertyKey, value, label }): InternalFilteringOption => ({
        property: findProperty(propertyKey),
        value,
        label: label ?? value ?? '',
      }),
    ),
    internalQuery: {
      operation: query.operation,
      tokens: query.tokens.map(
        ({ propertyKey, operator, value }): InternalToken => ({
          propertyKey,
          property: findProperty(propertyKey),
          operator,
          value,
        }),
      ),
    },
  };
}

function toInternalProperty(property: FilteringProperty): InternalFilteringProperty {
  const { key, propertyLabel = '', groupValuesLabel = '', group, operators = [] } = property;
  // Holds just the operators given as records. A plain "<" has no entry, so both lookups give null
  // for it, as they do when called without an operator.
  const extended = new Map<FilteringOperator | undefined, ExtendedOperator>();
  for (const it of operators) {
    if (typeof it === 'object') extended.set(it.operator, it);
  }
  return {
    propertyKey: key,
    propertyLabel,
    groupValuesLabel,
    propertyGroup: group,
    operators: operators.map((it) => (typeof it === 'object' ? it.operator : it)),
    defaultOperator: property.defaultOperator ?? '=',
    getValueFormatter: (operator) => extended.get(operator)?.format ?? null,
    getValueFormRenderer: (operator) => extended.get(operator)?.form ?? null,
    externalProperty: property,
  };
}
