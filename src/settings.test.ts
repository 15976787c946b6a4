/*
 * Checks that stages and regions are found only among the tables' own entries: "constructor",
 * which each plain object inherits, has to count as unknown just as "mars" does.
 */
import { expect, test } from 'vitest';
import { findRegion, findStage } from './settings.ts';

test.each([
  ['prod', 'eu', true],
  ['prod', 'mars', false],
  ['prod', 'constructor', false],
  ['evil.example', 'eu', false],
  ['__proto__', 'eu', false],
  ['toString', 'length', false],
  ['', '', false],
])('stage "%s" with region "%s" has addresses: %s', (stage, region, known) => {
  expect(findRegion(stage, region) !== undefined).toBe(known);
});

test('an unknown stage has no hosts', () => {
  expect(findStage('evil.example')).toBeUndefined();
  expect(findStage('hasOwnProperty')).toBeUndefined();
});
