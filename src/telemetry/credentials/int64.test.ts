/*
 * Checks how numbers become eight bytes and back, which numbers and buffers are refused, and how
 * such values sit among encoded message headers.
 */
import { expect, test } from 'vitest';
import { Int64 } from './int64.ts';
import { encodeMessageHeaders } from './message-headers.ts';

// 258.4 is rounded to 258, which is 1 * 256 + 2, hence the final bytes 1 and 2.
test.each([
  [0, [0, 0, 0, 0, 0, 0, 0, 0]],
  [258.4, [0, 0, 0, 0, 0, 0, 1, 2]],
  [-1, [255, 255, 255, 255, 255, 255, 255, 255]],
  [-(2 ** 63), [128, 0, 0, 0, 0, 0, 0, 0]],
])('%d in eight bytes', (number, bytes) => {
  const value = Int64.fromNumber(number);
  expect([...value.bytes]).toEqual(bytes);
  expect(value.valueOf()).toBe(Math.round(number));
});

test('a number that eight bytes cannot hold is refused', () => {
  expect(() => Int64.fromNumber(2 ** 63)).toThrow(/too large/);
  expect(() => new Int64(new Uint8Array(7))).toThrow('Int64 buffers must be exactly 8 bytes');
});

test('headers of a message tell the kind and length of their values', () => {
  // The length counts bytes, not characters: "ö" takes two in UTF-8.
  const bytes = encodeMessageHeaders({ a: true, b: 'ö', c: Int64.fromNumber(7) });
  expect([...bytes]).toEqual([
    ...[1, 97, 0],
    ...[1, 98, 7, 0, 2, 0xc3, 0xb6],
    ...[1, 99, 5, 0, 0, 0, 0, 0, 0, 0, 7],
  ]);
});
