/*
 * Checks that joining skips missing texts and that random ids are distinct and well-formed.
 */
import { expect, test } from 'vitest';
import { getUuid, joinTexts } from './ids.ts';

test('only the texts that are there are joined', () => {
  expect(joinTexts(['label', undefined, '', null, 'error'])).toBe('label error');
  expect(joinTexts([undefined])).toBe('');
});

test('each id is random, and marked as such', () => {
  const ids = Array.from({ length: 100 }, getUuid);
  expect(new Set(ids).size).toBe(100);
  for (const id of ids) {
    // getUuid sets the 4 and the 8 to b: a byte 0xff becomes 4f at index 6, bf at index 8.
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  }
});
