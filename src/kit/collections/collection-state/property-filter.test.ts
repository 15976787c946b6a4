/*
 * Checks which of two records a query finds, and the errors and suggested values around it. The
 * table tests send tokens through `find`, which builds a filter from the shared properties and
 * answers with names, so a row reads as property, operator, value and result.
 */
import { expect, test } from 'vitest';
import {
  createPropertyFilter,
  type FilteringOperator,
  type FilteringProperty,
  listFilteringOptions,
  type PropertyFilterQuery,
} from './property-filter.ts';

/**
 * The default operator joins the listed ones, so `name` accepts "=" without listing it. Where "="
 * is listed with a `match`, as for `installed` and `level`, that entry replaces the plain default.
 */
const properties: FilteringProperty[] = [
  { key: 'name', operators: ['!=', ':', '!:', '^', '<'] },
  { key: 'sensors', operators: ['!=', '<', '>='] },
  { key: 'online', defaultOperator: '=' },
  {
    key: 'installed',
    operators: ['=', '!=', '<=', '>'].map((operator) => ({
      operator: operator as FilteringOperator,
      match: 'date',
    })),
  },
  { key: 'seen', operators: [{ operator: '>', match: 'datetime' }] },
  {
    key: 'level',
    operators: [{ operator: '=', match: (value, wanted) => `${value} mm` === wanted }],
  },
];

/**
 * Installed late in the evening, local time, so "=" finds it only when both sides are cut to their
 * day. `seen` is fixed in UTC, and its test holds in every time zone.
 */
const pump = {
  name: 'Pump',
  sensors: 12,
  online: true,
  installed: new Date(2024, 2, 5, 23, 30),
  seen: new Date('2024-03-05T12:00:00Z'),
  level: 4,
};
/**
 * The 0 has to survive as a number and not turn into an empty text. The missing date has no
 * distance to any day, so "=", "<=" and ">" reject it and "!=" accepts it.
 */
const motor = { name: 'Motor', sensors: 0, online: false, installed: null };

const find = (query: PropertyFilterQuery) => {
  const accepts = createPropertyFilter(properties);
  return [pump, motor].filter((item) => accepts(item, query)).map((item) => item.name);
};

// Numbers compare as numbers: 12 is not below "9", though as text it would be. "many" is no
// number, so nothing equals it and everything differs from it. An empty text reads as 0 beside a
// number and finds the motor.
test.each<[property: string | undefined, FilteringOperator, value: string, found: string[]]>([
  ['name', '=', 'Pump', ['Pump']],
  ['name', '=', 'pump', []],
  ['name', '!=', 'Pump', ['Motor']],
  ['name', ':', 'UM', ['Pump']],
  ['name', '!:', 'UM', ['Motor']],
  ['name', '^', 'mo', ['Motor']],
  ['name', '<', 'N', ['Motor']],
  // Not an operator of this property, and not a property.
  ['name', '>', 'A', []],
  ['size', '=', 'Pump', []],
  ['sensors', '<', '9', ['Motor']],
  ['sensors', '>=', '12', ['Pump']],
  ['sensors', '=', '', ['Motor']],
  ['sensors', '=', 'many', []],
  ['sensors', '!=', 'many', ['Pump', 'Motor']],
  ['online', '=', 'false', ['Motor']],
  ['installed', '=', '2024-03-05', ['Pump']],
  ['installed', '<=', '2024-03-05', ['Pump']],
  ['installed', '>', '2024-03-05', []],
  ['installed', '!=', '2024-03-05', ['Motor']],
  ['seen', '>', '2024-03-05T11:59:59Z', ['Pump']],
  ['level', '=', '4 mm', ['Pump']],
  // In any property that allows the operator.
  [undefined, ':', 'ot', ['Motor']],
  [undefined, '!:', 'ot', ['Pump']],
  [undefined, ':', 'null', []],
])('%s %s "%s" finds %j', (propertyKey, operator, value, found) => {
  expect(find({ tokens: [{ propertyKey, operator, value }] })).toEqual(found);
});

// An "or" without tokens has to let everything through; asking whether some token matches would be
// false for an empty list and hide all items.
test.each<[PropertyFilterQuery['operation'], string[], string[]]>([
  ['and', ['Pump', 'Motor'], []],
  ['or', ['Pump', 'Motor'], ['Pump', 'Motor']],
  // The tokens show "and" then.
  [undefined, ['Pump', 'Motor'], []],
  ['or', [], ['Pump', 'Motor']],
])('tokens joined by "%s": the names %j find %j', (operation, names, found) => {
  const tokens = names.map((value) => ({ propertyKey: 'name', operator: '=' as const, value }));
  expect(find({ operation, tokens })).toEqual(found);
});

test('an operator or a match that nobody knows is an error, and not a wrong result', () => {
  // The property must list "~" as well, or the token would be turned down with a plain false
  // before any comparison could throw.
  const query = { tokens: [{ propertyKey: 'name', operator: '~' as '=', value: '' }] };
  const findWith = (match?: 'date') =>
    createPropertyFilter([{ key: 'name', operators: [{ operator: '~' as '=', match }] }])(
      pump,
      query,
    );
  expect(() => findWith()).toThrow('Unsupported operator given.');
  expect(() => findWith('week' as 'date')).toThrow('Unsupported `operator.match` type given.');
});

test('each value is offered once, whole numbers first', () => {
  // The empty text and null both become an empty text, which is not offered, while false stays as
  // a word. 2 and 10 come first by size, then "b" and "false" in the order they were met.
  const items = ['b', 10, '', 2, null, 'b', false].map((value) => ({ value }));
  const options = listFilteringOptions(items, [{ key: 'value' }]);
  expect(options.map((it) => it.value)).toEqual(['2', '10', 'b', 'false']);
});
