/*
 * Joins tags and violations by their place in the list into rows, and puts each violation into
 * words. The rows then go through `useStableArray`, which compares them with those of the last
 * render and hands back the old records, or the whole old list, where nothing differs.
 */
import { useEffect, useRef } from 'react';
import type { Tag } from './TagEditor.tsx';
import type { TagEditorStrings } from './tag-editor-strings.ts';
import type { TagViolations } from './tag-rules.ts';

export interface TagRow {
  tag: Tag;
  error?: { key?: string; value?: string };
}

/** The rows with their errors in words. One that stays the same is the same record, and isn't drawn anew. */
export function useTagRows(
  tags: readonly Tag[],
  violations: readonly (TagViolations | undefined)[],
  texts: TagEditorStrings,
): readonly TagRow[] {
  return useStableArray(
    tags.map((tag, index): TagRow => {
      const { key, value } = violations[index] ?? {};
      // This record is new at each render, so the comparison below goes by its words.
      const error = { key: key && texts[key], value: value && texts[value] };
      return { tag, error: key || value ? error : undefined };
    }),
    (one, other) =>
      one.tag === other.tag &&
      one.error?.key === other.error?.key &&
      one.error?.value === other.error?.value,
  );
}

function useStableArray<Entry>(
  list: readonly Entry[],
  isSame: (one: Entry, other: Entry) => boolean,
): readonly Entry[] {
  const previous = useRef(list);
  const kept = list.map((entry, index) => {
    // Compared by place: when the first of three tags goes, the two that move up get new records.
    const before = previous.current[index];
    return before !== undefined && isSame(before, entry) ? before : entry;
  });
  // The length counts too: when the last tag goes, the rest are all unchanged, and the old list
  // would keep the removed row.
  const isUnchanged =
    kept.length === previous.current.length &&
    kept.every((entry, index) => entry === previous.current[index]);
  const result = isUnchanged ? previous.current : kept;
  // Stored after React has committed, so a render that is thrown away leaves the last rows as they
  // were.
  useEffect(() => {
    previous.current = result;
  });
  return result;
}
