/*
 * Checks the address rules, the joining of paths and the size texts by tables of input and
 * expected result.
 */
import { expect, test } from 'vitest';
import { formatBinarySize } from './binary-size.ts';
import { joinPathSegments, validateResourceUri } from './resource-uri.ts';

test.each([
  ['', undefined],
  ['zq9://my-bucket/any/Path', undefined],
  ['zq9://1st.bucket', undefined],
  ['my-bucket/file', 'validationPathMustBegin'],
  ['zq9://My-bucket/file', 'validationBucketLowerCase'],
  ['zq9://', 'validationBucketLowerCase'],
  ['zq9://myBucket', 'validationBucketMustNotContain'],
  ['zq9://ab', 'validationBucketLength'],
  [`zq9://${'a'.repeat(64)}`, 'validationBucketLength'],
  ['zq9://my..bucket', 'validationBucketMustComplyDns'],
  ['zq9://bucket-/file', 'validationBucketMustComplyDns'],
])('"%.24s" breaks the rule %s', (uri, violation) => {
  expect(validateResourceUri(uri)).toBe(violation);
});

// A slash is added only where a segment does not already end in one.
test.each([
  [['logs'], 'logs'],
  [['logs', '2024/', 'app.log'], 'logs/2024/app.log'],
  [['logs', '2024', 'app.log'], 'logs/2024/app.log'],
])('%j join to %s', (segments, path) => {
  expect(joinPathSegments(segments)).toBe(path);
});

// Beyond the last unit the number grows instead.
test.each([
  [undefined, '-'],
  [0, '0 Bytes'],
  [1, '1 Bytes'],
  [1023, '1023 Bytes'],
  [1024, '1 KB'],
  [1536, '1.5 KB'],
  [123456789, '117.74 MB'],
  [1024 ** 5, '1 PB'],
  [1024 ** 9, '1024 YB'],
])('%s bytes show as %s', (bytes, text) => {
  expect(formatBinarySize(bytes)).toBe(text);
});
