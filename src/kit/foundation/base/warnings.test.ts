/*
 * Checks that only a value without a handler warns, and that the same warning isn't repeated.
 */
import { expect, test, vi } from 'vitest';
import { warnControlledWithoutHandler } from './warnings.ts';

test('a developer reads each mistake once', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const check = (value?: string, handler?: () => void) =>
    warnControlledWithoutHandler('Tabs', 'activeTab', value, 'onChange', handler);
  check();
  check('alarms', () => {});
  expect(warn).not.toHaveBeenCalled();
  check('alarms');
  // The message names the property but not its value, so another value gives the same text.
  check('warnings');
  expect(warn.mock.calls).toEqual([
    [expect.stringMatching(/^\[QorUi\] \[Tabs\] You provided `activeTab` prop without/)],
  ]);
});
