/*
 * Checks `validateTags` on bare records, without drawing anything. An entry of the result is
 * `undefined` for a tag that is right, and otherwise names the broken rule for key, value or both.
 */
import { expect, test } from 'vitest';
import type { Tag } from './TagEditor.tsx';
import { validateTags } from './tag-rules.ts';

const tag = (key: string, value = '', more: Partial<Tag> = {}): Tag => ({
  ...{ key, value, existing: false },
  ...more,
});

// The prefix counts in any case of letters but just at the start. The lengths 128 and 256 still
// pass, and one more fails.
test.each([
  ['QOR:Team', '', { key: 'qorPrefixError' }],
  ['team:qor:', '', undefined],
  ['Größe 機 ٣', 'a_.:/=+-@b', undefined],
  ['50 %', '#', { key: 'invalidKeyError', value: 'invalidValueError' }],
  ['a'.repeat(128), 'b'.repeat(256), undefined],
  [
    'a'.repeat(129),
    'b'.repeat(257),
    { key: 'maxKeyCharLengthError', value: 'maxValueCharLengthError' },
  ],
])('key "%.12s" with value "%.12s": %j', (key, value, expected) => {
  expect(validateTags([tag(key, value)], [])).toEqual([expected]);
});

test('an empty key is wrong only once the user has left it', () => {
  expect(validateTags([tag(''), tag(' ')], [false, true])).toEqual([
    undefined,
    { key: 'emptyKeyError' },
  ]);
});

// The removed tag's value "%" would be invalid, but a tag about to go isn't checked for it.
test('what is about to go is no duplicate', () => {
  const error = { key: 'duplicateKeyError' };
  expect(validateTags([tag('env'), tag('env')], [])).toEqual([error, error]);
  const removed = tag('env', '%', { existing: true, markedForRemoval: true });
  expect(validateTags([tag('env'), removed], [])).toEqual([undefined, undefined]);
});

test("the owner's pattern takes the place of the cloud's", () => {
  expect(validateTags([tag('a', '%')], [], '^%*$')).toEqual([{ key: 'invalidKeyError' }]);
});
