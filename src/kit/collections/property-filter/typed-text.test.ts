/*
 * Follows typed text through the parser, to the token it becomes and to the suggestions offered
 * for it. All tests share one model, built once from a small set of properties and options in
 * which labels, values and operators overlap on purpose. The helpers parse against that model, so
 * a changed fixture can alter the expected results of several tables.
 */
import { expect, test } from 'vitest';
import type { FilteringProperty } from '../collection-state/property-filter.ts';
import { type FilteringOption, toInternalFilterModel } from './filter-model.ts';
import { getAllowedOperators } from './filtering-operators.ts';
import { filterSuggestionOptions, getAutosuggestOptions, getFilterText } from './suggestions.ts';
import { createTokenFromText, parsePropertyFilterText, toSuggestedToken } from './typed-text.ts';

/**
 * "Name" and "Name prefix" begin alike, so the longer label has to win. Battery leaves "=" out of
 * its operators, and the first property has no label to be found by.
 */
const properties: FilteringProperty[] = [
  { key: 'nothing' },
  { key: 'name', propertyLabel: 'Name', operators: [':', '!:'], defaultOperator: ':' },
  { key: 'prefix', propertyLabel: 'Name prefix' },
  { key: 'battery', propertyLabel: 'Battery', operators: ['<', '<='], group: 'device' },
  { key: 'state', propertyLabel: 'State', operators: ['!=', '>', '>='] },
];
/**
 * "Y" is the label of one value and itself another value, which tells typed text from chosen
 * suggestions. The last option names a property that does not exist.
 */
const options: FilteringOption[] = [
  { propertyKey: 'state', value: 'ACTIVE', label: 'Active' },
  { propertyKey: 'state', value: 'X', label: 'Y' },
  { propertyKey: 'state', value: 'Y', label: 'Z' },
  { propertyKey: 'battery', value: '5' },
  { propertyKey: 'gone', value: 'disk' },
];
const model = toInternalFilterModel(properties, options, { tokens: [] });
const parse = (text: string, disableFreeText = false) =>
  parsePropertyFilterText(text, model.internalProperties, disableFreeText);
const token = (text: string) => createTokenFromText(text, parse(text), model.internalOptions);

// Only one space after the operator is dropped, so the second one in "State =  Active" stays in
// the value and no label matches. "State !" stops within an operator and "Statefoo" has none, so
// both become plain text as a whole.
test.each([
  ['State = Active', 'state', '=', 'ACTIVE'],
  ['state=active', 'state', '=', 'ACTIVE'],
  ['State =  Active', 'state', '=', ' Active'],
  ['State >=5', 'state', '>=', '5'],
  ['Battery <', 'battery', '<', ''],
  ['Name prefix = x', 'prefix', '=', 'x'],
  ['Name : x', 'name', ':', 'x'],
  ['State != never seen', 'state', '!=', 'never seen'],
  ['!disk', undefined, '!:', 'disk'],
  ['!:disk', undefined, '!:', 'disk'],
  ['disk', undefined, ':', 'disk'],
  ['Statefoo', undefined, ':', 'Statefoo'],
  ['State !', undefined, ':', 'State !'],
  ['= 5', undefined, ':', '= 5'],
])('"%s" becomes a token of %s %s "%s"', (text, propertyKey, operator, value) => {
  // toEqual treats an undefined key like a missing one, so tokens of plain text pass without a
  // property key.
  expect(token(text)).toEqual({ propertyKey, operator, value });
});

// Typed text is compared with labels first, and "Y" is the label of "X". A suggestion is first
// looked up by value, and "Y" is a known one.
test('a suggestion stands for its value, though another value bears it as its label', () => {
  const text = 'State = Y';
  expect(token(text).value).toBe('X');
  expect(toSuggestedToken(text, parse(text), model.internalOptions).value).toBe('Y');
});

test('a "!" at the start is mere text where every token has to name a property', () => {
  expect(parse('!disk', true)).toEqual({ step: 'free-text', value: '!disk' });
});

test('the default operator is always allowed, in its usual place', () => {
  const allowed = model.internalProperties.map((it) => getAllowedOperators(it).join(' '));
  // Battery lists "<" before "<=", yet "<=" comes first here: the order does not follow the
  // property's own list.
  expect(allowed).toEqual(['=', ': !:', '=', '= <= <', '= != >= >']);
});

/** What is offered for a text: the headings with the labels below them. */
function suggest(text: string) {
  const parsed = parse(text);
  // The first property is left out, as it has no label to show.
  const groups = getAutosuggestOptions(
    parsed,
    model.internalProperties.slice(1),
    model.internalOptions,
    [{ group: 'device', properties: 'Device', values: 'Device values' }],
    { groupPropertiesText: 'Properties', groupValuesText: 'Values', operatorsText: 'Operators' },
  );
  return filterSuggestionOptions(groups, getFilterText(parsed)).map(
    ({ label, options: found }) =>
      `${label}: ${found.map((it) => [it.__labelPrefix, it.label].filter(Boolean).join(' '))}`,
  );
}

// For "5" the Battery value appears because "=" is allowed there as the default. For "!act"
// nothing does, since State does not allow "!:".
test.each([
  ['', ['Properties: Name,Name prefix,State', 'Device: Battery']],
  ['bat', ['Device: Battery']],
  ['act', ['Values: State = Active']],
  ['stat', ['Properties: State']],
  ['5', ['Device values: Battery = 5']],
  ['!act', []],
  ['State', ['Operators: State =,State !=,State >=,State >']],
  ['State !', ['Operators: State !=']],
  ['State != a', [': State != Active']],
])('for "%s" it suggests %j', (text, expected) => {
  expect(suggest(text)).toEqual(expected);
});
