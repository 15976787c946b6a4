/*
 * Guards the tables of choices against gaps: closure codes and component types must each lead to
 * an English text, and custom names must not pass for standard vibration classes.
 */
import { expect, test } from 'vitest';
import { loadTranslationTable } from '../../i18n/translations.ts';
import {
  actionTakenOptions,
  ClosureCodeLists,
  failureCauseOptions,
  failureModeOptions,
} from './closure-codes.ts';
import { ComponentTypes, componentTypeLabelKey } from './component-types.ts';
import { isStandardIsoClass } from './iso-classes.ts';

const english = await loadTranslationTable('en-US');

/** Fails for a key without a text. */
function translate(key: string): string {
  // Walks the nested table one name at a time. Object() turns a missing branch into an empty
  // object, so an unknown key ends as undefined and reaches the failure message instead of
  // throwing on the way.
  const text = key.split('.').reduce<unknown>((tree, name) => Object(tree)[name], english);
  return typeof text === 'string' ? text : expect.fail(`No text for ${key}`);
}

test('every closure code has a text, and only "no issue" is set apart', () => {
  const modes = failureModeOptions(ClosureCodeLists.failure_mode, translate);
  const options = [
    ...modes,
    ...failureCauseOptions(ClosureCodeLists.failure_cause, translate),
    ...actionTakenOptions(ClosureCodeLists.action_taken, translate),
  ];
  // Comparing with a list of one also proves that no cause or action has a border.
  expect(options.filter(({ border }) => border)).toEqual([modes[0]]);
  expect(modes[0]?.value).toBe('NO_ISSUE');
});

test('every type of asset has a text, also one that is not known', () => {
  // The result is not needed, since translate itself fails the test when a text is missing.
  for (const type of ComponentTypes) translate(componentTypeLabelKey(type));
  const other = componentTypeLabelKey('OTHER');
  expect([componentTypeLabelKey(), componentTypeLabelKey('position')]).toEqual([other, other]);
});

test.each([
  ['CLASS1', true],
  ['FAN_BV2', true],
  ['CUSTOM', false],
  ['Pumps', false],
  [undefined, false],
])('%s is a vibration class of the service: %s', (name, expected) => {
  expect(isStandardIsoClass(name)).toBe(expected);
});
