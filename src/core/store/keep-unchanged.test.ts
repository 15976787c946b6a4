/*
 * Checks by object identity which parts of the previous value survive keepUnchanged, and by strict
 * equality that changes get through.
 */
import { expect, test } from 'vitest';
import { keepUnchanged } from './keep-unchanged.ts';

const pump = { Path: '/pump', DisplayName: 'Pump', Properties: { IsMuted: false } };
const fan = { Path: '/fan', DisplayName: 'Fan' };

test('an answer that repeats what is known changes nothing', () => {
  const known = { lists: { '/hall': [pump, fan] }, filter: undefined };
  expect(keepUnchanged(known, structuredClone(known))).toBe(known);
});

test('only the record that has changed is a new object, and what leads to it', () => {
  const known = { '/hall': [pump, fan], '/yard': [fan] };
  const told = {
    '/hall': [structuredClone(pump), { ...fan, State: 'ALARM' }],
    '/yard': [{ ...fan }],
  };
  const kept = keepUnchanged<Record<string, object[]>>(known, told);
  expect(kept).toEqual(told);
  expect(kept).not.toBe(known);
  expect(kept['/hall']?.[0]).toBe(pump);
  expect(kept['/yard']).toBe(known['/yard']);
});

test('a record that moves in its list stays the object that it was', () => {
  // Entries are compared by index, so pump meets fan here. No field matches, and the object from
  // the answer comes back itself, not a merged copy.
  expect(keepUnchanged([pump, fan], [{ ...fan, Path: '/new' }, pump, fan])[1]).toBe(pump);
});

test.each([
  ['a shorter list', [pump, fan], [pump]],
  ['a longer list', [pump], [pump, fan]],
  ['an empty list in place of an empty record', {}, []],
  ['a field that has gone', { a: 1, b: undefined }, { a: 1 }],
  ['another field without a value', { a: undefined }, { b: undefined }],
  ['nothing in place of a record', { a: pump }, { a: null }],
])('%s takes the place of what was there', (_, known: unknown, told) => {
  // Strict, because toEqual would ignore keys without a value: { a: undefined } and { b: undefined
  // } have one key each and differ just in its name.
  expect(keepUnchanged(known, told)).toStrictEqual(told);
});
