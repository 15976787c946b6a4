/*
 * Covers byte sizes as people read them and whole numbers read from the start of a text.
 */
import { expect, test } from 'vitest';
import { formatByteSize, parseIntOr } from './numbers.ts';

// The decimal point in these texts relies on the default locale, which the formatter uses.
test.each([
  [0, '0 B'],
  ['1023', '1023 B'],
  [1536, '1.5 KB'],
  [1048576, '1.00 MB'],
  [3 * 1024 ** 3, '3.00 GB'],
  [5000 * 1024 ** 4, '5000.00 TB'],
  ['many', '0 B'],
  [undefined, '0 B'],
])('%s bytes show as %s', (size, shown) => {
  expect(formatByteSize(size)).toBe(shown);
});

test.each([
  ['-70 dBm', -70],
  ['', 9],
  [undefined, 9],
])('the number in "%s", or else 9, is %d', (text, expected) => {
  expect(parseIntOr(text, 9)).toBe(expected);
});
