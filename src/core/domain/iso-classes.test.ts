/*
 * Neither CUSTOM nor a name of the project's own, such as Pumps, may count as a standard class.
 */
import { expect, test } from 'vitest';
import { isStandardIsoClass } from './iso-classes.ts';

test.each([
  ['CLASS1', true],
  ['FAN_BV2', true],
  ['CUSTOM', false],
  ['Pumps', false],
  [undefined, false],
])('%s is a vibration class of the service: %s', (name, expected) => {
  expect(isStandardIsoClass(name)).toBe(expected);
});
