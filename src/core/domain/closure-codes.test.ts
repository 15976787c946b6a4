/*
 * Runs the three option builders over their complete code lists with the en-US texts, so that a
 * code without a text fails here. The combined options then show which of them carry a border.
 */
import { expect, test } from 'vitest';
import { loadTranslationTable } from '../../i18n/translations.ts';
import {
  actionTakenOptions,
  ClosureCodeLists,
  failureCauseOptions,
  failureModeOptions,
} from './closure-codes.ts';

const english = await loadTranslationTable('en-US');

/** Fails for a key without a text. */
function translate(key: string): string {
  // Object() wraps a missing branch, so a wrong key ends as undefined and reaches the failure
  // below instead of a TypeError.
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
  expect(options.filter(({ border }) => border)).toEqual([modes[0]]);
  expect(modes[0]?.value).toBe('NO_ISSUE');
});
