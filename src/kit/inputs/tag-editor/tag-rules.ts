// What the cloud accepts as a tag.
import type { Tag } from './TagEditor.tsx';

const ReservedKeyPrefix = 'qor:';
const MaxKeyLength = 128;
const MaxValueLength = 256;

/** Letters, blanks and digits of any script, and a few signs. */
const TagCharacterPattern = String.raw`^[\p{L}\p{Z}\p{N}_.:/=+\-@]*$`;

/** The rules by the names of the texts that tell of them. */
export interface TagViolations {
  key?:
    | 'emptyKeyError'
    | 'qorPrefixError'
    | 'invalidKeyError'
    | 'maxKeyCharLengthError'
    | 'duplicateKeyError';
  value?: 'invalidValueError' | 'maxValueCharLengthError';
}

/** For each tag what is wrong with it, if anything. An empty key is wrong once the user has left it. */
export function validateTags(
  tags: readonly Tag[],
  touchedKeys: readonly boolean[],
  allowedCharacterPattern = TagCharacterPattern,
): (TagViolations | undefined)[] {
  const pattern = new RegExp(allowedCharacterPattern, 'u');
  const counts = new Map<string, number>();
  for (const { key, markedForRemoval } of tags) {
    if (key && !markedForRemoval) counts.set(key, (counts.get(key) ?? 0) + 1);
  }
  const findKeyViolation = (key: string, isTouched = false): TagViolations['key'] => {
    if (isTouched && !key.trim()) return 'emptyKeyError';
    if (key.toLowerCase().startsWith(ReservedKeyPrefix)) return 'qorPrefixError';
    if (key && !pattern.test(key)) return 'invalidKeyError';
    if (key.length > MaxKeyLength) return 'maxKeyCharLengthError';
    return (counts.get(key) ?? 0) > 1 ? 'duplicateKeyError' : undefined;
  };
  const findValueViolation = ({ value, markedForRemoval }: Tag): TagViolations['value'] => {
    if (markedForRemoval) return undefined;
    if (value && !pattern.test(value)) return 'invalidValueError';
    return value.length > MaxValueLength ? 'maxValueCharLengthError' : undefined;
  };
  return tags.map((tag, index) => {
    const key = findKeyViolation(tag.key, touchedKeys[index]);
    const value = findValueViolation(tag);
    return key || value ? { key, value } : undefined;
  });
}
