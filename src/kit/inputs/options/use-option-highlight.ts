/*
 * Keeps the highlight of a list as an entry, the index it had and the way it was reached. The
 * entry is looked up in the current options on every render, so callers get an index that fits the
 * list as it is now, not the one saved. All actions end in `setIndex`; those for the arrow, Home
 * and End keys first go through `searchFrom`, which passes over what can't be highlighted.
 */
import { useState } from 'react';
import type { SelectOption } from './option-model.ts';

export interface HighlightType {
  type: 'keyboard' | 'mouse';
  /** The list scrolls to the highlighted entry. */
  moveFocus: boolean;
}

/**
 * These three are shared objects because `setIndex` compares them by identity. A fresh object for
 * each call would look like a change and draw the list again.
 */
const byKeyboard: HighlightType = { type: 'keyboard', moveFocus: true };
const byMouse: HighlightType = { type: 'mouse', moveFocus: false };
const byMouseWithFocus: HighlightType = { type: 'mouse', moveFocus: true };

interface Entry {
  type?: string;
  option: SelectOption;
}

interface OptionHighlightInput<ListEntry> {
  options: readonly ListEntry[];
  isHighlightable: (entry: ListEntry | undefined) => boolean;
}

/** Which entry of a list the next press is about, and how the user got there. */
export function useOptionHighlight<ListEntry extends Entry>({
  options,
  isHighlightable,
}: OptionHighlightInput<ListEntry>) {
  const [highlight, setHighlight] = useState<{
    index: number;
    entry?: ListEntry;
    highlightType: HighlightType;
  }>({ index: -1, highlightType: byKeyboard });
  const { highlightType } = highlight;
  // Worked out while rendering and not written back to the state, so new options need no second
  // render.
  const highlightedIndex = findAgain(options, highlight);
  const highlighted = options[highlightedIndex];

  const setIndex = (index: number, newType: HighlightType) => {
    // Undefined for -1, which is how a reset clears the highlight.
    const entry = options[index];
    // The mouse reports every pixel.
    if (entry === highlight.entry && newType === highlightType) return;
    setHighlight({ index, entry, highlightType: newType });
  };
  // Doesn't wrap round. From index 1 with entry 2 disabled it goes to 3; if it runs off either
  // end, the highlight stays where it was.
  const searchFrom = (start: number, step: 1 | -1) => {
    let index = start + step;
    while (options[index] && !isHighlightable(options[index])) index += step;
    if (options[index]) setIndex(index, byKeyboard);
  };

  // The mouse can set an index whose entry isn't highlightable. Then `highlightedIndex` still
  // points there, while `highlightedOption` is undefined.
  const state = {
    highlightType,
    highlightedIndex,
    highlightedOption: isHighlightable(highlighted) ? highlighted : undefined,
  };
  const actions = {
    setHighlightedIndexWithMouse: (index: number, moveFocus = false) =>
      setIndex(index, moveFocus ? byMouseWithFocus : byMouse),
    moveHighlightWithKeyboard: (step: 1 | -1) => searchFrom(highlightedIndex, step),
    // `indexOf` goes by identity: an entry that isn't in the current list gives -1 and clears the
    // highlight.
    highlightOptionWithKeyboard: (entry: ListEntry) => setIndex(options.indexOf(entry), byKeyboard),
    resetHighlightWithKeyboard: () => setIndex(-1, byKeyboard),
    goHomeWithKeyboard: () => searchFrom(-1, 1),
    goEndWithKeyboard: () => searchFrom(options.length, -1),
  };
  return [state, actions] as const;
}

/** The highlight stays with its option when other options arrive, or goes with it. */
function findAgain<ListEntry extends Entry>(
  options: readonly ListEntry[],
  { index, entry }: { index: number; entry?: ListEntry },
): number {
  if (!entry) return -1;
  const isSame = (other: ListEntry | undefined) =>
    other && other.type === entry.type && isSameOption(other.option, entry.option);
  // The old place is tried first: it saves a search in an unchanged list, and of two options with
  // the same value it keeps the one that was highlighted.
  return isSame(options[index]) ? index : options.findIndex(isSame);
}

function isSameOption(one: SelectOption, other: SelectOption): boolean {
  // Records built anew by the owner still match: `{ value: 'a' }` is the same option as another `{
  // value: 'a' }`. The label counts only where there is no value.
  return one === other || (one.value ?? one.label) === (other.value ?? other.label);
}
